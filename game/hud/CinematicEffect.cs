/*
 * Slides two black bars in and hides the game's display while at least one director holds the
 * effect. Enabling and disabling only change the holds; their Changed event calls Show, which
 * starts a tween that feeds MoveBars. How far the bars are in, from 0 to 1, is kept in _shown
 * between tweens.
 */
using Engine.UI;

namespace Game.Hud;

/// <summary>The look of a film: black bars above and below, and no display, for as long as a scene is directed.</summary>
public sealed class CinematicEffect : SceneSingleton<CinematicEffect>
{
    private const float BarHeight = 74, BarTime = 0.45f;

    private readonly Holds _directors = new();
    private readonly Widget _bars = new Widget { Name = "letterbox", PassesInput = true, Visible = false }.Filling();
    private Tween? _move;
    private float _shown;

    public void EnableCinematic(object director) => _directors.Take(director);
    public void DisableCinematic(object director) => _directors.Release(director);

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var edge in (ReadOnlySpan<Anchor>)[Anchor.TopStart, Anchor.BottomStart])
            _bars.Add(new Cover(Theme.Colour("black")).Filling(height: false).Sized(height: BarHeight).At(edge));
        GameWindow.Canvas.Hud.Add(_bars);
        _directors.Changed += Show;
    }

    protected override void OnFrame() => _ = _directors.Any; // lets go of directors that are gone

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _directors.Changed -= Show;
        // Hidden is static and outlives this object, so the hold is given back here.
        GameHud.Hidden.Release(this);
        _bars.Destroy();
    }

    private void Show(bool cinematic)
    {
        GameHud.Hidden.Set(this, cinematic);
        _bars.Visible = true;
        _bars.ToFront();
        _move?.Kill();
        // Starts from where the bars stand, so a change of mind at 0.4 turns back without a jump.
        // They stay visible until they have slid out.
        _move = Tween.To(_shown, cinematic ? 1 : 0, BarTime, MoveBars).With(Eases.InOutSine).InRealTime().For(_bars).Then(() => _bars.Visible = cinematic);
    }

    private void MoveBars(float shown)
    {
        _shown = shown;
        // Top bar first, as OnCreated added them. At 0 both lie a full 74 outside; at 0.5 the
        // shifts are -37 and 37.
        _bars.Children[0].Shift = new(0, (shown - 1) * BarHeight);
        _bars.Children[1].Shift = new(0, (1 - shown) * BarHeight);
    }
}
