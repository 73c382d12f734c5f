/*
 * Checks which lines reach the event log for first steps, play time and time spent with things,
 * and how a number finds its band. The constructor hooks Note onto the static EventLog.Recorded,
 * the tests run frames by hand and compare _sent with the lines they expect. Dispose unhooks it,
 * or this instance would go on hearing the tests after it.
 */
using System.Text.Json.Nodes;
using Game.Diary;
using Game.Navigation;
using Game.Saves;
using Game.Services;

namespace Tests.Game.Diary;

public sealed class DiaryTests : GameTest
{
    private readonly List<string> _sent = [];

    public DiaryTests() => EventLog.Recorded += Note;

    [Fact]
    public void First_steps_are_reported_in_the_order_of_the_chapter()
    {
        Save.storyLineData = new StoryLineData { currentChapter = ChapterOf(EposideType.FirstTaxiDelivery, EposideType.FirstRoadDrift, EposideType.FirstPizzaDelivery) };
        var funnel = FunnelSequencer.Instance;
        // The third step of the chapter is announced first, and has to be held back for as long as
        // the two before it are missing.
        funnel.CheckAndSendFunnelEvent(EposideType.FirstPizzaDelivery);
        Frames(120);
        Assert.Empty(_sent);
        funnel.CheckAndSendFunnelEvent(EposideType.FirstTaxiDelivery);
        Frames(10);
        Assert.Equal(["design FTUE:FirstTaxiDelivery"], _sent);
        funnel.CheckAndSendFunnelEvent(EposideType.FirstRoadDrift);
        Frames(10);
        Assert.Equal("design FTUE:FirstRoadDrift", _sent[^1]);
        // Nobody asks for the pizza step again: it waited since the first call and follows once
        // its turn has come.
        Frames(60);
        Assert.Equal("design FTUE:FirstPizzaDelivery", _sent[^1]);
    }

    [Fact]
    public void A_saved_place_in_a_longer_chapter_is_forgotten()
    {
        // The saved index 6 points past a chapter of one step, and doneEvents already names step
        // 0. Unless that progress is dropped, the step could not be reported.
        Save.storyLineData = new StoryLineData { currentChapter = ChapterOf(EposideType.FirstTaxiDelivery) };
        (Save.currentFunnelEposideIndex, Save.eventsQueue, Save.doneEvents) = (6, [7, 9], [0, 1, 2, 3, 4, 5, 6]);
        FunnelSequencer.Instance.CheckAndSendFunnelEvent(EposideType.FirstTaxiDelivery);
        Frames(2);
        Assert.Equal(["design FTUE:FirstTaxiDelivery"], _sent);
    }

    [Fact]
    public void Marks_of_play_time_are_passed_once_and_all_at_once_if_need_be()
    {
        // 130 frames of 0.1 add 13, so 85 becomes 98: 60 was passed before, 90 is crossed on the
        // way, and 30 is marked as sent.
        Save.TotalPlayTime = 85;
        Save.Playtime_30_Submitted = true;
        new SceneObject("diary").Add<PlaytimeSegmentationController>();
        Frames(130, 0.1f);
        Assert.Equal(["design PlaytimeSegment:TotalPlaytime_60", "design PlaytimeSegment:TotalPlaytime_90"], _sent);
    }

    /// <summary>
    /// 5 and 6 lie on either side of a border, and the last band is open above, so 99 still falls
    /// into Level-11.
    /// </summary>
    [Theory]
    [InlineData(5, "Level-1-5")]
    [InlineData(6, "Level-6-10")]
    [InlineData(11, "Level-11")]
    [InlineData(99, "Level-11")]
    public void A_number_finds_its_band(int level, string expected) =>
        Assert.Equal(expected, DimensionData.Find([.. new[] { "Level-1-5", "Level-6-10", "Level-11" }.Select(DimensionData.Parse)], level));

    [Fact]
    public void Time_with_each_thing_adds_up_over_sessions()
    {
        Save.listOfAnalyticsTimerData.Add(new AnalyticsTimerData { ID = "Falcon", timerType = TimerElementType.Car, Timer = 290 });
        var manager = AnalyticsGameTimerManager.Instance!;
        manager.StartElementTimer(TimerElementType.Car, "Falcon");
        Frames(150, 0.1f);
        manager.StopElementTimer(TimerElementType.Car, "Falcon");
        // The timer ran for 150 × 0.1 = 15 seconds, which makes 305 of the saved 290. These 47
        // seconds come after the stop and must not count, but leave time for the one report.
        Frames(470, 0.1f);
        Assert.Equal(305, Save.listOfAnalyticsTimerData.Single().Timer, 0.2f);
        Assert.Equal(["design Player Timer:Car Timer:Falcon:5-15"], _sent);
    }

    private static StoryLineChapter ChapterOf(params EposideType[] kinds) =>
        new() { eposides = [.. kinds.Select(static kind => new StoryLineEposide { eposideType = kind })] };

    private void Note(string line, JsonObject record) => _sent.Add(line);

    public override void Dispose()
    {
        EventLog.Recorded -= Note;
        base.Dispose();
    }
}
