using Engine;
using Engine.UI;
using Game.Foundation;
using Game.World;

namespace Game.Progression;

/// <summary>Shows the hero's strength while some of it is missing.</summary>
public sealed class EnergyBar : Component
{
    private const float LowShare = 0.25f;

    private readonly ProgressBar _bar = new ProgressBar(1, Theme.Gold, "energy").Sized(180, 26);
    private readonly Widget _place;

    public EnergyBar() => _place = new Widget { Padding = new(18, 0, 0, 0), Visible = false, Alpha = 0 }.With(_bar);

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Energy bar").Add(new EnergyBar());

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Status].Add(_place);
    protected override void OnDestroyed() => _place.Destroy();

    protected override void OnFrame()
    {
        var share = EnergyBarSystem.CurrentEnergy / EnergyBarSystem.MaximumEnergy;
        _bar.Value = share;
        _bar.Colour = share < LowShare ? Theme.Danger : Theme.Gold;
        _place.Alpha = Math.Clamp(_place.Alpha + (share < 1 ? 4 : -1.5f) * Clock.RealFrameTime, 0, 1);
        if (_place.Visible != _place.Alpha > 0) _place.Visible = _place.Alpha > 0;
    }
}
