using Engine.Physics;
using Game.Avatar;
using Game.Content;

namespace Game.Boxing;

public enum FightingState { Idle, Stance, Punching, Charging, Blocking, Reeling, Victory, Lose }

/// <summary>
/// A boxer, moved by the player or by the game: his strength, what a punch does to him, and what he may do next. His will comes from an
/// <see cref="IFightingWill"/>.
/// </summary>
public sealed class FightingCharacter : Component, IMoverController
{
    public const float AttackDistance = 1.45f, ChargeTime = 1.2f, ParryThreshold = 0.2f;
    /// <summary>Seconds for which a guard has to be down before it can parry again: drumming on it only protects.</summary>
    public const float GuardRests = 0.7f;
    private const float HandArrives = 0.15f, Unhurt = 0.1f, PushTime = 0.14f, Push = 2.6f, HardPush = 6, ParryPush = 3.4f, ReelTime = 0.32f, ParriedReelTime = 0.95f;
    private const float Turning = 10, Firmness = 12, Gravity = 20;

    private CapsuleMover _motor = null!;
    private float _stateTime, _hurtFor, _pushedFor, _push, _reelsFor;
    private double _lastHit = double.NegativeInfinity, _guardedUntil = double.NegativeInfinity;
    private AttackType _punch;
    private bool _hasStruck, _mayParry;

    public required FightingStyle Style { get; init; }
    public required IFightingWill Will { get; init; }
    public FightingCharacter? Opponent { get; set; }

    public float Health { get; private set; }
    public float Energy { get; private set; }
    public FightingState State { get; private set; }
    /// <summary>Punches that have landed in this series.</summary>
    public int Combo { get; private set; }
    public bool IsDead => Health <= 0;
    public float StateTime => _stateTime;
    /// <summary>His punch was turned against him, and he is open.</summary>
    public bool IsStunned => State == FightingState.Reeling && _reelsFor == ParriedReelTime;
    public Vector3 Velocity => _motor.Velocity;

    /// <summary>A punch of either boxer has landed: who gave it, who took it, which kind.</summary>
    public static Signal<FightingCharacter, FightingCharacter, AttackType> OnCharacterHit { get; set; } = new();
    public static Signal<FightingCharacter> OnCharacterDeath { get; set; } = new();
    public event Action<FightingState, AttackType>? OnStateChanged;
    /// <summary>Which punch he took, and whether he had his guard up.</summary>
    public event Action<AttackType, bool>? OnDamageTaken;
    /// <summary>He would like to punch, and has no breath for it.</summary>
    public event Action? OnOutOfBreath;

    public bool IsAbleToAttack => Energy >= Style.attackEnergyCost;
    public bool IsAbleToPowerAttack => Energy >= Style.attackEnergyCost * 2;
    public bool IsInReach => Opponent is { } other && Vector3.Distance(other.Transform.Position, Transform.Position) < AttackDistance;

    public void SetState(FightingState state)
    {
        if (State == FightingState.Blocking) _guardedUntil = Clock.Now;
        (State, _stateTime) = (state, 0);
        OnStateChanged?.Invoke(state, _punch);
    }

    public void Attack(AttackType kind)
    {
        (_punch, _hasStruck) = (kind, false);
        SetState(FightingState.Punching);
    }

    /// <summary>Fresh in his corner.</summary>
    public void ResetSelf(Vector3 corner, float yaw)
    {
        (Health, Energy, Combo, _hurtFor, _pushedFor) = (Style.health, Style.energy, 0, 0, 0);
        StandAt(corner, yaw);
        SetState(FightingState.Idle);
    }

    public void StandAt(Vector3 place, float yaw) => _motor.SetPose(place, Rotations.Yaw(yaw));

    public void TakeDamage(float amount, AttackType kind)
    {
        if (IsDead || _hurtFor > 0) return;
        var blocks = State == FightingState.Blocking;
        Health = Math.Clamp(Health - (blocks ? amount / 3 : amount), 0, Style.health);
        _hurtFor = Unhurt;
        (_pushedFor, _push) = (PushTime, kind switch { AttackType.PowerPunch => HardPush, AttackType.Parry => ParryPush, _ => Push });
        OnDamageTaken?.Invoke(kind, blocks);
        if (IsDead)
        {
            SetState(FightingState.Lose);
            OnCharacterDeath.Invoke(this);
        }
        // A boxer who lifts his guard in the very last moment turns the punch against him who threw it.
        else if (blocks && _mayParry && _stateTime < ParryThreshold)
        {
            _mayParry = false;
            Energy = MathF.Min(Style.energy, Energy + Style.attackEnergyCost);
            // He stands firm: pushed back, his answer would only reach the air.
            _pushedFor = 0;
            Attack(AttackType.Parry);
        }
        // Who charges a heavy punch stands firm through the others, or it would only reach the air.
        else if (State == FightingState.Charging && kind != AttackType.Parry) _pushedFor = 0;
        else if (kind == AttackType.Parry || State == FightingState.Stance)
        {
            _reelsFor = kind == AttackType.Parry && !blocks ? ParriedReelTime : ReelTime;
            SetState(FightingState.Reeling);
        }
    }

