/*
 * Fades one black cover over the canvas by moving its alpha, and raises signals at the start and
 * end of the ordinary fades. The public methods all lead to Move, which keeps a single tween
 * running and a single callback owed. SetAlpha alone changes the cover, so visibility and input
 * blocking follow the darkness.
 */
using Engine.UI;

namespace Game.Foundation;

/// <summary>Darkens the whole screen and clears it again. "In" means to black.</summary>
public sealed class FadeManager : SingletonComponent<FadeManager>
{
    private readonly Cover _overlay = new(Theme.Colour("black"));
    private Tween? _running;
    private Action? _owed;

    public static Signal OnFadeInStart { get; set; } = new();
    public static Signal OnFullyFadedIn { get; set; } = new();
    public static Signal OnFadeOutStart { get; set; } = new();
    public static Signal OnFullyFadedOut { get; set; } = new();

    public float fadeinDuration { get; init; } = 0.4f;
    public float fadeoutDuration { get; init; } = 0.5f;

    protected override bool Persistent => true;

    public void FadeIn(Action? onFadeInCallBack = null, float delay = 0)
    {
        SetAlpha(0);
        Darken(onFadeInCallBack, delay);
    }

    public void FadeOut(Action? onFadeOutCallBack = null, float delay = 0)
    {
        // Black from the start, so the screen stays dark through the delay as well.
        SetAlpha(1);
        OnFadeOutStart.Invoke();
        Move(0, fadeoutDuration, delay, Eases.OutQuad, () =>
        {
            OnFullyFadedOut.Invoke();
            onFadeOutCallBack?.Invoke();
        });
    }

    /// <summary>Darkens from wherever the overlay is, and clears again.</summary>
    public void FadeInAndOut(Action? onFadeInCallBack = null, Action? onFadeOutCallBack = null, float fadeoutDelay = 0) =>
        Darken(() =>
        {
            onFadeInCallBack?.Invoke();
            FadeOut(onFadeOutCallBack, fadeoutDelay);
        }, 0);

    /// <summary>
    /// Starts from the present alpha and raises none of the four signals; only the two callbacks
    /// tell of its progress.
    /// </summary>
    public void QuickFlash(Action? onFadeIn, Action? onFadeOut, float fadeInTime, float fadeOutTime, Ease? easeType = null)
    {
        var ease = easeType ?? Eases.OutQuad;
        Move(1, fadeInTime, 0, ease, () =>
        {
            onFadeIn?.Invoke();
            Move(0, fadeOutTime, 0, ease, onFadeOut);
        });
    }

    /// <summary>Clears a screen that was left dark, as after a scene change behind the loading screen.</summary>
    public void Clear()
    {
        if (_overlay.Alpha > 0) FadeOut();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _overlay.Name = "fade";
        SetAlpha(0);
        GameWindow.Canvas.Overlay.Add(_overlay);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _overlay.Destroy();
    }

    private void Darken(Action? then, float delay)
    {
        OnFadeInStart.Invoke();
        Move(1, fadeinDuration, delay, Eases.OutQuad, () =>
        {
            // The signal goes out before the caller's callback. Both belong to the owed call, so
            // they also come when another fade cuts this one short.
            OnFullyFadedIn.Invoke();
            then?.Invoke();
        });
    }

    private void Move(float alpha, float seconds, float delay, Ease ease, Action? then)
    {
        // Scene changes hang on these calls: a fade that is cut short by another still owes its own.
        var owed = _owed;
        _running?.Kill();
        // Registered before the older call is paid below, because that call may start a fade
        // itself and must find this one in place.
        _owed = then;
        var from = _overlay.Alpha;
        // Runs in real time, so a fade does not depend on the speed of the game's clock.
        _running = Tween.To(from, alpha, seconds, SetAlpha).With(ease).After(delay).InRealTime().Then(() =>
        {
            var call = _owed;
            // Cleared before the call: a callback that starts the next fade, as in FadeInAndOut,
            // would otherwise be found still owed and run again.
            _owed = null;
            call?.Invoke();
        });
        // If FadeOut interrupts FadeIn(A), A runs here at once, before the screen has become fully
        // black by that fade.
        owed?.Invoke();
    }

    private void SetAlpha(float alpha)
    {
        _overlay.Alpha = alpha;
        _overlay.Visible = alpha > 0;
        // Input is blocked only while the cover is more than half dark; at exactly 0.5 it still
        // passes.
        _overlay.BlocksInput = alpha > 0.5f;
    }
}
