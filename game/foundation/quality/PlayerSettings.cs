/*
 * Keeps four settings in the stored preferences as whole numbers, since speeds and volumes are
 * saved as percentages and switches as 0 or 1. Each setter stores the value first and then passes
 * it on to the input, the sound or the window, so a change is felt at once. Apply goes the other
 * way and hands stored values to the input and the window.
 */
using Engine.Platform;
using Engine.Storage;

namespace Game.Foundation;

/// <summary>What belongs to this desk rather than to a saved game.</summary>
public static class PlayerSettings
{
    private const string MouseKey = "MouseSpeed", MusicKey = "MusicVolume", FullScreenKey = "FullScreen", ScreenButtonsKey = "ScreenButtons";
    private const float SlowestMouse = 0.25f, QuickestMouse = 2.5f;

    /// <summary>0 to 1, as on a slider; the usual speed lies at a third.</summary>
    public static float MouseSpeed
    {
        get => Preferences.GetInt(MouseKey, 33) / 100f;
        set
        {
            // Rounded to whole percents, so 0.337 is read back as 0.34, while the input gets the
            // unrounded value until the setting is next applied.
            Preferences.SetInt(MouseKey, (int)MathF.Round(value * 100));
            GameWindow.Input.LookSpeed = LookSpeed(value);
        }
    }

    public static float MusicVolume
    {
        get => Preferences.GetInt(MusicKey, 100) / 100f;
        set
        {
            Preferences.SetInt(MusicKey, (int)MathF.Round(value * 100));
            SoundsManager.Instance.SetMusic(value);
        }
    }

    public static bool FullScreen
    {
        get => Preferences.GetInt(FullScreenKey) != 0;
        set
        {
            Preferences.SetInt(FullScreenKey, value ? 1 : 0);
            ShowFullScreen(value);
        }
    }

    /// <summary>Off, they come by themselves for fingers that the computer knows as fingers.</summary>
    public static bool ScreenButtons
    {
        get => Preferences.GetInt(ScreenButtonsKey) != 0;
        set
        {
            Preferences.SetInt(ScreenButtonsKey, value ? 1 : 0);
            GameWindow.Input.KeepsScreenControls = value;
        }
    }

    public static void Apply()
    {
        GameWindow.Input.KeepsScreenControls = ScreenButtons;
        GameWindow.Input.LookSpeed = LookSpeed(MouseSpeed);
        // Only a stored "on" is acted upon; otherwise the window stays as it is.
        if (FullScreen) ShowFullScreen(true);
    }

    private static void ShowFullScreen(bool full)
    {
        // The window can only be toggled, so it is compared first: asking twice for full screen
        // would otherwise leave it again.
        if (Window.IsOpen && Window.IsFullScreen != full) Window.ToggleFullScreen();
    }

    /// <summary>
    /// Straight line between the two limits: 0 gives 0.25, a third gives 1, and 1 gives 2.5.
    /// </summary>
    private static float LookSpeed(float part) => SlowestMouse + (QuickestMouse - SlowestMouse) * part;
}
