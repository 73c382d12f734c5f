/*
 * Draws what the player needs to aim: a crosshair, a ring for reloading, the ammunition and a hint
 * for the trigger. The widgets are made once, and put on the HUD and taken off it as the component
 * is switched on and off. OnFrame reads the player and the gun and decides what can be seen, while
 * shots and hits arrive as events and set the nested Crosshair moving. That widget keeps its own
 * spread and mark, which fade through Settle and are drawn by Paint.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;

namespace Game.Shooter;

/// <summary>Crosshair, hit marks and what is left in the gun, while its player has one in his hands.</summary>
public sealed class TPSCrosshairController : Component
{
    private const float HitmarkTime = 0.14f, DownmarkTime = 0.35f;

    private readonly Crosshair _sight = new();
    private readonly ProgressRing _refill = new(72) { Value = 0, IsOpen = true };
    private readonly Label _ammo = new("", TextStyle.Huge with { Size = 44 });
    private readonly Row _magazine;
    private readonly Row _hint = new(10) { new KeyHint(PlayerActions.PaintGun, 40), new Label(HintTexts.Fire, TextStyle.Hud) };
    private bool _hasFired;

    public TPSCrosshairController()
    {
        _sight.At(Anchor.Centre);
        _refill.At(Anchor.Centre);
        _refill.PassesInput = true;
        // Put together here and not at the field, since a field initializer cannot use another
        // field such as _ammo.
        _magazine = new Row(10) { new Icon("paintball", 46), _ammo };
        _magazine.PassesInput = _hint.PassesInput = true;
    }

    public required TPSCharacter Player { get; init; }
    public required TPSShootingController Gun { get; init; }

    /// <summary>Those who are down get a larger mark, and a louder sound.</summary>
    private void Hit(bool isDown)
    {
        _sight.Mark(isDown ? DownmarkTime : HitmarkTime, isDown ? Theme.Gold : Color.White);
        Mixer.Main.PlayOnce(Sounds.HitMark, isDown ? 0.8f : 0.4f, isDown ? 1 : 1.5f);
    }

    protected override void OnActivated()
    {
        Player.OnTargetHit += Hit;
        TPSShootingController.OnFire += Kick;
        GameWindow.Canvas.Hud.Add(_sight);
        GameWindow.Canvas.Hud.Add(_refill);
        GameHud.Instance?[HudPlace.Prompt].Add(_hint);
        GameHud.Instance?[HudPlace.Vehicle].Add(_magazine);
    }

    protected override void OnDeactivated()
    {
        Player.OnTargetHit -= Hit;
        _hint.Remove();
        _sight.Remove();
        _refill.Remove();
        _magazine.Remove();
    }

    protected override void OnFrame()
    {
        // While CanShoot is false or a screen lies on top, everything is hidden, though it stays
        // on the HUD.
        var isReady = Player.CanShoot && GameWindow.Canvas.TopScreen is null;
        _sight.Visible = _magazine.Visible = isReady;
        // A finger has the trigger itself before it.
        _hint.Visible = isReady && !_hasFired && !GameWindow.Input.WantsScreenControls;
        _refill.Visible = isReady && Gun.Reloading;
        _refill.Value = Gun.ReloadProgress;
        // During a reload the number would tell him nothing, and the ring shows how far it has
        // got.
        _ammo.Text = Gun.Reloading ? "…" : Gun.CurrentAmmo.ToString();
        // Runs even while the crosshair is hidden, so an old mark does not wait there until it is
        // shown again.
        _sight.Settle(Clock.FrameTime);
    }

    private void Kick()
    {
        // The hint has done its work after the first shot, and stays away for as long as this
        // component lives.
        _hasFired = true;
        _sight.Kick();
    }

    /// <summary>Four lines round a dot. They jump apart with each shot.</summary>
    private sealed class Crosshair : Widget
    {
        private const float Gap = 9, Length = 11, Thickness = 3.5f, Jump = 16, MarkFrom = 7, MarkTo = 19;

        private readonly List<Vector2> _line = [default, default];
        private float _spread, _marked, _markTime = 1;
        private Color _markColour;

        public Crosshair()
        {
            (Width, Height) = (80, 80);
            PassesInput = true;
        }

        public void Kick() => _spread = 1;
        public void Mark(float seconds, Color colour) => (_marked, _markTime, _markColour) = (seconds, seconds, colour);

        public void Settle(float time)
        {
            // Fades at the same pace at any frame rate. After 0.1 seconds a quarter is left, so
            // the gap has gone from 25 to about 13.
            _spread *= MathF.Exp(-14 * time);
            _marked = MathF.Max(0, _marked - time);
        }

        protected override void Paint(Painter painter)
        {
            for (var i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
                var way = new Vector2(cos, sin);
                var gap = Gap + _spread * Jump;
                Draw(painter, way * gap, way * (gap + Length), Color.White);
                // The crosshair's own lines are drawn in any case; only the four slanting strokes
                // of the mark depend on a recent hit.
                if (_marked <= 0) continue;
                // The same direction turned by 45 degrees: (1, 0) becomes (0.71, 0.71). The root
                // of a half brings it back to length 1.
                var aslant = new Vector2(cos - sin, sin + cos) * MathF.Sqrt(0.5f);
                // Grows from 1 to 1.5 while the mark runs out, so its strokes move outwards from
                // 7–19 to 10.5–28.5. A division by zero cannot happen, since Paint gets here only
                // with time left on the mark.
                var grown = 1.5f - 0.5f * _marked / _markTime;
                Draw(painter, aslant * MarkFrom * grown, aslant * MarkTo * grown, _markColour);
            }
        }

        private void Draw(Painter painter, Vector2 from, Vector2 to, Color colour)
        {
            // Here way is half of the 3 by which the dark line is thicker, so the rim is as wide
            // at the ends as along the sides. From and to must differ, or there is no direction to
            // normalize.
            var (middle, way) = (Size / 2, Vector2.Normalize(to - from) * 1.5f);
            (_line[0], _line[1]) = (middle + from - way, middle + to + way);
            // The dark line goes first and the coloured one over it, which leaves a rim that shows
            // up against a bright background.
            painter.Line(_line, Thickness + 3, Theme.Ink.Fade(0.55f));
            (_line[0], _line[1]) = (middle + from, middle + to);
            painter.Line(_line, Thickness, colour);
        }
    }
}
