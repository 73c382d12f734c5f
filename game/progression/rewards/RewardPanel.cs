/*
 * Shows gifts that are already the player's or are given elsewhere: it draws each reward's picture
 * and text but never calls Claim. Show builds the panel, opens it and plays the sound; the thanks
 * button and the back key both close it and hand on the caller's closed action.
 */
using Engine.Audio;
using Engine.Rendering;
using Engine.UI;
using Game.Content;

namespace Game.Progression;

/// <summary>Hands a reward over with some ceremony: title, rays and gifts grow one after another, then it may be closed.</summary>
public sealed class RewardPanel : Screen
{
    private const float GrowTime = 0.35f, RaysSize = 560, RaysTurn = 0.18f, GiftSize = 190;

    private readonly Icon _rays = new("rays", RaysSize) { Plain = true, Tint = Theme.Gold.Fade(0.4f) };

    private readonly WorldPhoto? _backdrop;

    private RewardPanel(UiText title, IReadOnlyList<Reward> rewards, Action closed, WorldPhoto? backdrop)
    {
        // From here on the panel owns the photo and disposes of it in OnDestroyed, so a caller
        // must not use it again.
        _backdrop = backdrop;
        (Name, Dim, PausesGame) = ("reward", backdrop is null ? 0.78f : 0.4f, true);
        var heading = new Label(title, TextStyle.Huge with { Size = 54 }) { Align = TextAlign.Centre };
        var gifts = new Row(44);
        foreach (var reward in rewards) gifts.Add(Picture(reward));
        var thanks = new Button(HudTexts.Thanks, () => CloseForGood(closed), icon: "check") { Beckons = true }.Sized(260, 76);
        Add(new Widget
        {
            _rays.At(Anchor.Centre, 0, -20), heading.At(Anchor.Top, 0, 76), gifts.At(Anchor.Centre, 0, -6), thanks.At(Anchor.Bottom, 0, -64),
        }.Filling());
        FirstFocus = thanks;
        OnBack = () => CloseForGood(closed);
        // Each part starts 0.6 × 0.35 = 0.21 s after the one before, so neighbours overlap. With
        // one gift the title starts at 0.21 s, the gift at 0.42 s and the button at 0.63 s, full
        // grown at 0.98 s. Real time is used because the panel pauses the game.
        var delay = 0f;
        foreach (var part in (ReadOnlySpan<Widget>)[heading, .. gifts.Children, thanks])
        {
            part.Scale = 0;
            Tween.Call(delay += GrowTime * 0.6f, () => part.ScaleTo(1, GrowTime)).InRealTime().For(part);
        }
    }

    /// <param name="backdrop">Stands behind it instead of the world, and goes with it.</param>
    public static void Show(UiText title, IReadOnlyList<Reward> rewards, Action closed, WorldPhoto? backdrop = null)
    {
        var panel = new RewardPanel(title, rewards, closed, backdrop);
        GameWindow.Canvas.Open(panel);
        Mixer.Main.PlayOnce(Sounds.Achievement);
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        _rays.Turn += seconds * RaysTurn;
    }

    protected override void Paint(Painter painter)
    {
        // Drawn before the base paints, so that the photo lies behind the rest.
        if (_backdrop is not null) painter.Quad(_backdrop.Texture, new(0, 0, 1, 1), Inside, Color.White);
        base.Paint(painter);
    }

    protected override void OnDestroyed() => _backdrop?.Dispose();

    private static Column Picture(Reward reward) => new(8)
    {
        reward.Picture(GiftSize), new Label(reward.Text, TextStyle.Title with { Size = 28 }) { Align = TextAlign.Centre },
    };
}
