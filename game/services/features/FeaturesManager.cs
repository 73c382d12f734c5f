/*
 * Collects the feature elements beneath its object when it is created and looks them up by ID.
 * Init sets up each one; static signals on FeatureElementBase then drive two counters, one raising
 * OnAllFeaturesInitFinished, the other filling activeFeatures. Elements must be in place before
 * creation, as the list is not extended later.
 */
namespace Game.Services;

/// <summary>Knows every optional part of the game. Ask it by id, once <see cref="finishedInit"/> is set.</summary>
public sealed class FeaturesManager : SceneSingleton<FeaturesManager>
{
    private readonly List<FeatureElementBase> _featureElements = [];
    private int _numberOfFinishedInit;
    private int _numberOfFinishedSetup;

    public static Signal OnAllFeaturesInitFinished { get; set; } = new();

    public bool finishedInit { get; private set; }

    public IReadOnlyList<FeatureElementBase> Elements => _featureElements;

    /// <summary>Features that are on and want to be announced.</summary>
    public List<FeatureElementBase> activeFeatures { get; } = [];

    public void Init()
    {
        foreach (var element in _featureElements) element.SetUp();
    }

    public FeatureElementBase? CheckID(string id) => _featureElements.Find(element => element.feature.ID == id);

    /// <summary>Whether the feature exists and is on.</summary>
    public bool IsActive(string id) => CheckID(id)?.feature.active == true;

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        _featureElements.AddRange(Object.GetAllInChildren<FeatureElementBase>());
    }

    protected override void OnActivated()
    {
        FeatureElementBase.OnFeatureFinishSetUp += CountSetup;
        FeatureElementBase.OnFeatureFinishedInit += CountInit;
    }

    private void CountSetup()
    {
        // The equality lets one report through: with 30 elements the 30th raises the signal and a
        // 31st does nothing.
        if (++_numberOfFinishedSetup != _featureElements.Count) return;
        finishedInit = true;
        OnAllFeaturesInitFinished.Invoke();
    }

    private void CountInit(FeatureElementBase _)
    {
        // Reports beyond the count pass too and rebuild the list from the current flags, so
        // without Clear features would appear twice.
        if (++_numberOfFinishedInit < _featureElements.Count) return;
        activeFeatures.Clear();
        activeFeatures.AddRange(_featureElements.Where(static e => e.feature is { active: true, useFeaturePanel: true }));
    }
}
