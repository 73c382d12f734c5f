using Game.Saves;
using Game.Services;

namespace Game.Diary;

/// <summary>
/// Adds up how long the player walks, drives each car, works at each kind of job and stays in each area, over all
/// sessions, and reports the totals now and then as bands of minutes.
/// </summary>
public sealed class AnalyticsGameTimerManager : SingletonComponent<AnalyticsGameTimerManager>
{
    private const float TimeToSendEvents = 60;

    private readonly List<AnalyticsTimerData> _running = [];
    private float _totalTime;

    /// <summary>Seconds driven, and seconds on foot, in this frame.</summary>
    public static Signal<float> OnAddTimerCarStatistics { get; set; } = new();
    public static Signal<float> OnAddTimerPlayerAloneStatistics { get; set; } = new();

    private static List<AnalyticsTimerData> Totals => SaveDataManager.SaveData.listOfAnalyticsTimerData;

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
            if (total.timerType == TimerElementType.Player) OnAddTimerPlayerAloneStatistics.Invoke(Clock.RealFrameTime);
            if (total.timerType == TimerElementType.Car) OnAddTimerCarStatistics.Invoke(Clock.RealFrameTime);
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
