/*
 * Subscribes to a canvas's sounds and plays the clip for each kind through the main mixer; a kind
 * without an arm of its own falls through to the click.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;

namespace Game.Foundation;

/// <summary>Makes every press on a screen heard.</summary>
public static class ScreenSounds
{
    public static void PlayFor(Canvas canvas) => canvas.Sounded += static sound => Mixer.Main.PlayOnce(sound switch
    {
        UiSound.Toggle => Sounds.Toggle,
        UiSound.Open => Sounds.PanelOpen,
        UiSound.Close => Sounds.PanelClose,
        UiSound.Denied => Sounds.Refused,
        UiSound.Tick => Sounds.Slider,
        UiSound.Focus => Sounds.Hover,
        UiSound.Message => Sounds.Toast,
        _ => Sounds.Click,
    });
}
