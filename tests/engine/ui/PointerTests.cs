/*
 * Plays clicks, drags and touches against buttons, lists, a joystick, a slider and a map. The
 * mouse is scripted through Player, while fingers are entries in Fingers.Down that stay pressed
 * until a test removes them. Both reach the widgets only when Run passes frames, so each test lays
 * out its widgets with a first Run and then acts. Buttons made by NewButton share the counter
 * _clicks.
 */
using Engine.Input;
using Engine.UI;

namespace Tests.Engine.UI;

public sealed class PointerTests : UiTest
{
    private int _clicks;

    private Button NewButton() => new Button("Go", () => _clicks++).Sized(200, 70);

    [Fact]
    public void Button_clicks_and_the_game_does_not_shoot()
    {
        // Bound to the same mouse button that clicks the widget, so a click that the button takes
        // must not reach this action as well.
        var shoot = Input.Action("shoot", Control.MouseLeft);
        var shots = 0;
        var button = NewButton().At(Anchor.Centre);
        Canvas.Hud.Add(button);
        Run(0.1f);
        Player.Click(button.CentreOnCanvas);
        // Pressed is polled after each single frame, since one look at the end of a longer run
        // could miss a short press.
        for (var i = 0; i < 30; i++)
        {
            Run(1 / 60f);
            if (shoot.Pressed) shots++;
        }
        Assert.Equal((1, 0), (_clicks, shots));

        // This spot lies far from the centred button, so the same click now counts as a shot and
        // _clicks stays at 1.
        Player.Click(new(5, 5));
        for (var i = 0; i < 30; i++)
        {
            Run(1 / 60f);
            if (shoot.Pressed) shots++;
        }
        Assert.Equal((1, 1), (_clicks, shots));
    }

    [Fact]
    public void Button_does_not_click_when_let_go_outside_greyed_out_or_behind_a_panel()
    {
        var button = NewButton().At(Anchor.Centre);
        Canvas.Hud.Add(button);
        Run(0.1f);
        // The target is a place on the canvas, not an offset: (30, 30) is near the corner, well
        // outside the button.
        Drag(button.CentreOnCanvas, new(30, 30));
        Canvas.Hud.Interactable = false;
        Click(button);
        Canvas.Hud.Interactable = true;
        var screen = new Screen();
        Canvas.Open(screen);
        Click(button);
        Assert.Equal(0, _clicks);
        screen.Close();
        Click(button);
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData(0, -120, false)]
    [InlineData(-120, 0, true)]
    public void Drag_on_nested_lists_moves_the_one_that_goes_that_way_and_clicks_nothing(float x, float y, bool innerMoves)
    {
        // Both lists have room to move: four buttons need 800 across in a view of 400, and 100 + 6
        // * 70 = 520 down in a view of 300.
        var inner = new ScrollView(horizontal: true) { new Row { NewButton(), NewButton(), NewButton(), NewButton() } }.Sized(400, 100);
        var content = new Column { inner };
        for (var i = 0; i < 6; i++) content.Add(NewButton());
        var outer = new ScrollView { content }.Sized(440, 300).At(Anchor.Centre);
        Canvas.Hud.Add(outer);
        Run(0.1f);
        var from = inner.CentreOnCanvas;
        Drag(from, from + new Vector2(x, y));
        Assert.Equal(innerMoves, inner.Position > 0);
        Assert.Equal(!innerMoves, outer.Position > 0);
        Assert.Equal(0, _clicks);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(144)]
    public void A_list_glides_on_as_fast_as_the_finger_was_at_any_rate_of_frames(int framesASecond)
    {
        const float speed = 500;
        var frame = 1f / framesASecond;
        var list = new ScrollView { new Widget().Sized(300, 10_300) }.Sized(320, 300).At(Anchor.Centre);
        Canvas.Hud.Add(list);
        Run(frame, frame);

        Assert.InRange(GlideAfter(rest: 0), 110, 140);
        Assert.InRange(GlideAfter(rest: 0.3f), 0, 1);

        float GlideAfter(float rest)
        {
            // The finger travels 500 * 0.4 = 200 units upwards, from 100 below the centre to about
            // 100 above it, and so stays inside the list's height of 300.
            var from = list.CentreOnCanvas + new Vector2(0, 100);
            for (var time = 0f; time < 0.4f; time += frame)
            {
                Fingers.Down[1] = from - new Vector2(0, speed * time);
                Run(frame, frame);
            }
            // The finger is still down here but no longer moves, so its earlier speed must be
            // forgotten before it lets go.
            if (rest > 0) Run(rest, frame);
            var before = list.Position;
            Fingers.Down.Clear();
            Run(3, frame);
            // Position is a share of the way that can be scrolled, 10,300 - 300 = 10,000 units, so
            // the product is the glide in units.
            return (list.Position - before) * 10_000;
        }
    }

