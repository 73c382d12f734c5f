using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>
/// Leads a newcomer through his first tasks: a story line of its own, one task at a time, with the street kept free
/// for him. When it is over, or switched off, the ordinary story begins and the town comes to life.
/// </summary>
public sealed class FTUEHandler : Component
{
    private const string FeatureId = "io.korvane.FTUE";
    private const float AutoClaimAfter = 5, LookAroundTime = 1.5f;

    private FTUECamera _camera = null!;
    private FTUEArrow _arrow = null!;
    private float _untilClaim;
    private bool _hasBegun, _leadsToCar;

    /// <summary>The story line is chosen: it may go on with what was saved.</summary>
    public static Signal OnFinishSetUp { get; set; } = new();
    /// <summary>The story line is chosen, and begins anew.</summary>
    public static Signal OnResetSetUp { get; set; } = new();
    public static Signal OnAutoClaim { get; set; } = new();
    public static Signal<Transform> OnStartTask { get; set; } = new();
    public static Signal OnFinishFTUE { get; set; } = new();

    /// <summary>The player is still being shown the ropes.</summary>
    public static bool IsTeaching { get; private set; }

    private static SaveData Save => SaveDataManager.SaveData;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        new SceneObject("First steps").Add(new FTUEHandler());
        StartCarRays_FTUE.Furnish();
    }

    protected override void OnCreated()
    {
        _camera = new SceneObject("Task shots", Object).Add(new FTUECamera());
        _arrow = new SceneObject("Task arrow", Object) { Active = false }.Add(new FTUEArrow());
    }

    protected override void OnActivated()
    {
        PausePanelHandler.OnFirstUnpause += ShowWhenArrived;
        StoryLineManager.OnChapterStart += ShowNext;
        StoryLineManager.OnEpFinished += Finish;
        StoryLineManager.OnChapterRewardClaimed += StopCountdown;
        StoryLineManager.OnFinishStoryLine += End;
        MissionsSharedEvents.OnDeliveryMissionEnded += ShowAgain;
        MissionsSharedEvents.OnDeliveryMissionPickedUp += LeadAway;
        EnterExitPlayer.OnPlayerEnteredAVehicle += GoOnByCar;
    }

    protected override void OnDeactivated() => IsTeaching = false;

    protected override void OnFirstFrame() => Run(Begin());

    protected override void OnFrame()
    {
        if (_arrow.Target is { } target) LeadBack(target);
        if (_untilClaim <= 0 || (_untilClaim -= Clock.FrameTime) > 0) return;
        OnAutoClaim.Invoke();
    }

    private IEnumerable<Wait> Begin()
    {
        while (!FeaturesManager.Instance.finishedInit) yield return Wait.Frame;
        if (FeaturesManager.Instance.IsActive(FeatureId) && Save is { showFTUE: true, FTUEFinished: false })
        {
            IsTeaching = true;
            if (!Save.firstTimeSendingFTUEStarts) Events.Design.FTUESystem.FTUE_Starts();
            Save.firstTimeSendingFTUEStarts = true;
            // On the title's postcards there are cars.
            if (!PausePanelHandler.IsArriving) SetTown(lively: false);
            OnFinishSetUp.Invoke();
            yield break;
        }
        // A player who was in the middle of his first steps when they were switched off begins the ordinary story.
        var isCutShort = Save is { showFTUE: true, FTUEFinished: false };
        (Save.FTUEFinished, Save.showFTUE) = (true, false);
        if (StoryLineManager.Instance is { } story) story.config = StoryLines.Default;
        (isCutShort ? OnResetSetUp : OnFinishSetUp)?.Invoke();
        Leave();
    }

    private void ShowWhenArrived()
    {
        if (IsTeaching) Run(ShowFirst());
    }

    private IEnumerable<Wait> ShowFirst()
    {
        while (PostcardCamera.Current is { IsLanding: false }) yield return Wait.Frame;
        SetTown(lively: false);
        FTUETasks.BringHisCar();
        // The picture still comes down from the sky.
        while (PausePanelHandler.IsArriving) yield return Wait.Frame;
        yield return Wait.Seconds(LookAroundTime);
        _hasBegun = true;
        // He may have left the game between a deed and its reward.
        if (StoryLineManager.Instance?.GetCurrentChapter() is { isCompleted: true }) _untilClaim = AutoClaimAfter;
        ShowTask();
    }

    private void ShowNext(int chapter)
    {
        if (IsTeaching && _hasBegun) ShowTask();
    }

    /// <summary>A job that came to nothing is not held against him: another one waits.</summary>
    private void ShowAgain(MissionEndState state)
    {
        if (IsTeaching && _hasBegun && state != MissionEndState.Success) After(LookAroundTime, ShowTask);
    }

    /// <summary>From here on he is led to where it is to be taken.</summary>
    private void LeadAway(MissionItem carried) => _arrow.TurnOff();

    private void GoOnByCar(EnterExitPlayer hero, EnterExitVehicle car)
    {
        if (!IsTeaching || !_hasBegun || !_leadsToCar) return;
        _leadsToCar = false;
        After(LookAroundTime, ShowTask);
    }

    private void ShowTask()
    {
        if (StoryLineManager.Instance?.GetCurrentChapter() is not { eposides: [{ isCompleted: false } episode, ..] }) return;
        var kind = episode.eposideType;
        FTUETasks.OfferOnly(kind);
        if (FTUETasks.Find(kind) is not { } task) return;
        _leadsToCar = task.Target.Object.Get<EnterExitVehicle>() is not null && kind != EposideType.FirstDefaultCarEntered;
        _arrow.StartMoving(task.Target, task.Height);
        _camera.Look(task);
        OnStartTask.Invoke(task.Target);
    }

    private void Finish(EposideType kind)
    {
        if (!IsTeaching) return;
        _arrow.TurnOff();
        FTUETasks.Report(kind);
        if (StoryLineManager.Instance?.GetCurrentChapter() is { eposides: [var first, ..] } && first.eposideType == kind) _untilClaim = AutoClaimAfter;
    }

    /// <summary>A walker is led to his car, a driver to his customer.</summary>
    private static void LeadBack(Transform target)
    {
        var isCar = target.Object.Get<EnterExitVehicle>() is not null;
        if (isCar == RaceCarPhysics.PlayerCar is null) MiniMapNavArrow.Instance?.LeadBack(target);
    }

    private void StopCountdown() => _untilClaim = 0;

    private void End()
    {
        if (!IsTeaching || StoryLineManager.Instance is not { } story) return;
        (Save.FTUEFinished, Save.showFTUE) = (true, false);
        Events.Design.FTUESystem.FTUE_Complete();
        OnFinishFTUE.Invoke();
        story.StartNextStoryLine(StoryLines.Default);
        Leave();
    }

    private void Leave()
    {
        IsTeaching = false;
        SetTown(lively: true);
        Object.Destroy();
    }

    /// <summary>A newcomer has the streets for himself, and one thing to do.</summary>
    private void SetTown(bool lively)
    {
        GameHud.Busy.Set(this, !lively);
        if (lively) TrafficController.Instance?.OnTurnOnTraffic();
        else TrafficController.Instance?.OnStopTraffic();
    }
}
