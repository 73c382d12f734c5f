/*
 * Drives an input hub frame by frame with made-up devices and checks what actions, axes, sticks
 * and scripted looks report. Frame fills Hands with the controls that are down and updates the
 * hub, which reads them back through IInputSource. Presses and releases come from the difference
 * between one frame and the next, so the order of Frame calls is the substance of these tests.
 * xUnit makes a new instance for each case, so no held key is carried over.
 */
using Engine.Input;

namespace Tests.Engine.Input;

public sealed class InputTests
{
    /// <summary>Holds exactly what a test says, as a device would.</summary>
    private sealed class Hands : IInputSource
    {
        public HashSet<Control> Down { get; } = [];

        public void Read(InputHub hub, float deltaTime)
        {
            // Controls that are up are not mentioned, so the hub must take silence as release.
            foreach (var control in Down) hub.Set(control, 1);
        }
    }

    private readonly Hands _hands = new();
    private readonly InputHub _hub;

    public InputTests() => _hub = new(_hands);

    /// <summary>
    /// The list replaces that of the frame before: a control that is left out counts as let go.
    /// </summary>
    private void Frame(params Control[] down)
    {
        _hands.Down.Clear();
        _hands.Down.UnionWith(down);
        _hub.Update(1 / 60f);
    }

    [Fact]
    public void Action_reports_press_and_release_once_whichever_control_did_it()
    {
        var jump = _hub.Action("jump", Control.Space, Control.PadSouth);
        Frame(Control.Space);
        Assert.True(jump is { Pressed: true, Held: true, Released: false });
        // A second control joins while the first is held: still the same press.
        Frame(Control.Space, Control.PadSouth);
        Assert.True(jump is { Pressed: false, Held: true });
        // The first control goes up while the second stays down, so the action is still held and
        // no release is due.
        Frame(Control.PadSouth);
        Assert.True(jump is { Pressed: false, Held: true, Released: false });
        Frame();
        Assert.True(jump is { Held: false, Released: true });
        Frame();
        Assert.False(jump.Released);
    }

    [Fact]
    public void Used_press_is_gone_for_everybody_until_let_go()
    {
        var pause = _hub.Action("pause", Control.Escape);
        Frame(Control.Escape);
        // Spends the press until the key has been up once. The release is swallowed as well, and
        // the next time the key goes down counts as new.
        pause.Use();
        Assert.False(pause.Pressed || pause.Held);
        Frame(Control.Escape);
        Assert.False(pause.Pressed || pause.Held);
        Frame();
        Assert.False(pause.Released);
        Frame(Control.Escape);
        Assert.True(pause.Pressed);
    }

    [Fact]
    public void Shared_key_means_what_belongs_to_the_first_open_place()
    {
        var (isPanelOpen, hasGun) = (false, true);
        // Places are asked in the order they were made, so the gun comes before the street for the
        // shoulder button they share. Their conditions are asked again on use: opening the panel
        // below silences the map without another frame.
        var atGun = _hub.Place(() => hasGun && !isPanelOpen);
        var inStreet = _hub.Place(() => !isPanelOpen);
        var (fire, collect, map) = (atGun.Action("fire", Control.PadRightShoulder), inStreet.Action("collect", Control.T, Control.PadRightShoulder), inStreet.Action("map", Control.M));
        Frame(Control.PadRightShoulder);
        Assert.True(fire.Pressed && !collect.Pressed);
        // The gun is gone while the key is still down: that is no press for the next one.
        hasGun = false;
        Frame(Control.PadRightShoulder);
        Assert.False(fire.Held || collect.Pressed);
        Frame();
        Frame(Control.PadRightShoulder, Control.M);
        // Take answers true and spends the press in one go, so a second caller gets nothing.
        Assert.True(collect.Take() && !collect.Take() && map.Pressed);
        isPanelOpen = true;
        Assert.False(map.Pressed || map.Held);
        // WentDown tells of the key itself, whether or not its place is open.
        Assert.True(map.WentDown);
        // Nor is it one when the panel closes.
        Frame(Control.M);
        isPanelOpen = false;
        Assert.True(map is { Held: true, Pressed: false });
    }

    [Fact]
    public void Opposite_keys_the_later_one_wins_and_the_first_comes_back()
    {
        var steer = new InputAxis(_hub.Action("left", Control.A), _hub.Action("right", Control.D));
        Frame(Control.A);
        Assert.Equal(-1, steer.Value);
        // The second identical frame shows that the later key keeps winning when neither of them
        // is new any more.
        Frame(Control.A, Control.D);
        Frame(Control.A, Control.D);
        Assert.Equal(1, steer.Value);
        Frame(Control.A);
        Assert.Equal(-1, steer.Value);
    }

    [Fact]
    public void Stick_is_never_longer_than_one()
    {
        var move = new InputStick(
            new(_hub.Action("left", Control.A), _hub.Action("right", Control.D)),
            new(_hub.Action("back", Control.S), _hub.Action("forward", Control.W)));
        // Two full axes would give (1, 1), 1.41 long. Brought back to length 1, each part is about
        // 0.707, hence the bound of 0.7.
        Frame(Control.W, Control.D);
        Assert.Equal(1, move.Value.Length(), 4);
        Assert.True(move.Value is { X: > 0.7f, Y: > 0.7f });
    }

    [Fact]
    public void Last_device_follows_the_hands()
    {
        var changes = new List<Device>();
        _hub.DeviceChanged += changes.Add;
        Frame(Control.PadSouth);
        Frame(Control.MouseLeft);
        // A mouse click with a free pointer asks for screen controls; capturing the mouse
        // withdraws that at once, with no frame between.
        Assert.True(_hub.WantsScreenControls);
        _hub.MouseCaptured = true;
        Assert.False(_hub.WantsScreenControls);
        Frame(Control.W);
        Assert.Equal([Device.Gamepad, Device.Mouse, Device.Keyboard], changes);
    }

    /// <summary>
    /// At 1/17 s the half second takes 8.5 frames, so the last frame must add just the part that is
    /// left, not a whole frame's worth.
    /// </summary>
    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(1 / 17f)]
    public void Scripted_look_adds_up_exactly_at_any_frame_rate(float frame)
    {
        var script = new ScriptedInput();
        var hub = new InputHub(script);
        script.Look(new Vector2(300, -40), 0.5f);
        var turned = Vector2.Zero;
        // The count keeps a script that does not finish from hanging the test.
        for (var i = 0; script.Busy && i < 100; i++)
        {
            hub.Update(frame);
            turned += hub.Look;
        }
        Assert.Equal(300, turned.X, 2);
        Assert.Equal(-40, turned.Y, 2);
    }

    /// <summary>
    /// Case does not matter and a bare "shift" means the left one. A word that is not understood
    /// gives false together with None, as "12" does although single digits are known.
    /// </summary>
    [Theory]
    [InlineData("w", Control.W)]
    [InlineData("ESC", Control.Escape)]
    [InlineData("3", Control.Digit3)]
    [InlineData("padsouth", Control.PadSouth)]
    [InlineData("shift", Control.LeftShift)]
    [InlineData("12", Control.None)]
    [InlineData("banana", Control.None)]
    public void Control_names_are_understood(string word, Control expected)
    {
        Assert.Equal(expected != Control.None, Controls.TryParse(word, out var control));
        Assert.Equal(expected, control);
    }
}
