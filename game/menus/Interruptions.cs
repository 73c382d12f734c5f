using Engine.Input;

namespace Game.Menus;

/// <summary>The player's hands or eyes are taken from the game: it rests, if he was playing.</summary>
public sealed class Interruptions(Action rest) : Component
{
    protected override void OnActivated()
    {
        GameWindow.Input.GamepadUnplugged += RestWithoutGamepad;
        App.PauseChanged += RestWhileMinimised;
        App.FocusChanged += RestBehindOthers;
    }

    protected override void OnDeactivated() => GameWindow.Input.GamepadUnplugged -= RestWithoutGamepad;

    private void RestWithoutGamepad()
    {
        if (GameWindow.Input.LastDevice == Device.Gamepad) RestIfPlaying();
    }

    private void RestWhileMinimised(bool isMinimised)
    {
        if (isMinimised) RestIfPlaying();
    }

    /// <summary>A small window beside another can still be watched; one that filled the screen is covered.</summary>
    private void RestBehindOthers(bool isInFront)
    {
        if (!isInFront && GameWindow.IsFullScreen) RestIfPlaying();
    }

    private void RestIfPlaying()
    {
        if (GameWindow.Canvas.TopScreen is null) rest();
    }
}
