/*
 * Checks three parts of the old jobs: how MissionHandler offers and withdraws jobs, how
 * SatisfactionData counts down, and which places DestinationController picks for a ride. The
 * handler tests put two instances of Job on one object, hand them to the handler and let some
 * frames pass before they start one. Job pays nothing and counts its own ends, which shows whether
 * one was reported twice.
 */
using Game.Navigation;
using Game.Stages.OldJobs;
using Game.World;

namespace Tests.Game.Stages;

public sealed class OldJobsTests : GameTest
{
    [Fact]
    public void One_job_runs_at_a_time_and_the_others_are_offered_again_after_it()
    {
        var jobs = new SceneObject("jobs");
        var (first, second) = (jobs.Add(new Job { eposideType = EposideType.Donut }), jobs.Add(new Job { eposideType = EposideType.Donut }));
        jobs.Add(new MissionHandler([first, second]));
        Frames(2);
        Assert.True(first.StartMission());
        Assert.Equal((true, false), (first.isOn, second.isOn));
        Assert.False(first.StartMission());

        first.FailMission();
        // The second call finds the job already ended and must not report another end.
        first.FailMission();
        Assert.Equal((true, true), (first.isOn, second.isOn));
        Assert.Equal(1, first.Ends);
    }

    [Fact]
    public void A_job_that_was_disposed_of_comes_back_only_when_it_is_drawn_again()
    {
        var jobs = new SceneObject("jobs");
        var (gone, other) = (jobs.Add(new Job { eposideType = EposideType.Donut }), jobs.Add(new Job { eposideType = EposideType.Donut }));
        var handler = jobs.Add(new MissionHandler([gone, other]));
        Frames(2);
        gone.Dispose();
        other.StartMission();
        // The end of one job offers the others again, but the disposed one has to stay off.
        other.FailMission();
        Assert.Equal((false, true), (gone.isOn, other.isOn));
        // The draw is random, so this repeats until it hits the disposed job, however many draws
        // that takes.
        while (handler.InjectRandom() != gone) { }
        Assert.True(gone.isOn && gone.Enabled);
    }

    [Fact]
    public void The_mood_sinks_level_by_level_and_never_below_the_last()
    {
        // Two levels of 3 make 6 steps in all, so the seventh subtraction finds nothing left to
        // take.
        var mood = new SatisfactionData { MaxLevel = 2, ProgressPerLevel = 3 };
        mood.ResetToFull();
        var seen = new List<(int, int)>();
        for (var i = 0; i < 7; i++)
        {
            mood.Subtract(1);
            seen.Add((mood.CurrentLevel, mood.CurrentProgress));
        }
        // The third step uses up level 2 and shows as a full level 1, (1, 3), not as (2, 0). Only
        // the last level goes down to 0, and there it stays.
        Assert.Equal([(2, 2), (2, 1), (1, 3), (1, 2), (1, 1), (1, 0), (1, 0)], seen);
        // Adding fills the current level at most: 0 + 5 stops at 3 and doesn't climb back to level
        // 2.
        mood.Add(5);
        Assert.Equal((1, 3), (mood.CurrentLevel, mood.CurrentProgress));
    }

    [Fact]
    public void A_ride_leads_to_one_of_the_ten_farthest_places()
    {
        // 7 and 25 have no common factor, so the 25 places get the distances 0, 10 to 240 once
        // each, in mixed order: 30, 100, 170, 240, 60 and so on.
        var places = Enumerable.Range(0, 25).Select(static i => new Place(PlaceKind.TaxiDestination, $"{i}", Area.Village, new Vector3((i * 7 + 3) % 25 * 10, 0, 0), 0, 0));
        // The ten farthest lie at 150 to 240. Both sides are in ascending order, so the order in
        // which Farthest returns them isn't tested.
        Assert.Equal(Enumerable.Range(15, 10).Select(static i => i * 10f), DestinationController.Farthest(places, default).Select(static place => place.Position.X).Order());
    }

    private sealed class Job : MissionBase
    {
        public int Ends { get; private set; }

        protected override void OnActivated() => OnEndMission += Count;
        protected override void OnDeactivated() => OnEndMission -= Count;
        protected override uint Reward() => 0;
        protected override int Exp() => 0;

        /// <summary>
        /// Ends that name another job are not counted, whichever job raised them.
        /// </summary>
        private void Count(MissionBase mission) => Ends += mission == this ? 1 : 0;
    }
}
