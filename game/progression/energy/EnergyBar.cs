/*
 * Draws the hero's energy in the HUD and offers the energy menu when it is spent. The constructor
 * builds the widgets, the first frame hangs them in the HUD and adds an entry to the pause menu,
 * and each frame then refreshes them from EnergyBarSystem. Keys are read in the late frame.
 */
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>The hero's strength in percent, with a button for new strength that works when none is left.</summary>
public sealed class EnergyBar : Component
{
    private const float LowShare = 0.25f, PulseSpeed = 5;

    private readonly ProgressBar _bar = new ProgressBar(1, Theme.Gold, "energy").Sized(180, 28);
    private readonly IconButton _refill = new IconButton("plus", EnergyMenu.Open) { Colour = Theme.Accent, ReachedByKeys = false, Padding = new(8, 8, 8, 13) }.Sized(38, 43);
    private readonly Row _offer;
    private readonly Widget _place;
    /// <summary>
    /// No percentage is -1, so the first frame writes the text.
    /// </summary>
    private int _shown = -1;

    public EnergyBar()
    {
        _offer = new Row(6) { _refill, new KeyHint(PlayerActions.Refresh, 30) };
        _place = new Widget { Padding = new(18, 0, 0, 0), Visible = false }.With(new Row(8) { _bar, _offer });
    }

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Energy bar").Add(new EnergyBar());

    protected override void OnFirstFrame()
    {
        GameHud.Instance?[HudPlace.Status].Add(_place);
        PausePanelHandler.Instance?.Menu.Add("energy", EnergyTexts.NewStrength, Theme.Gold, EnergyMenu.Open, static () => EnergyMenu.IsNeeded);
    }

    /// <summary>
    /// The widgets hang in the HUD, so they are taken away here by hand.
    /// </summary>
    protected override void OnDestroyed() => _place.Destroy();

    protected override void OnFrame()
    {
        if (_place.Visible != EnergyDay.IsActive) _place.Visible = EnergyDay.IsActive;
        var share = EnergyBarSystem.CurrentEnergy / EnergyBarSystem.MaximumEnergy;
        _bar.Value = share;
        _bar.Colour = share < LowShare ? Theme.Danger : Theme.Gold;
        _bar.Alpha = share > 0 ? 1 : 0.75f + 0.25f * MathF.Sin(Clock.RealPhase * PulseSpeed);
        // A driver in haste hears of it only when it runs out.
        _place.Alpha = share < LowShare ? 1 : 1 - GameHud.Haste;
        var isSpent = EnergyMenu.IsNeeded;
        if (_offer.Visible != isSpent) _offer.Visible = isSpent;
        // Rounded up, so 0% appears only when nothing is left: 1 of 900 still shows 1%.
        var percent = (int)MathF.Ceiling(share * 100);
        if (percent == _shown) return;
        _shown = percent;
        _bar.Text = $"{percent}%";
    }

    /// <summary>Who wants to get into a car learns why he can't, unless the key had another meaning.</summary>
    protected override void OnLateFrame()
    {
        if (!EnergyMenu.IsNeeded || GameHud.Hidden.Any || EnterExitPlayer.instance is not { inVehicle: null } hero) return;
        // Interact is taken only when he has a targetVehicle; the order of the test leaves the key
        // to others when there is none.
        if (PlayerActions.Refresh.Take() || hero.targetVehicle is not null && PlayerActions.Interact.Take()) EnergyMenu.Open();
    }
}
