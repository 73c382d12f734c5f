using Engine.Audio;
using Engine.Platform;
using Engine.Rendering;
using Game.Content;
using Game.Hud;
using Game.Progression;
using Game.Saves;
using Game.World;

namespace Game.City;

/// <summary>
/// The town is getting ready for a feast, and its flags are scattered. A player who brings them all together gets the car
/// that leads the parade, and the feast begins.
/// </summary>
public sealed class FlagEventHandler : Component
{
    private const float FinishAfter = 1;

    private readonly List<FlagElement> _flags = [];
    private ParticleEmitter _sparkle = null!;

    /// <summary>How many are collected, of how many.</summary>
    public static Signal<int, int> OnSetUp { get; set; } = new();
    public static Signal<int> OnUpdateFlagUI { get; set; } = new();
    public static Signal<Reward> OnEventFinished { get; set; } = new();
    /// <summary>Raised when the last flag is up, and again at each later start.</summary>
    public static Signal OnEventFinishedTurnOffTheEvent { get; set; } = new();

    public int flagsCaptured { get; private set; }
    public IReadOnlyList<FlagElement> flags => _flags;

    private static SaveData Save => SaveDataManager.SaveData;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var feast = new SceneObject("Flags");
        var handler = feast.Add(new FlagEventHandler());
        foreach (var place in plan.All(PlaceKind.Flag)) handler._flags.Add(FlagElement.PutUp(place, feast));
        feast.Add<FlagUI>();
        feast.Add<PopUpPanelNational>();
        Festival.Furnish(plan, feast);
    }

    protected override void OnCreated()
    {
        _sparkle = new SceneObject("Confetti", Object).Add(new ParticleEmitter(ParticleStyles.Confetti));
        Facts.Tell("flags", static () => Save.flags.Count(static flag => flag.flagCaptured));
    }

    protected override void OnFirstFrame()
    {
        foreach (var flag in _flags)
        {
            flag.OnCatchFlag += Catch;
            if (!Save.flags.Exists(saved => saved.id == flag.id)) Save.flags.Add(new FlagSaveData { id = flag.id });
        }
        // A flag that the town no longer has must not keep the feast from beginning.
        flagsCaptured = Save.flags.Count(saved => saved.flagCaptured && _flags.Exists(flag => flag.id == saved.id));
        OnSetUp.Invoke(flagsCaptured, _flags.Count);
        if (Save.eventFinished) OnEventFinishedTurnOffTheEvent.Invoke();
        else FinishIfComplete();
    }

    private void Catch(EntityId id)
    {
        Save.flags.Find(flag => flag.id == id)!.flagCaptured = true;
        flagsCaptured++;
        var place = _flags.Find(flag => flag.id == id)!.Transform.Position;
        _sparkle.Emit(40, place + System.Numerics.Vector3.UnitY * 2, System.Numerics.Vector3.UnitY * 3);
        Mixer.Main.PlayOnce(Sounds.Flag, 0.5f);
        SnackBar.I?.Show(new(TreasureTexts.FlagCaught, $"{flagsCaptured} / {_flags.Count}", "flag", 1.6f));
        OnUpdateFlagUI.Invoke(flagsCaptured);
        SaveDataManager.Instance.Save();
        FinishIfComplete();
    }

    private void FinishIfComplete()
    {
        if (_flags.Count > 0 && flagsCaptured >= _flags.Count && !Save.eventFinished) Moments.I?.Add(Moment.Gift, this, Finish());
    }

    private IEnumerable<Wait> Finish()
    {
        yield return Wait.Seconds(FinishAfter);
        var car = new CarReward(Cars.Parade);
        car.Claim();
        Save.eventFinished = true;
        SaveDataManager.Instance.Save();
        var isClosed = false;
        RewardPanel.Show(TreasureTexts.AllFlags, [car], () => isClosed = true);
        OnEventFinished.Invoke(car);
        OnEventFinishedTurnOffTheEvent.Invoke();
        yield return Wait.Until(() => isClosed);
    }
}
