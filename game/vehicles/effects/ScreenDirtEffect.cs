/*
 * Watches the player's car each frame and throws sand over the HUD when it lands from a jump or
 * slides fast on loose ground. OnFrame decides when; ToggleDirtEffect builds the fades as one
 * sequence, and _running tells whether that is still going. The overlays hang on the shared canvas
 * and not on this component, so OnDestroyed has to remove them.
 */
using Engine.UI;

namespace Game.Vehicles;

/// <summary>Sand that flies at the player's eye when his car comes down in it or slides through it; it falls off again by itself.</summary>
public sealed class ScreenDirtEffect : Component
{
    private const float SplashTime = 0.12f, SingleOverlayDuration = 1.1f;
    private const float Jump = 0.35f, FastSlide = 70, Pause = 8;
    private const float Thickness = 0.85f;

    private readonly Widget[] _overlays =
    [
        new Widget { Grain("dirt_1", 420).At(Anchor.BottomStart, -70, 40), Grain("dirt_2", 230).At(Anchor.End, 20, -60) }.Filling(),
        new Widget { Grain("dirt_2", 360).At(Anchor.TopEnd, -190, -130), Grain("dirt_1", 190).At(Anchor.Bottom, 120, 30) }.Filling(),
    ];
    private Tween? _running;
    private float _inAir, _untilNext;

    public static ScreenDirtEffect? Instance { get => field.Alive(); private set; }

    /// <summary>Throws it, or wipes away what is there.</summary>
    public void ToggleDirtEffect(bool state)
    {
        // Nothing to do when it should show and is running, or should go and isn't.
        if (state == _running is { IsDone: false }) return;
        _running?.Kill();
        var sequence = new TweenSequence();
        if (state)
            foreach (var overlay in _overlays) sequence.Add(SplashTime, t => overlay.Alpha = t);
        // Min keeps a wipe from brightening faint sand: at 0.3 it stays so until t passes 0.7.
        foreach (var overlay in _overlays) sequence.Add(SingleOverlayDuration, t => overlay.Alpha = MathF.Min(overlay.Alpha, 1 - t));
        _running = sequence.For(this);
    }

    protected override void OnCreated()
    {
        Instance = this;
        foreach (var overlay in _overlays)
        {
            (overlay.Alpha, overlay.PassesInput) = (0, true);
            GameWindow.Canvas.Hud.Add(overlay);
            overlay.ToBack();
        }
    }

    protected override void OnFrame()
    {
        _untilNext -= Clock.FrameTime;
        if (RaceCarPhysics.PlayerCar is not { } car) return;
        if (car.IsAirborne)
        {
            _inAir += Clock.FrameTime;
            return;
        }
        var (jumped, wheel) = (_inAir > Jump, car.Wheels[2]);
        // A jump counts only in the first frame back on the ground, so its length is read before
        // this.
        _inAir = 0;
        // The slide needs no jump before it, but both need loose ground under wheel 2 and the
        // pause to be over.
        if (_untilNext > 0 || !wheel.IsGrounded || !GroundFeel.IsLoose(wheel.Ground) || !jumped && !(car.driftingNow && car.speed > FastSlide)) return;
        _untilNext = Pause;
        ToggleDirtEffect(true);
    }

    protected override void OnDestroyed()
    {
        foreach (var overlay in _overlays) overlay.Destroy();
    }

    private static Icon Grain(string icon, float size) => new(icon, size) { Plain = true, Tint = Theme.Colour("sand_dark").Fade(Thickness) };
}
