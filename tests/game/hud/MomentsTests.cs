/*
 * Queues moments and checks which begin, in what order and after what wait. Add hands Moments a
 * sequence made by Last, which notes its moment in _begun when it is started; Seconds then lets
 * the frames pass. The tests also hold the queue up by work, an open panel, an offer on the hud or
 * an owner who leaves.
 */
using Game;
using Game.Hud;

namespace Tests.Game.Hud;

public sealed class MomentsTests : GameTest
{
    private readonly List<Moment> _begun = [];
    private readonly Component _owner;

    public MomentsTests()
    {
        _owner = new SceneObject("Town").Add(new Somebody());
        // Asking for the instance is enough to bring it about, and the frame below lets it start
        // before anything is added.
        _ = Moments.I;
        Frames(1);
    }

    public override void Dispose()
    {
        // Busy is static, so a hold left by a failed test would silence the next one.
        GameHud.Busy.Clear();
        base.Dispose();
    }

    [Fact]
    public void What_comes_together_is_told_one_after_another_and_pay_first()
    {
        // They are added in another order than they are told. Each lasts a second, so after half a
        // second one has begun and after one and a half the second.
        foreach (var moment in (Moment[])[Moment.Tip, Moment.Sponsor, Moment.Gift, Moment.Level, Moment.Pay]) Add(moment, 1);
        Seconds(0.5f);
        Assert.Equal([Moment.Pay], _begun);
        Seconds(1);
        Assert.Equal([Moment.Pay, Moment.Level], _begun);
        Seconds(4);
        Assert.Equal([Moment.Pay, Moment.Level, Moment.Gift, Moment.Tip, Moment.Sponsor], _begun);
    }

    [Fact]
    public void At_work_he_hears_only_what_he_has_earned()
    {
        GameHud.Busy.Take(_owner);
        Add(Moment.Gift, 1);
        Add(Moment.Level, 1);
        Seconds(20);
        Assert.Equal([Moment.Level], _begun);
        GameHud.Busy.Release(_owner);
        // Release alone doesn't let the gift through: it is still waiting after 4 seconds and has
        // begun by 8.
        Seconds(4);
        Assert.Equal([Moment.Level], _begun);
        Seconds(4);
        Assert.Equal([Moment.Level, Moment.Gift], _begun);
    }

    [Fact]
    public void Nothing_comes_between_a_panel_and_the_one_that_follows_from_it()
    {
        var panel = new global::Engine.UI.Screen();
        GameWindow.Canvas.Open(panel);
        Add(Moment.Gift, 1);
        panel.Close();
        // Close alone doesn't let the gift begin; that takes the canvas updates below.
        Seconds(1);
        Assert.Empty(_begun);
        GameWindow.Canvas.Update(1);
        GameWindow.Canvas.Update(1);
        Seconds(1);
        Assert.Equal([Moment.Gift], _begun);
    }

    [Fact]
    public void Nobody_sells_him_anything_while_he_still_enjoys_what_he_was_given()
    {
        Add(Moment.Tip, 1);
        Add(Moment.Offer, 1);
        Seconds(15);
        Assert.Equal([Moment.Tip], _begun);
        Seconds(10);
        Assert.Equal([Moment.Tip, Moment.Offer], _begun);
    }

    [Fact]
    public void Nobody_sells_him_anything_just_as_he_comes_to_a_door()
    {
        var hud = new SceneObject("Display").Add(new GameHud());
        Frames(1);
        hud[HudPlace.Offer].Add(new global::Engine.UI.Widget());
        Add(Moment.Offer, 1);
        // The widget stays on the hud to the end, so it delays the offer, by 4 to 6 seconds, but
        // doesn't stop it.
        Seconds(4);
        Assert.Empty(_begun);
        Seconds(2);
        Assert.Equal([Moment.Offer], _begun);
    }

    [Fact]
    public void Whoever_leaves_holds_up_nobody()
    {
        var visitor = new SceneObject("Visitor").Add(new Somebody());
        Moments.I!.Add(Moment.Gift, visitor, Last(Moment.Gift, 1000));
        Moments.I.Add(Moment.Area, visitor, Last(Moment.Area, 1000));
        Add(Moment.Tip, 1);
        Seconds(1);
        // This must both end the gift, which would last 1000 seconds, and drop the area still
        // waiting, or the tip would not get its turn.
        visitor.Object.Destroy();
        Seconds(1);
        Assert.Equal([Moment.Gift, Moment.Tip], _begun);
    }

    private static void Seconds(float time) => Frames((int)(time * 60));
    private void Add(Moment moment, float seconds) => Moments.I!.Add(moment, _owner, Last(moment, seconds));

    /// <summary>
    /// As an iterator it runs nothing until it is first advanced, so _begun shows when a moment
    /// starts and not when it was added.
    /// </summary>
    private IEnumerable<Wait> Last(Moment moment, float seconds)
    {
        _begun.Add(moment);
        yield return Wait.Seconds(seconds);
    }

    private sealed class Somebody : Component;
}
