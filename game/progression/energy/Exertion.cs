using Engine;
using Game.Avatar;

namespace Game.Progression;

/// <summary>Sprints cost the hero strength; a moment's rest brings back what they took, also when there is none left.</summary>
public sealed class Exertion : Component
{
    private const float DashCost = 75;
    private const float RestBefore = 2.5f, RestPerSecond = 45;
    /// <summary>Whoever overdid it sits it out for so long.</summary>
    private const float ExhaustedFor = 8;
    /// <summary>What he gets up with, so that his next sprint does not exhaust him at once.</summary>
    private const float SecondWind = 240;

    private float _untilRest;
    private float _taken;

    public required PlayerController Player { get; init; }

    /// <summary>Sprints took his strength: he needs no help, only a moment.</summary>
    public bool IsOutOfBreath => _taken > 0;

    public void Exert(float cost)
    {
        cost = MathF.Min(cost, EnergyBarSystem.CurrentEnergy);
        if (cost <= 0) return;
        _taken += cost;
        _untilRest = cost < EnergyBarSystem.CurrentEnergy ? MathF.Max(_untilRest, RestBefore) : ExhaustedFor;
        EnergyBarSystem.Change(-cost);
    }

    protected override void OnActivated() => Player.OnPlayerStateChanged += Tire;

    protected override void OnDeactivated()
    {
        Player.OnPlayerStateChanged -= Tire;
        GiveBack(_taken);
    }

    protected override void OnFrame()
    {
        if (_taken <= 0 || (_untilRest -= Clock.FrameTime) > 0) return;
        GiveBack(EnergyBarSystem.CurrentEnergy <= 0 ? SecondWind : RestPerSecond * Clock.FrameTime);
    }

    private void Tire(PlayerStateBase? from, PlayerStateBase to)
    {
        if (to == Player.States.Dash && EnergyDay.IsActive) Exert(DashCost);
    }

    private void GiveBack(float strength)
    {
        strength = MathF.Min(strength, _taken);
        _taken -= strength;
        EnergyBarSystem.Change(strength);
    }
}
