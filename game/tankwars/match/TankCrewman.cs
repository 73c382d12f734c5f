using Game.Vehicles;

namespace Game.TankWars;

/// <summary>One side's tank in a match: its crew, its team, and how much it can still take.</summary>
public sealed class TankCrewman : Component
{
    /// <summary>A hit is square from this share of the full damage.</summary>
    public const float DirectHit = 0.8f;

    private double _boostedUntil = double.NegativeInfinity;
    private float _boost = 1;

    public static Signal<TankCrewman> OnDeath { get; set; } = new();
    /// <summary>Who hit, who was hit, and how hard.</summary>
    public static Signal<TankCrewman, TankCrewman, float> OnDamageTaken { get; set; } = new();

    public required TankCrew Crew { get; init; }
    public required TankHeadController Head { get; init; }
    /// <summary>Tanks of one team don't hurt each other; 0 is the player's.</summary>
    public required int Team { get; init; }

    public float Health { get; private set; }
    public float Share => Health / Crew.Health;
    public bool IsAlive => Health > 0;
    public bool IsEnemy => Team != 0;
    /// <summary>What flew off when it blew up.</summary>
    public SceneObject? LostTurret { get; set; }
    public bool IsBoosted => Clock.Now < _boostedUntil;
    /// <summary>Seconds of more power that are left.</summary>
    public float BoostLeft => MathF.Max(0, (float)(_boostedUntil - Clock.Now));
    public float AttackDamage => Crew.AttackDamage * (IsBoosted ? _boost : 1);

    public RaceCarPhysics Car => Head.Model.Car;
    /// <summary>What others aim at.</summary>
    public Vector3 Middle => Transform.Position + Vector3.UnitY * 1.3f;

    public void TakeDamage(TankCrewman attacker, float damage)
    {
        // Shells that are still in the air when a match is decided change nothing.
        if (!IsAlive || damage <= 0 || TankWarsGameManager.Instance is { IsDecided: true }) return;
        SetHealth(Health - damage);
        OnDamageTaken.Invoke(attacker, this, damage);
        if (!IsAlive) OnDeath.Invoke(this);
    }

    public void Repair(float amount)
    {
        if (IsAlive) SetHealth(Health + amount);
    }

    public void Boost(float multiplier, float seconds) => (_boost, _boostedUntil) = (multiplier, Clock.Now + seconds);

    protected override void OnCreated() => SetHealth(Crew.Health);

    private void SetHealth(float health)
    {
        Health = Math.Clamp(health, 0, Crew.Health);
        // Its engine smokes like any other that has suffered.
        Get<HealthControllerBase>()?.OverrideHealth(MathF.Max(1, Share * 100));
    }
}
