/*
 * Switches an optional feature off, hands itself to the tests among its children and counts their
 * reports. When the last has come, or SetUp finds no tests, it announces that it is ready and
 * notes an active feature in the saved game.
 */
using Game.Saves;

namespace Game.Services;

/// <summary>One optional part of the game: off until its tests have switched it on.</summary>
public class FeatureElementBase : Component
{
    private readonly List<IABTest> _listOfTests = [];
    private int _testsReadyCount;

    public static Signal<FeatureElementBase> OnFeatureFinishedInit { get; set; } = new();
    public static Signal OnFeatureFinishSetUp { get; set; } = new();

    public required FeatureElementSO feature { get; init; }
    /// <summary>All tests have reported.</summary>
    public bool init { get; set; }

    public virtual void SetUp()
    {
        OnFeatureFinishSetUp.Invoke();
        // For a feature without tests no report would ever come.
        if (_listOfTests.Count == 0) FinishInit();
    }

    public virtual void HandleTestReady()
    {
        // With three tests, the third report finishes. Each test must report exactly once, since
        // the count can't tell which one called.
        if (++_testsReadyCount == _listOfTests.Count) FinishInit();
    }

    public virtual void HandleMe(IABTest test) { }

    protected override void OnActivated() => SwitchOff();
    protected override void OnDeactivated() => SwitchOff();

    protected override void OnCreated()
    {
        _listOfTests.AddRange(Object.GetAllInChildren<IABTest>());
        foreach (var test in _listOfTests) test.SetUp(this, HandleTestReady);
    }

    protected virtual void SwitchOff()
    {
        // With overrideValues set, active keeps the value it has.
        if (!feature.overrideValues) feature.active = false;
    }

    private void FinishInit()
    {
        init = true;
        OnFeatureFinishedInit.Invoke(this);
        var known = SaveDataManager.SaveData.featuresSaveDataInfos;
        // The test by ID keeps a feature from being listed twice across sessions.
        if (feature.active && !known.Exists(info => info.ID == feature.ID)) known.Add(new FeaturesSaveDataInfo { ID = feature.ID });
    }
}
