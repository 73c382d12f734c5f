/*
 * Shows the countdown numbers, the go banner and a hint on how to drift, all driven by signals
 * from the intro, the car animator and the outro. Each number fades by itself, the banner drops in
 * and out, and the hint follows once the banner is gone. The hint is for a player who has not yet
 * finished a slide; it goes after the second slide or when the outro starts.
 */
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;

namespace Game.Racing;

/// <summary>Three, two, one, and a banner that drops through the picture. After it a line for those who have never drifted.</summary>
public sealed class DriftMinigameStartIndication : Component
{
    /// <summary>
    /// Above and Below are vertical shifts from the banner's resting place, with negative values
    /// higher up.
    /// </summary>
    private const float Above = -420, Below = 520, Seconds = 0.5f, Stays = 0.35f;

    private readonly Label _count = new("", TextStyle.Huge with { Size = 170, OutlineWidth = 9, Drop = 6 }) { Align = TextAlign.Centre, PassesInput = true, Visible = false };
    private readonly Label _banner = new(DriftTexts.Go, TextStyle.Huge with { Size = 120, OutlineWidth = 9, Drop = 6, Colour = Theme.Gold }) { Align = TextAlign.Centre, PassesInput = true, Visible = false };
    private readonly Row _howTo = new(10) { new KeyHint(PlayerActions.Handbrake, 38) { OnScreen = "handbrake" }, new Label(DriftTexts.HowTo, TextStyle.Hud with { Size = 23 }) };
    private readonly Hanging _howToPlace;
    /// <summary>
    /// Finished slides over all runs; it is not reset, so one slide in the first run keeps the hint
    /// away from the next.
    /// </summary>
    private int _drifts;

    public DriftMinigameStartIndication() => _howToPlace = new(_howTo, highest: 156);

    protected override void OnActivated()
    {
        _howTo.Visible = false;
        GameWindow.Canvas.Hud.Add(_count.At(Anchor.Centre, 0, -90));
        GameWindow.Canvas.Hud.Add(_banner.At(Anchor.Centre, 0, -90));
        GameWindow.Canvas.Hud.Add(_howTo.At(Anchor.Top));
        DriftMinigameIntroCutsceneController.OnCountdown += Count;
        DriftMinigameIntroCutsceneController.OnCutsceneEnd += Drop;
        DriftMinigameCarModelAnimatorController.OnEndDrifting += Learn;
        DriftMinigameOutroCutsceneController.OnCutsceneStart += Forget;
    }

    protected override void OnDeactivated()
    {
        // The widgets hang on the shared canvas and not on this component, so they have to be
        // taken off by hand.
        foreach (var widget in (Widget[])[_count, _banner, _howTo]) widget.Remove();
    }

    protected override void OnFrame() => _howToPlace.Follow();

    private void Count(int left)
    {
        _count.Text = left.ToString();
        _count.Visible = true;
        // Lasts 0.7 seconds, just under the 0.75 between numbers, so this one is hidden before the
        // next is shown. The squared share keeps it readable for longer: halfway through, alpha is
        // still 0.75.
        Tween.Progress(0.7f, share => (_count.Scale, _count.Alpha) = (1 + share * 0.7f, 1 - share * share)).For(_count).Then(() => _count.Visible = false);
        Mixer.Main.PlayOnce(Sounds.Countdown, 0.8f);
    }

    private void Drop()
    {
        Mixer.Main.PlayOnce(Sounds.Go, 0.9f);
        _banner.Visible = true;
        Tween.To(Above, 0, Seconds, y => _banner.Shift = new(0, y)).With(Eases.OutSine).For(_banner)
            .Then(() => Tween.To(0, Below, Seconds, y => _banner.Shift = new(0, y)).With(Eases.InSine).After(Stays).For(_banner).Then(() => _banner.Visible = false));
        // Waits 1.35 seconds: 0.5 for the drop in, 0.35 at rest and 0.5 for the drop out.
        if (_drifts == 0) After(2 * Seconds + Stays, Teach);
    }

    private void Teach()
    {
        // The run may have ended during the wait.
        if (Get<DriftMinigameManager>()!.IsDriving) _howTo.FadeIn();
    }

    /// <summary>Once may be chance.</summary>
    private void Learn(float seconds)
    {
        if (++_drifts == 2) Forget();
    }

    private void Forget()
    {
        if (_howTo.Visible) _howTo.FadeOut();
    }
}
