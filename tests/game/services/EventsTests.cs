/*
 * Checks the wording of the recorded events and how they get into their file. The tests call
 * Events, whose lines reach _sent through the static EventLog.Recorded; only the last one flushes
 * and reads what was written.
 */
using System.Text.Json.Nodes;
using Engine.Storage;
using Game.Services;

namespace Tests.Game.Services;

public sealed class EventsTests : GameTest
{
    private readonly List<string> _sent = [];

    public EventsTests() => EventLog.Recorded += Note;

    private void Note(string line, JsonObject _) => _sent.Add(line);

    [Fact]
    public void Ids_are_sent_letter_for_letter()
    {
        Events.Design.Dealership.BuyCar("sport01");
        Events.Design.HiddenCarsEvents.Unlocked("Van");
        Events.Design.Missions.WinTaxi(true, "Cab01");
        Events.Design.Missions.CancelTaxi("Cab01");
        // The ids have to keep their capitals and stand in the text as given, and the order counts
        // too.
        Assert.Equal([
            "named carmodification", "design Shops:Dealership:Purchasedsport01", "design HiddenCars::Bought:Van",
            "named mission_complete", "design Missions:Taxi:Cab01:Win:Fast", "design Missions:Taxi:Cab01:Cancel",
        ], _sent);
    }

    [Fact]
    public void The_first_press_is_sent_once_and_half_a_minute_is_real_time()
    {
        Events.Design.FTUE.PressedStart();
        Events.Design.FTUE.PressedStart();
        // With the game paused, 310 frames of 0.1 s still make 31 s, so the half minute does not
        // depend on game time.
        TimeControl.Pause.Take(this);
        Frames(31 * 10, 0.1f);
        Assert.Equal(["design FTUE:FirstStartPress", "design FTUE:FirstPass30Seconds"], _sent);
    }

    [Fact]
    public void Events_reach_the_file_as_one_object_a_line_once_the_player_agrees()
    {
        var file = Path.Combine(Preferences.Folder, "events.jsonl");
        // Recorded before the player agrees, with an amount JSON cannot express. It is held back,
        // then written as a line that still parses.
        Events.Resource.Source(AnalyticsCurrency.Exp, float.NaN);
        EventLog.Flush();
        Assert.False(File.Exists(file));
        Preferences.SetInt(DGPRPanel.ConsentKey, 1);
        EventLog.Flush();
        var lines = File.ReadAllLines(file);
        Assert.Equal("exp", (string?)JsonNode.Parse(lines[^1])!["currency"]);
    }

    /// <summary>
    /// EventLog outlives the test: a listener left behind would go on filling this list.
    /// </summary>
    public override void Dispose()
    {
        EventLog.Recorded -= Note;
        EventLog.Flush();
        base.Dispose();
    }
}
