/*
 * Checks how the focus moves between widgets by keyboard, pad and pointer, and which panel
 * answers. The tests build a Screen from rows and columns, show it and send controls with Tap;
 * then they read Canvas.Focused or the names that pressed buttons left in the shared list. Where a
 * panel is closed or opened, Run lets time pass before the focus is read again.
 */
using Engine.Input;
using Engine.UI;

namespace Tests.Engine.UI;

public sealed class FocusTests : UiTest
{
    private readonly List<string> _clicked = [];

    private Button NewButton(string name) => new Button(name, () => _clicked.Add(name)).Named(name);

    /// <summary>
    /// Each call makes a new screen with the same names, so a test with two of them has to look for
    /// a button within its own screen.
    /// </summary>
    private Screen OpenScreen()
    {
        var rows = new Column(10)
        {
            new Row(10) { NewButton("a"), NewButton("b") },
            new Slider(0.5f).Sized(300, 40),
            NewButton("wide"),
        };
        var screen = new Screen { rows.Sized(420).At(Anchor.Centre) };
        Show(screen);
        return screen;
    }

    [Fact]
    public void Keys_walk_to_the_nearest_widget_change_sliders_and_submit()
    {
        OpenScreen();
        // Nothing has the focus at first; the first key only brings it to the first widget.
        Tap(Control.Down);
        Assert.Equal("a", Canvas.Focused?.Name);
        Tap(Control.Right);
        Assert.Equal("b", Canvas.Focused?.Name);
        Tap(Control.PadDown);
        var slider = Assert.IsType<Slider>(Canvas.Focused);
        // On a slider, Right changes the value by 0.05 instead of moving the focus.
        Tap(Control.Right);
        Assert.Equal(0.55f, slider.Value, 3);
        Tap(Control.Down);
        Tap(Control.Enter);
        Assert.Equal(["wide"], _clicked);
    }

