using Game.Avatar;
using Game.Saves;
using Game.Services;
using Game.Vehicles;

namespace Game.Diary;

/// <summary>
/// Adds up how long the player walks, drives each car, works at each kind of job and stays in each area, over all
/// sessions, and reports the totals now and then as bands of minutes.
/// </summary>
public sealed class AnalyticsGameTimerManager : SingletonComponent<AnalyticsGameTimerManager>
{
    private const float TimeToSendEvents = 60;

    /// <summary>Metres a second below which he stands, or is parked.</summary>
    private const float Standing = 0.5f;

    private readonly List<AnalyticsTimerData> _running = [];
    private float _totalTime;

    /// <summary>
    /// Seconds driven, and seconds walked, in this frame. Feats are earned with them: neither a pause nor a rest counts.
    /// </summary>
    public static Signal<float> OnAddTimerCarStatistics { get; set; } = new();
    public static Signal<float> OnAddTimerPlayerAloneStatistics { get; set; } = new();

    private static List<AnalyticsTimerData> Totals => SaveDataManager.SaveData.listOfAnalyticsTimerData;

    private static bool IsWalking => PlayerController.Instance?.Motor is { IsOnStableGround: true } motor && motor.Velocity.Length() > Standing;
    private static bool IsDriving => RaceCarPhysics.PlayerCar?.Body.Velocity.Length() > Standing;

    public void StartElementTimer(TimerElementType type, string id)
    {
        var total = Totals.Find(total => total.timerType == type && total.ID == id);
        if (total is null) Totals.Add(total = new AnalyticsTimerData { ID = id, timerType = type });
        if (!_running.Contains(total)) _running.Add(total);
    }

    public void StopElementTimer(TimerElementType type, string id) =>
        _running.RemoveAll(total => total.timerType == type && total.ID == id);

    protected override void OnFrame()
    {
        foreach (var total in _running)
        {
            total.Timer += Clock.RealFrameTime;
            if (total.timerType == TimerElementType.Player && IsWalking) OnAddTimerPlayerAloneStatistics.Invoke(Clock.FrameTime);
            if (total.timerType == TimerElementType.Car && IsDriving) OnAddTimerCarStatistics.Invoke(Clock.FrameTime);
        }
        if (_totalTime < TimeToSendEvents)
        {
            _totalTime += Clock.RealFrameTime;
            return;
        }
        _totalTime = 0;
        foreach (var total in Totals) Report(total);
    }

    private static void Report(AnalyticsTimerData total)
    {
        var time = DimensionData.Find(GameCustomDimensions.Instance.TimeAsStrings, (int)(total.Timer / 60));
        switch (total.timerType)
        {
            case TimerElementType.Player: Events.Design.PlayerTimer.SendCharacterTimer(time); break;
            case TimerElementType.Car: Events.Design.PlayerTimer.SendCarTimer(total.ID, time); break;
            case TimerElementType.Mission: Events.Design.PlayerTimer.SendMissionTimer(total.ID, time); break;
            case TimerElementType.Global: Events.Design.PlayerTimer.SendGlobalTimer(time); break;
            case TimerElementType.Area: Events.Design.Areas.AreaTime(total.ID, time); break;
        }
    }
}
