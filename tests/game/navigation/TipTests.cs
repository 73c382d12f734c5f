/*
 * Runs a DialogController frame by frame over tips whose moment, truth and staleness the tests set
 * by hand, and checks the state in which a tip ends up. Open builds a controller and lets it
 * start; Reopen destroys it and builds another, as on a return to the city, so what a tip
 * remembers across that can be checked. TestTip.Come queues a tip only between SubscribeEvents and
 * UnsubscribeEvents, so a controller has to hold the tip first. Read plays the player's part by
 * setting InProgress, from which the controller takes an ordinary tip on to Completed.
 */
using Game.City;
using Game.Content;
using Game.Missions;
using Game.Navigation;
using static Game.Missions.MissionEndState;
using static Game.Navigation.IDialog.State;

namespace Tests.Game.Navigation;

public sealed class TipTests : GameTest
{
    private readonly FirstTip _first = new() { ShowDelay = 0 };
    /// <summary>
    /// The delay of 2 seconds leaves time to look at this tip while it is still InQueue; the first
    /// one, with no delay, is up within two frames.
    /// </summary>
    private readonly SecondTip _second = new() { ShowDelay = 2 };
    private DialogController _city;

    public TipTests() => _city = Open(_first, _second);

    [Fact]
    public void One_speaks_after_the_other_and_each_only_once()
    {
        _first.Come();
        _second.Come();
        Frames(2);
        Assert.Equal((Showing, InQueue), (_first.GetState(), _second.GetState()));

        Read(_first);
        // 1.5 seconds after the first tip was read is short of the second's delay of 2; one more
        // second makes 2.5 and passes it.
        Wait(1.5f);
        Assert.Equal((Completed, InQueue), (_first.GetState(), _second.GetState()));
        Wait(1);
        Assert.Equal(Showing, _second.GetState());
        Read(_second);

        // The same two tips go to a new controller. Come on a tip that is Completed must leave it
        // so and not queue it again.
        Reopen(_first, _second);
        _first.Come();
        Frames(2);
        Assert.Equal((Completed, Completed), (_first.GetState(), _second.GetState()));
    }

    [Fact]
    public void Who_left_before_he_had_read_it_hears_it_again()
    {
        _first.Come();
        Frames(2);
        // The tip was Showing but not read. Nobody calls Come again, so the new controller has to
        // bring it back by itself.
        Reopen(_first, _second);
        Assert.Equal(Showing, _first.GetState());
    }

    [Fact]
    public void What_he_found_out_while_it_waited_is_not_said()
    {
        _first.Come();
        _second.Come();
        Frames(2);
        // The second tip is still InQueue here. The 3 seconds below exceed its delay of 2, so it
        // would be Showing by then had it not been dropped.
        _second.IsKnown = true;
        Read(_first);
        Wait(3);
        Assert.Equal(Discarded, _second.GetState());
    }

    /// <summary>As when he has the price of a house for a moment, and spends it on a car before a neighbour can speak of it.</summary>
    [Fact]
    public void What_is_no_longer_so_is_said_another_time()
    {
        _second.Come();
        Wait(1);
        // One second of the two has passed. A tip that stops being true goes back to Idle, not to
        // Discarded, so a later Come can queue it again.
        _second.IsSo = false;
        Wait(2);
        Assert.Equal(Idle, _second.GetState());
        _second.IsSo = true;
        _second.Come();
        Wait(2.5f);
        Assert.Equal(Showing, _second.GetState());
        // The same holds when the tip is already on screen: it is withdrawn to Idle.
        _second.IsSo = false;
        Frames(2);
        Assert.Equal(Idle, _second.GetState());
    }

    [Fact]
    public void What_he_does_while_he_is_told_is_not_said_to_the_end()
    {
        _first.Come();
        Frames(2);
        Assert.Equal(Showing, _first.GetState());
        // Unlike a tip that is no longer true, one that has become outdated ends in Discarded,
        // even in the middle of being shown.
        _first.IsKnown = true;
        Frames(2);
        Assert.Equal(Discarded, _first.GetState());
    }

    [Fact]
    public void A_tip_waits_for_the_one_that_must_come_before()
    {
        var later = new SecondTip { ShowDelay = 0, DialogDependencies = [_first] };
        Reopen(_first, later);
        // While _first is unread this call is lost: the tip stays Idle and is not queued for
        // later. That is why Come is called a second time after Read.
        later.Come();
        Frames(2);
        Assert.Equal(Idle, later.GetState());
        _first.Come();
        Frames(2);
        Read(_first);
        later.Come();
        Frames(2);
        Assert.Equal(Showing, later.GetState());
    }

