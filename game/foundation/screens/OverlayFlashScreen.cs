/*
 * Fades a white cover on the HUD in and out, and raises a static signal at the start and end of
 * each direction. Both directions go through Move, which holds the one running tween, so a new
 * fade takes over from the old one. FadeInAndOut hands the fade out to the fade in as its last
 * step.
 */
using Engine.UI;

namespace Game.Foundation;

/// <summary>A flash over the picture, under everything that can be read: <c>OverlayFlashScreen.Instance.FadeInAndOut(0.4f, 0.03f, 0.3f);</c></summary>
public sealed class OverlayFlashScreen : SceneSingleton<OverlayFlashScreen>
{
    private readonly Cover _overlay = new(Color.White) { Alpha = 0, PassesInput = true };
    private Tween? _running;

    public static Signal OnFadeInStart { get; set; } = new();
    public static Signal OnFullyFadedIn { get; set; } = new();
    public static Signal OnFadeOutStart { get; set; } = new();
    public static Signal OnFullyFadedOut { get; set; } = new();

    public void FadeIn(float alphaAmount, float time) => FadeIn(alphaAmount, time, null);

    public void FadeOut(float time)
    {
        OnFadeOutStart.Invoke();
        Move(0, time, () => OnFullyFadedOut.Invoke());
    }

    public void FadeInAndOut(float alphaAmount, float fadeinTime, float fadeoutTime) => FadeIn(alphaAmount, fadeinTime, () => FadeOut(fadeoutTime));

    protected override void OnCreated()
    {
        base.OnCreated();
        GameWindow.Canvas.Hud.Add(_overlay);
        _overlay.ToBack();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _overlay.Destroy();
    }

    private void FadeIn(float alphaAmount, float time, Action? then)
    {
        OnFadeInStart.Invoke();
        Move(alphaAmount, time, () =>
        {
            OnFullyFadedIn.Invoke();
            // Runs after the listeners of OnFullyFadedIn, so in FadeInAndOut they are called
            // before OnFadeOutStart.
            then?.Invoke();
        });
    }

    private void Move(float alpha, float time, Action then)
    {
        // The new tween starts at the alpha reached so far: cut off at 0.2, a fade to 0.4 covers
        // only the rest.
        _running?.Kill();
        _running = Tween.To(_overlay.Alpha, alpha, time, a => _overlay.Alpha = a).For(this).Then(then);
    }
}
