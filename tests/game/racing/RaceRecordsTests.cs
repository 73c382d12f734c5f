/*
 * Checks where a player's own time stands on the board of one race, for a fast, a middling and a
 * slow run.
 */
using System.Globalization;
using Game.Content;
using Game.Racing;

namespace Tests.Game.Racing;

public class RaceRecordsTests : GameTest
{
    [Theory]
    [InlineData(20, 1, 1)]
    [InlineData(72, 2, 4)]
    [InlineData(300, 12, 16)]
    public void The_board_shows_his_last_time_among_those_about_as_fast(float seconds, int firstShown, int place)
    {
        var records = new RaceRecords("race-corniche");
        // Add answers whether this is his best time so far against the board's mark: with 20 s, 29
        // is refused, 15 accepted, and 20 refused again.
        Assert.False(records.Add(seconds + 9));
        Assert.True(records.Add(seconds - 5));
        Assert.False(records.Add(seconds));
        var shown = records.Near();
        // Five neighbouring places are shown. The 20 s run still comes first although he once
        // drove 15 s, so his last time is placed, not his best.
        Assert.Equal(Enumerable.Range(firstShown, 5), shown.Select(static one => one.Place));
        // The "0:" supplies the hours, for TimeSpan.Parse would read a bare "1:12" as hours and
        // minutes.
        Assert.Equal(shown.OrderBy(static one => TimeSpan.Parse("0:" + one.Time, CultureInfo.InvariantCulture)), shown);
        Assert.Equal((place, RaceTexts.Format(seconds)), (shown.Single(static one => one.IsPlayer).Place, shown.Single(static one => one.IsPlayer).Time));
    }
}