    [Fact]
    public void The_neighbours_give_once_and_hold_nobody_up_until_a_house_is_bought()
    {
        var gift = new Dialog_Complete3MissionsWelcomeGift { ShowDelay = 0 };
        Reopen(gift, _first);
        // Two disposed missions, a failed one and a single success must leave the gift Idle; it
        // takes another Success. Dispose carries its type name because the bare word would mean
        // the Dispose method that this class inherits.
        foreach (var end in (MissionEndState[])[MissionEndState.Dispose, MissionEndState.Dispose, Fail, Success])
        {
            MissionsSharedEvents.RaiseOnMissionEnded(end, "");
            Frames(2);
            Assert.Equal(Idle, gift.GetState());
        }
        MissionsSharedEvents.RaiseOnMissionEnded(Success, "");
        Frames(2);
        Read(gift);
        // The gift stays InProgress after it is read, where the other tips go on to Completed. It
        // must not block the queue meanwhile, so _first is shown beside it.
        Assert.Equal(InProgress, gift.GetState());
        _first.Come();
        Frames(2);
        Assert.Equal(Showing, _first.GetState());

        // InProgress outlives the controller, so the gift is not announced a second time.
        Reopen(gift, _first);
        Assert.Equal(InProgress, gift.GetState());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Silence_is_no_yes(bool needsAnswer)
    {
        var tip = Ask();
        new SceneObject("Speaker").Add(new DialogUIController());
        Reopen(tip);
        tip.Come();
        // Nobody answers for 30 seconds. A plain tip then counts as told and its CompleteAction
        // has run once; a question goes back to InQueue with nothing done.
        Wait(30);
        Assert.Equal(needsAnswer ? (InQueue, 0) : (Completed, 1), (tip.GetState(), tip.TimesDone));

        // Back from a minigame.
        Reopen(tip);
        Wait(2);
        Assert.Equal(needsAnswer ? InQueue : Completed, tip.GetState());
        // A new object can know only what is kept outside the tip. Completion is kept there, so
        // the plain tip stays Completed; the putting off of an unanswered question is not, so it
        // is Showing again at once.
        var anotherDay = Ask();
        Reopen(anotherDay);
        Assert.Equal(needsAnswer ? Showing : Completed, anotherDay.GetState());

        FirstTip Ask() => new() { ShowDelay = 0, Asks = needsAnswer, StepValues = [new(new(People.Grandfather, Sounds.GrandfatherVoice), new("He", ""), new("Come!", ""), new("Yes", ""))] };
    }

    /// <summary>As when he reached the level in a minigame: it is open before anybody listens.</summary>
    [Fact]
    public void An_area_that_opened_elsewhere_is_told()
    {
        // The area is unlocked before the tip and its controller exist, so no event can reach the
        // tip. It has to look at the state of things when it starts.
        new SceneObject("Areas").Add(new LevelLockController([new SceneObject("Desert").Add(new LockedLevel { Name = "Area - D" })])).TestUnlock();
        var tip = new Dialog_DesertArea_Unlocked { ShowDelay = 0 };
        Reopen(tip);
        Assert.Equal(Showing, tip.GetState());
    }

    private static void Read(IDialog tip) => tip.SetState(InProgress);
    /// <summary>
    /// The cast drops a broken frame, so the wait may be up to one step shorter than asked. Keep
    /// waits clear of the limits they test.
    /// </summary>
    private static void Wait(float seconds) => Frames((int)(seconds / Clock.StepTime));

    /// <summary>
    /// The two frames let the controller start and subscribe its tips; before that Come would do
    /// nothing.
    /// </summary>
    private static DialogController Open(params DialogBase[] tips)
    {
        var controller = new SceneObject("Tips").Add(new DialogController(tips));
        Frames(2);
        return controller;
    }

    private void Reopen(params DialogBase[] tips)
    {
        _city.Object.Destroy();
        // The frame between lets the old controller finish with the tips first. An
        // UnsubscribeEvents that came after the new SubscribeEvents would leave _listens false and
        // make Come do nothing.
        Frames(1);
        _city = Open(tips);
    }

    /// <summary>Its moment comes when the test says so.</summary>
    private abstract class TestTip : DialogBase
    {
        private bool _listens;

        public bool IsKnown { get; set; }
        public bool IsSo { get; set; } = true;
        public bool Asks { get; init; }
        /// <summary>
        /// Counts the calls of CompleteAction, which tells a tip that was carried out from one that
        /// merely changed its state.
        /// </summary>
        public int TimesDone { get; private set; }
        public override bool IsOutdated => IsKnown;
        public override bool IsTrue => IsSo;
        public override bool NeedsAnswer => Asks;

        public void Come()
        {
            if (_listens) QueueShowDialog();
        }

        protected override void CompleteAction() => TimesDone++;
        protected override void SubscribeEvents() => _listens = true;
        protected override void UnsubscribeEvents() => _listens = false;
    }

    private sealed class FirstTip : TestTip;
    private sealed class SecondTip : TestTip;
}