    [Theory, InlineData(Control.Space), InlineData(Control.PadSouth)]
    public void A_panel_that_comes_up_in_play_is_not_answered_by_the_next_jump(Control jump)
    {
        // The game was left open for days.
        Canvas.Update(1_000_000);
        var yes = NewButton("yes");
        Canvas.Open(new Screen { FirstFocus = yes }.With(yes));
        // A press 0.1 s after opening is ignored, one about half a second after is taken. This
        // must hold after a million seconds too, where a float clock would move only in steps of
        // 0.0625 s.
        Run(0.1f);
        Tap(jump);
        Assert.Empty(_clicked);
        Run(0.4f);
        Tap(jump);
        Assert.Equal(["yes"], _clicked);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_is_drawn_over_the_whole_screen_is_drawn_where_it_belongs(bool rightToLeft)
    {
        Canvas.RightToLeft = rightToLeft;
        Run(0.1f);
        // The corner of every layer must stay at zero; a layer mirrored by mistake would be
        // shifted.
        Assert.All(Canvas.Children, static layer => Assert.Equal(Vector2.Zero, layer.ToCanvas(default)));
    }

    [Fact]
    public void The_focus_goes_on_where_a_pressed_button_was()
    {
        var row = new Row(10);
        // The last button looks itself up when pressed and removes itself from the row.
        row.With(NewButton("far"), NewButton("near"), new Button("gone", () => row.Children[2].Destroy()));
        var screen = new Screen { FirstFocus = row.Children[2] };
        screen.Add(row.At(Anchor.Centre));
        Show(screen);
        Tap(Control.Enter);
        // The second press goes to whichever button inherited the focus, which has to be the
        // neighbour.
        Tap(Control.Enter);
        Assert.Equal(["near"], _clicked);
    }

    /// <summary>
    /// From "b", right leads to "c", or to "a" when the order is mirrored. The second press to the
    /// right finds no further tab and chooses nothing, then left leads back to "b".
    /// </summary>
    [Theory, InlineData(false, "cb"), InlineData(true, "ab")]
    public void Shoulder_buttons_choose_the_tab_on_their_side(bool rightToLeft, string seen)
    {
        Canvas.RightToLeft = rightToLeft;
        var tabs = new Tabs(("a", null), ("b", null), ("c", null)) { Index = 1 };
        var chosen = "";
        tabs.Chosen += index => chosen += "abc"[index];
        var screen = new Screen { tabs.Sized(400) };
        screen.FirstFocus = tabs.Front;
        Show(screen);
        Tap(Control.PadRightShoulder);
        // Choosing another tab takes the focus along with it.
        Assert.Same(tabs.Front, Canvas.Focused);
        Tap(Control.PadRightShoulder);
        Tap(Control.PadLeftShoulder);
        Assert.Equal(seen, chosen);
    }

    [Fact]
    public void What_lies_above_at_the_edge_is_not_beside()
    {
        var wide = NewButton("wide").Sized(200);
        var screen = new Screen { FirstFocus = wide };
        // Both end at the same edge, so the centre of the narrow button lies 50 to the right of
        // the wide one's. That must not count as lying beside it.
        screen.Add(new Column(10) { Across = Across.End }.With(NewButton("above").Sized(100), wide).At(Anchor.Centre));
        Show(screen);
        Tap(Control.Right);
        Assert.Equal("wide", Canvas.Focused?.Name);
        Tap(Control.Up);
        Assert.Equal("above", Canvas.Focused?.Name);
    }

    [Fact]
    public void Back_in_a_list_he_goes_on_where_he_left_it()
    {
        var rows = new Column(10);
        for (var i = 0; i < 9; i++) rows.Add(NewButton($"{i}"));
        var below = NewButton("below");
        var screen = new Screen { FirstFocus = rows.Children[1] };
        screen.Add(new Column(10) { new ScrollView { rows }.Sized(300, 240), below }.At(Anchor.Centre));
        Show(screen);
        // Leaves the list from row 1; Up then returns to that row, not to the one nearest to
        // "below".
        Canvas.Focus(below);
        Tap(Control.Up);
        Assert.Equal("1", Canvas.Focused?.Name);
    }

    [Fact]
    public void What_has_the_focus_in_a_list_filled_anew_is_in_sight()
    {
        var rows = new Column(10);
        var list = new ScrollView { rows };
        Show(new Screen { list.Sized(300, 240).At(Anchor.Centre) });
        // The rows come after the screen is shown, so the list has to scroll to a widget it had
        // not yet laid out when it opened.
        for (var i = 0; i < 9; i++) rows.Add(NewButton($"{i}"));
        Canvas.Focus(rows.Children[^1]);
        Run(1);
        Assert.True(list.Shows(rows.Children[^1]));
    }

    [Fact]
    public void Back_from_what_a_click_opened_he_goes_on_at_the_same_button()
    {
        var screen = OpenScreen();
        // The click gives "b" the focus, which the first screen keeps while the second one covers
        // it.
        Click(screen.Find<Button>("b")!);
        OpenScreen();
        Tap(Control.Escape);
        Run(0.3f);
        Assert.Equal("b", Canvas.Focused?.Name);
    }

    [Fact]
    public void Focus_set_behind_another_panel_holds_later()
    {
        var behind = OpenScreen();
        Tap(Control.Down);
        OpenScreen();
        // The covered screen remembers this focus and uses it once the front one has closed.
        Canvas.Focus(behind.Find<Button>("wide"));
        Tap(Control.Escape);
        Run(0.3f);
        Tap(Control.Enter);
        Assert.Equal(["wide"], _clicked);
    }

    [Fact]
    public void Down_leaves_a_row_of_tabs_of_uneven_height()
    {
        var tabs = new Tabs([("A", null), ("B", null), ("C", null)]) { Index = 1 };
        var screen = new Screen { new Column(60) { tabs, NewButton("below") }.Sized(900).At(Anchor.Centre) };
        screen.FirstFocus = tabs.Front;
        Show(screen);
        Tap(Control.Down);
        Assert.Equal("below", Canvas.Focused?.Name);
    }

    [Theory]
    [InlineData(Control.G, "G", "Esc")]
    [InlineData(Control.PadEast, "", "Menu")]
    public void A_hint_shows_the_device_in_hand_and_the_way_round_where_it_has_no_button(Control used, string direct, string roundabout)
    {
        var (gifts, pause) = (Input.Action("gifts", Control.G), Input.Action("pause", Control.Escape, Control.PadStart));
        // The first hint has only a key, so with a pad it stays empty. The second has no control
        // of its own and shows the one for pause, Esc or Menu.
        var hints = new Row(10) { new KeyHint(gifts), new KeyHint(Input.Action("none"), 30) { Otherwise = pause } };
        Canvas.Hud.Add(hints);
        Tap(used);
        Assert.Equal([direct, roundabout], hints.Children.Select(static hint => hint.Find<Label>()!.Text.Now));
    }

    [Fact]
    public void A_panel_that_opens_again_still_shows_its_keys()
    {
        var map = new Screen();
        // The action counts only while the map is open, so closing and opening again must not
        // leave the hint empty.
        var hint = new KeyHint(Input.Place(() => map.IsOpen).Action("choose", Control.Space));
        map.Add(hint);
        Show(map);
        Tap(Control.Escape);
        map.Open();
        Tap(Control.G);
        Assert.Equal("Space", hint.Find<Label>()!.Text.Now);
    }

    [Fact]
    public void Escape_closes_the_front_panel_only_and_does_not_pause_the_game()
    {
        var pause = Input.Action("pause", Control.Escape);
        var behind = OpenScreen();
        var front = OpenScreen();
        // Player.Tap is used with single frames so that each can be checked: a press of pause
        // lasting one frame would otherwise go unseen.
        Player.Tap(Control.Escape);
        for (var i = 0; i < 20; i++)
        {
            Run(1 / 60f);
            Assert.False(pause.Pressed);
        }
        Assert.True(behind.IsOpen);
        Assert.False(front.IsOpen);
    }

    [Fact]
    public void Key_held_from_playing_does_not_move_the_focus()
    {
        // The key is held for longer than the test runs, so it is never pressed anew while the
        // screen is open.
        Player.Hold(Control.W, 3);
        Run(0.1f);
        OpenScreen();
        Run(1);
        Assert.Null(Canvas.Focused);
    }

    [Fact]
    public void A_panel_that_comes_back_keeps_its_focus_and_a_new_visit_begins_anew()
    {
        var behind = OpenScreen();
        Tap(Control.Down);
        Tap(Control.Right);
        OpenScreen();
        // Closing the front panel only uncovers the other, which keeps "b".
        Tap(Control.Escape);
        Run(0.3f);
        Assert.Equal("b", Canvas.Focused?.Name);
        // Closing the panel itself ends the visit, and opened again it starts without a focus.
        behind.Close();
        Run(0.3f);
        behind.Open();
        Run(0.1f);
        Assert.Null(Canvas.Focused);
    }
}
