using Engine;
using Game.Avatar;
using Game.Services;

namespace Game.Progression;

/// <summary>Sprints cost the hero strength; a moment's rest brings it back, also when there is none left.</summary>
public sealed class Exertion : Component
{
    private const float DashCost = 75;
    private const float RestBefore = 2.5f, RestPerSecond = 45;
    /// <summary>Whoever overdid it sits it out for so long.</summary>
    private const float ExhaustedFor = 8;
    /// <summary>What he gets up with, so that his next sprint does not exhaust him at once.</summary>
    private const float SecondWind = 240;

    private float _untilRest;

    public required PlayerController Player { get; init; }

    protected override void OnActivated()
    {
        Player.OnPlayerStateChanged += Tire;
        EnergyBarSystem.OnEnergyEmpty += SitOut;
    }

    protected override void OnDeactivated()
    {
        Player.OnPlayerStateChanged -= Tire;
        EnergyBarSystem.OnEnergyEmpty -= SitOut;
    }

    protected override void OnFrame()
    {
        if (EnergyBarSystem.CurrentEnergy >= EnergyBarSystem.MaximumEnergy) return;
        _untilRest -= Clock.FrameTime;
        if (_untilRest <= 0) EnergyBarSystem.Change(EnergyBarSystem.CurrentEnergy <= 0 ? SecondWind : RestPerSecond * Clock.FrameTime);
    }

    private void Tire(PlayerStateBase? from, PlayerStateBase to)
    {
        if (to != Player.States.Dash || !FeaturesManager.Instance.IsActive("io.korvane.energySystem")) return;
        if (EnergyBarSystem.CurrentEnergy <= 0) return;
        _untilRest = MathF.Max(_untilRest, RestBefore);
        EnergyBarSystem.Change(-DashCost);
    }

    private void SitOut(float speedModifier) => _untilRest = ExhaustedFor;
}
