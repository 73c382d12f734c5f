/*
 * Checks that losing the gamepad pauses the game only if it was the device last used. Dispose
 * names the keyboard again, because GameWindow.Input is shared.
 */
using Engine.Input;
using Game;
using Game.Menus;

namespace Tests.Game.Foundation;

public sealed class PauseTests : GameTest
{
    public override void Dispose()
    {
        GameWindow.Input.Notice(Device.Keyboard);
        base.Dispose();
    }

    [Theory]
    [InlineData(Device.Gamepad, true)]
    [InlineData(Device.Keyboard, false)]
    public void A_gamepad_pulled_out_stops_the_game_of_whoever_plays_with_it(Device device, bool stops)
    {
        var handler = new SceneObject("Pause").Add(new PausePanelHandler());
        Frames(2);
        GameWindow.Input.Notice(device);
        GameWindow.Input.LoseGamepad();
        Assert.Equal((stops, stops ? 0 : 1), (handler.isPaused, Clock.TimeScale));
        // Also called where nothing was paused, and time must run at 1 afterwards all the same.
        handler.Unpause();
        Frames(2);
        Assert.Equal(1, Clock.TimeScale);
    }
}