    protected override void OnCreated()
    {
        Object.Layer = GameLayers.Character;
        (Health, Energy) = (Style.health, Style.energy);
        Transform.LocalScale = new(Style.Build.Width, Style.Build.Height, Style.Build.Width);
        Person.Embody(Object, Style.Wears, Movements.Boxer);
        _motor = Object.Add(new CapsuleMover { Radius = 0.32f, Height = 1.75f, PushForce = 0, Controller = this });
        Object.Add(new FighterBody { Fighter = this });
    }

    protected override void OnFrame()
    {
        var time = Clock.FrameTime;
        _stateTime += time;
        _hurtFor -= time;
        _pushedFor -= time;
        if (Clock.Now - _lastHit > Style.comboResetTime) Combo = 0;
        switch (State)
        {
            case FightingState.Stance:
                Energy = MathF.Min(Style.energy, Energy + Style.Breath * time);
                Decide();
                break;
            case FightingState.Punching:
                if (!_hasStruck && _stateTime >= HandArrives && IsInReach && Faces) Strike();
                // A punch that hits nothing leaves him no longer open than one that sits.
                if (_punch is AttackType.Jab or AttackType.Cross && _stateTime > MathF.Max(HandArrives, Style.attackCooldown / 4) && Will.WantsToBlock) RaiseGuard();
                else if (_stateTime > (_punch == AttackType.PowerPunch ? 1.4f : 1) * Style.attackCooldown) SetState(FightingState.Stance);
                break;
            case FightingState.Charging when !Will.IsCharging: SetState(FightingState.Stance); break;
            case FightingState.Charging when _stateTime >= ChargeTime: Attack(AttackType.PowerPunch); break;
            case FightingState.Blocking when !Will.WantsToBlock: SetState(FightingState.Stance); break;
            case FightingState.Reeling when _stateTime > _reelsFor: SetState(FightingState.Stance); break;
        }
    }

    void IMoverController.UpdateRotation(ref Quaternion rotation, float time)
    {
        if (State is FightingState.Lose or FightingState.Victory || Opponent is not { } other) return;
        var way = (other.Transform.Position - Transform.Position) with { Y = 0 };
        if (way.LengthSquared() > 0.01f) rotation = Quaternion.Slerp(rotation, Rotations.Looking(way), MathF.Min(1, Turning * time));
    }

    void IMoverController.UpdateVelocity(ref Vector3 velocity, float time)
    {
        var wanted = State == FightingState.Stance ? Will.Walk(this) * Style.WalkSpeed : Vector3.Zero;
        if (_pushedFor > 0) wanted = -Transform.Forward * _push;
        var level = Vector3.Lerp(velocity with { Y = 0 }, wanted, 1 - MathF.Exp(-Firmness * time));
        velocity = level with { Y = _motor.IsOnStableGround ? 0 : velocity.Y - Gravity * time };
    }

    private bool Faces => Opponent is { } other && Vector3.Dot(Vector3.Normalize(other.Transform.Position - Transform.Position), Transform.Forward) > 0.6f;

    /// <summary>A guard protects at once; only one that was lifted just now can parry.</summary>
    private void RaiseGuard()
    {
        _mayParry = Clock.Now - _guardedUntil > GuardRests;
        SetState(FightingState.Blocking);
    }

    private void Decide()
    {
        if (Will.WantsToBlock) RaiseGuard();
        else if (Will.TakePunch(this))
        {
            // Two that sat make room for a heavier one, and for that he finds the strength even without breath.
            if (Combo >= 2 && Style.KnowsCross)
            {
                Combo = 0;
                Attack(AttackType.Cross);
            }
            else if (IsAbleToAttack) Attack(AttackType.Jab);
            else OnOutOfBreath?.Invoke();
        }
        else if (Will.IsCharging && IsAbleToPowerAttack) SetState(FightingState.Charging);
    }

    private void Strike()
    {
        _hasStruck = true;
        var (damage, cost) = _punch switch
        {
            AttackType.Jab => (Style.dmg, Style.attackEnergyCost / 1.5f),
            AttackType.Cross => (Style.dmg * Style.crossAttackMultiplier, Style.attackEnergyCost),
            AttackType.PowerPunch => (Style.dmg * Style.powerAttackMultiplier, Energy),
            _ => (0, -Style.attackEnergyCost),
        };
        Energy = Math.Clamp(Energy - cost, 0, Style.energy);
        (_lastHit, Combo) = (Clock.Now, Combo + 1);
        OnCharacterHit.Invoke(this, Opponent!, _punch);
        Opponent!.TakeDamage(damage, _punch);
    }
}
