/*
 * Celebrates each level that PlayerExp reports through OnLevelReached, which is raised for silent
 * gains too. Celebrate pours the coins at once and hands the show to Moments as a sequence of
 * waits, so the payment doesn't hang on when the banner gets its turn. OnLateFrame meanwhile
 * carries the confetti along with the hero.
 */
using Engine.Audio;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;

namespace Game.Progression;

/// <summary>A new level is an event: a banner, confetti round the hero, and coins worth a hundred for each level.</summary>
public sealed class LevelUpParty : Component
{
    private const int CoinsPerLevel = 100, Pieces = 10;
    private const float ShownTime = 2.6f, FlashAlpha = 0.4f;

    private ParticleEmitter _confetti = null!;
    private Vector3 _place;

    protected override void OnCreated() => _confetti = Object.Add(new ParticleEmitter(ParticleStyles.Confetti));
    protected override void OnActivated() => PlayerExp.OnLevelReached += Celebrate;

    /// <summary>The confetti goes along with him: a driver would see none of it.</summary>
    protected override void OnLateFrame()
    {
        var place = HeroPlace;
        foreach (ref var piece in _confetti.Particles) piece.Position += place - _place;
        // Kept up to date also while no confetti flies; otherwise the first pieces would be thrown
        // by the whole way he has gone since the last party.
        _place = place;
    }

    private static Vector3 HeroPlace =>
        CameraControllerBase.Instance?.FollowTransform?.DrawnPosition ?? Cameras.View.Position + Cameras.View.Forward * 5;

    private void Celebrate(int level)
    {
        // Level 7 pours 7 * 100 = 700 coins, shown as ten pieces.
        CoinDropPool.Pour(HeroPlace, Pieces, level * CoinsPerLevel);
        Moments.I?.Add(Moment.Level, this, Announce(level));
    }

    private IEnumerable<Wait> Announce(int level)
    {
        _confetti.Emit(60, HeroPlace + Vector3.UnitY, Vector3.UnitY * 4);
        Mixer.Main.PlayOnce(Sounds.LevelUp);
        Mixer.Main.PlayOnce(Sounds.Confetti, 0.7f);
        OverlayFlashScreen.Instance.FadeInAndOut(FlashAlpha, 0.08f, 0.7f);
        var banner = Banner(level);
        foreach (var wait in HudRoom.Announce(banner, ShownTime)) yield return wait;
        banner.Destroy();
    }

    private static Row Banner(int level)
    {
        var star = new Icon("xp", 96);
        // Runs in real time, so slow motion doesn't hold back the star's swing.
        Tween.To(-0.5f, 0, 0.6f, turn => star.Turn = turn).With(Eases.OutBack).InRealTime().For(star);
        return new Row(14)
        {
            new Widget { star.At(Anchor.Centre), new Label($"{level}", TextStyle.Huge with { Size = 42 }).At(Anchor.Centre, 0, 4) },
            new Label(HudTexts.LevelUp, TextStyle.Huge with { Size = 52 }),
        };
    }
}
