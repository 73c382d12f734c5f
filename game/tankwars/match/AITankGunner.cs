using Game.Saves;

namespace Game.TankWars;

/// <summary>Aims a rival's gun where its enemy will be, a little off as people are, and takes his time to fire.</summary>
public sealed class AITankGunner : Component
{
    private const float Range = 62, OnTarget = 0.07f, AimsAnew = 1.1f;

    private Vector3 _error;
    private double _aimsUntil;
    private float _waits = -1;

    public required AITankMovement Driver { get; init; }

    private TankCrewman Crewman => Driver.Crewman;
    private TankHeadController Head => Crewman.Head;

    protected override void OnDeactivated() => Head.AimPoint = null;

    protected override void OnStep()
    {
        if (Driver.Target is not { IsAlive: true } target || Driver.DistanceToTarget > Range)
        {
            Head.AimPoint = null;
            return;
        }
        var distance = Driver.DistanceToTarget;
        if (Clock.Now > _aimsUntil) AimAnew(distance, target);
        var flight = distance / Head.Design.ShellSpeed;
        Head.AimPoint = target.Middle + target.Car.Body.Velocity * flight + _error;
        if (!Head.Gun.IsReady || Head.Error > OnTarget || !Driver.Sees(target)) return;
        if (_waits < 0) _waits = Chance.Rules.NextSingle() * Crewman.Crew.Hesitation;
        _waits -= Clock.StepTime;
        if (_waits > 0) return;
        _waits = -1;
        Head.Gun.FireProjectile();
    }

    private void AimAnew(float distance, TankCrewman target)
    {
        _aimsUntil = Clock.Now + AimsAnew;
        // A tank that keeps moving is hard to hit, and word of a good gunner gets round.
        var respect = MathF.Max(1, 2.7f - SaveDataManager.SaveData.playerXP.level * 0.15f - (TankWarsGameManager.Instance?.WinsInARow ?? 0) * 0.25f);
        var most = distance * Crewman.Crew.Scatter * respect * (1 + target.Car.speed / 25);
        var (sin, cos) = MathF.SinCos(Chance.Rules.NextSingle() * MathF.Tau);
        _error = new Vector3(sin, 0.15f, cos) * (most * MathF.Sqrt(Chance.Rules.NextSingle()));
    }
}
