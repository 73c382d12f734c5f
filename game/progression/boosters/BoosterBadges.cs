/*
 * Puts a row of badges on the display and builds it anew whenever a booster starts or expires.
 * Between those signals each badge reads its own time left from BoostersHandler on every frame, so
 * the row needs no rebuilding for the countdown.
 */
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.World;

namespace Game.Progression;

/// <summary>Shows which gains are doubled, and for how long.</summary>
public sealed class BoosterBadges : Component
{
    private readonly Row _place = new(16) { PassesInput = true };

    /// <summary>A new badge for each kind that is doubled now.</summary>
    public static IEnumerable<Widget> Running => Enum.GetValues<BoosterKind>().Where(BoostersHandler.IsOn).Select(static kind => new BoosterBadge(kind));

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Boosters on the display").Add<BoosterBadges>();

    protected override void OnFirstFrame()
    {
        GameHud.Instance?[HudPlace.Gains].Add(_place);
        // A booster that began before this scene sends no new start signal, so the row has to be
        // filled once by hand.
        Refresh(default);
    }

    protected override void OnActivated()
    {
        BoostersHandler.OnStart += Refresh;
        BoostersHandler.OnExpired += Refresh;
    }

    /// <summary>
    /// The row hangs in the display and not under this component, so it is removed explicitly.
    /// </summary>
    protected override void OnDestroyed() => _place.Destroy();

    /// <summary>
    /// The kind is ignored because all badges are rebuilt; that is why the first call can pass
    /// default.
    /// </summary>
    private void Refresh(BoosterKind _)
    {
        _place.Clear();
        foreach (var badge in Running) _place.Add(badge);
        _place.Visible = _place.Children.Count > 0;
    }

    private sealed class BoosterBadge : Widget
    {
        private readonly BoosterKind _kind;
        private readonly ProgressRing _ring;

        public BoosterBadge(BoosterKind kind)
        {
            _kind = kind;
            _ring = new ProgressRing(50, kind == BoosterKind.Coins ? "coin" : "xp") { Colour = kind == BoosterKind.Coins ? Theme.Gold : Theme.Xp };
            var left = new Countdown(() => BoostersHandler.SecondsLeft(kind), TextStyle.Hud with { Size = 17, OutlineWidth = 2 });
            Add(new Row(8) { _ring, new Column(-4) { Across = Across.Start }.With(new Label(RewardTexts.Doubled, TextStyle.Hud with { Size = 22 }), left) });
            Follow();
        }

        protected override void OnFrame(float seconds) => Follow();

        private void Follow()
        {
            // One hour left of a two-hour booster gives 3600 / 7200 = 0.5. A timer that was never
            // started has length 0, and the Max keeps that from dividing by zero.
            _ring.Value = BoostersHandler.SecondsLeft(_kind) / MathF.Max(1, BoostersHandler.TimerOf(_kind).endTimeSpan);
            Visible = BoostersHandler.IsOn(_kind);
        }
    }
}
