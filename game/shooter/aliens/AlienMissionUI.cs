/*
 * Shows the hunt on the HUD: a green tint, a counter at the top and a hint while the hunter is
 * dizzy. The mission's start and end signals call ShowUI and HideUI, while the spawning and defeat
 * signals feed two counts of its own. HideUI sets both back to zero, so the next hunt counts from
 * the beginning.
 */
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Missions;

namespace Game.Shooter;

/// <summary>How many there are and how many are left, under a sky that has turned green.</summary>
public sealed class AlienMissionUI : Component
{
    private const float GreenOverlayAlpha = 0.32f, TintTime = 1;

    /// <summary>
    /// Stays in the HUD between hunts with an alpha of zero, so it must let input through.
    /// </summary>
    private readonly Cover _greenOverlay = new(Theme.Colour("alien")) { Alpha = 0, PassesInput = true };
    private readonly Label _aliensCounterText = new("", TextStyle.Huge with { Size = 28 });
    private readonly Row _holder;
    private readonly Row _hint;
    private readonly Label _hintText = new("", TextStyle.Hud with { Size = 24 });
    private int _currentMissionAliensCount, _currentDefeatedAliensCount;
    private bool _isShown;

    public AlienMissionUI()
    {
        _holder = new Row(8) { new Icon("alien", 44), _aliensCounterText };
        _hint = new Row(10) { new KeyHint(PlayerActions.PaintGun, 40) { OnScreen = "target" }, _hintText };
        _holder.PassesInput = _hint.PassesInput = true;
        _hint.At(Anchor.Bottom, 0, -110);
    }

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(_greenOverlay);
        // Sent behind the rest of the HUD, or it would tint the counter and the hint as well.
        _greenOverlay.ToBack();
        MissionsSharedEvents.OnAlienMissionStarted += ShowUI;
        MissionsSharedEvents.OnAlienMissionEnded += HideUI;
        MissionState_Alien_SpawningAliens.OnAliensSpawend += RegisterAliensCount;
        Alien.OnAlienDefeated += UpdateText;
    }

    protected override void OnDeactivated()
    {
        _greenOverlay.Remove();
        HideUI();
    }

    protected override void OnFrame()
    {
        if (!_isShown || TPSAlienPlayerController.Instance is not { } hunter) return;
        _hint.Visible = hunter.CurrentState == hunter.Dizzy && GameWindow.Canvas.TopScreen is null;
    }

    private void RegisterAliensCount(int count) => _currentMissionAliensCount = count;

    private void ShowUI()
    {
        // The counts are left alone here, because the number of aliens may have been announced
        // already.
        _isShown = true;
        _aliensCounterText.Text = AlienHunt.HuntAliens;
        _hintText.Text = AlienHunt.ShakeItOff;
        GameHud.Instance?[HudPlace.Top].Add(_holder);
        GameWindow.Canvas.Hud.Add(_hint);
        _greenOverlay.FadeTo(GreenOverlayAlpha, TintTime);
    }

    private void UpdateText(Alien alien)
    {
        _currentDefeatedAliensCount++;
        // Replaces the opening call to hunt from the first defeat on, with 1 and 7 for the first
        // of seven.
        _aliensCounterText.Text = AlienHunt.Count.With(_currentDefeatedAliensCount, _currentMissionAliensCount);
        _holder.Punch(0.25f);
    }

    private void HideUI()
    {
        _isShown = false;
        _holder.Remove();
        _hint.Remove();
        (_currentMissionAliensCount, _currentDefeatedAliensCount) = (0, 0);
        _greenOverlay.FadeTo(0, TintTime);
    }
}