    [Fact]
    public void Joystick_obeys_one_finger_and_lets_go_when_hidden()
    {
        var move = new InputStick(new(Input.Action("l"), Input.Action("r")), new(Input.Action("d"), Input.Action("u")));
        var stick = new Joystick(move).At(Anchor.BottomStart);
        Canvas.Hud.Add(stick);
        Run(0.1f);
        var at = stick.CentreOnCanvas;
        Fingers.Down[1] = at;
        Run(0.05f);
        // Up is negative on the canvas but positive in the stick's value, and a pull far beyond
        // the stick still gives no more than 1.
        Fingers.Down[1] = at + new Vector2(0, -500);
        Run(0.05f);
        Assert.Equal(new Vector2(0, 1), move.Value);

        Fingers.Down[2] = at + new Vector2(60, 0);
        Run(0.05f);
        Fingers.Down.Remove(2);
        Run(0.05f);
        Assert.Equal(new Vector2(0, 1), move.Value);

        // Finger 1 is still down, so the value must fall to zero through hiding alone.
        stick.Visible = false;
        Run(0.05f);
        Assert.Equal(Vector2.Zero, move.Value);
    }

    [Fact]
    public void Slider_follows_the_pointer_from_the_reading_side()
    {
        var slider = new Slider(0).Sized(300, 40).At(Anchor.Centre);
        Canvas.Hud.Add(slider);
        Run(0.1f);
        // Fixed in canvas coordinates before the language turns, so both clicks hit the same spot:
        // the end of the slider at first, its beginning once mirrored.
        var rightEnd = slider.ToCanvas(new(298, 20));
        Player.Click(rightEnd);
        Run(0.3f);
        Assert.Equal(1, slider.Value);
        Canvas.RightToLeft = true;
        Player.Click(rightEnd);
        Run(0.3f);
        Assert.Equal(0, slider.Value);
    }

    [Fact]
    public void Map_keeps_the_place_under_the_pointer_while_zooming()
    {
        var map = new ZoomView(1000, 800).Sized(500, 400).At(Anchor.Centre);
        Canvas.Hud.Add(map);
        Run(0.1f);
        var pointer = map.ToCanvas(new(400, 100));
        var under = map.ToPicture(new(400, 100));
        map.Wheel(5, pointer);
        // Gives the zoom time to settle before the same point of the view is compared with the
        // place it showed earlier.
        Run(1);
        Assert.True(map.Zoom > 1.5f);
        Assert.True(Vector2.Distance(under, map.ToPicture(new(400, 100))) < 1);

        Vector2? pointedAt = null;
        map.Tapped += at => pointedAt = at;
        Player.Click(pointer);
        Run(0.3f);
        Assert.True(Vector2.Distance(under, pointedAt!.Value) < 1);

        pointedAt = null;
        // Far longer than the picture, so the drag runs into its top and right borders; it must
        // not count as a tap either.
        Drag(pointer, pointer + new Vector2(-3000, 3000));
        Assert.Null(pointedAt);
        // The view stops at the picture's border.
        Assert.Equal(0, map.ToPicture(default).Y, 1);
        Assert.Equal(1000, map.ToPicture(new(500, 0)).X, 1);
    }

    [Fact]
    public void Map_zooms_with_two_fingers()
    {
        var map = new ZoomView(1000, 800).Sized(500, 400).At(Anchor.Centre);
        Canvas.Hud.Add(map);
        Run(0.1f);
        Fingers.Down[1] = map.ToCanvas(new(200, 200));
        Fingers.Down[2] = map.ToCanvas(new(300, 200));
        // The fingers need a frame at their first distance of 100, against which the later 200 is
        // measured: 200 / 100 = 2.
        Run(0.05f);
        Fingers.Down[2] = map.ToCanvas(new(400, 200));
        Run(0.05f);
        Assert.Equal(2, map.Zoom, 2);
    }
}
