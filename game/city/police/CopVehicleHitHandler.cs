using Engine.Physics;
using Game.Services;

namespace Game.City;

/// <summary>
/// A patrol car among the traffic. A player who rams it, throws a rock at it or steals a car before its eyes has it on
/// his tail.
/// </summary>
public sealed class CopVehicleHitHandler : ConditionalColliderHandlerBase, ISlingshotTarget
{
    private const float SecondsToTurn = 1;
    private const int Crime = 100;
    /// <summary>Metres a second below which it was a touch at the lights.</summary>
    private const float Bump = 3.5f;

    private bool _turns;

    public required AIVehicle Vehicle { get; init; }

    public static void Fit(AIVehicle car)
    {
        var contacts = car.Object.Add(new SeparateHitColliderController());
        car.Object.Add(new CopVehicleHitHandler { Vehicle = car, colliderController = contacts });
    }

    /// <summary>In its place stands a car that hunts; none when all of them do already.</summary>
    public CopEntityVehicle? SpawnRealCopCar()
    {
        var (position, rotation, speed) = (Transform.Position, Transform.Rotation, Vehicle.Velocity.Length());
        if (!Object.Active || CopSystemEntitySpawner.Instance is not { } police || GeneralObjectsPool.Instance is not { CopCars.Count: > 0 }) return null;
        TrafficController.Instance?.SetDisableCar(Vehicle);
        return police.Send(position, rotation, speed);
    }

    public void AddCriminalScore()
    {
        CopSystemStateController.Instance.copSystemStart = CopSystemStart.HitCops;
        Events.Design.CopChasing.StartChasing(nameof(CopSystemStart.HitCops));
        CopSystemController.Instance.AddCriminalScore(Crime);
    }

    public void RegisterSlingshot()
    {
        Events.Design.Slingshot.SlingShotHit("CopCar");
        ForceChase();
    }

    void ISlingshotTarget.Struck(Vector3 direction) => RegisterSlingshot();

    public void ForceChase()
    {
        SpawnRealCopCar();
        AddCriminalScore();
    }

    protected override void OnDeactivated() => _turns = false;

    protected override bool ConditionalCheck(in Contact contact) => contact.Other.Object.HasTagInParents("ActiveCar");

    protected override void OnEnter(in Contact contact)
    {
        if (_turns || contact.ImpactSpeed < Bump) return;
        Get<AIVehicleLook>()?.Honk();
        if (!Offences.IsDeliberate(contact.ImpactSpeed)) return;
        _turns = true;
        var push = contact.RelativeVelocity;
        After(SecondsToTurn, () => Turn(push));
    }

    private void Turn(Vector3 push)
    {
        _turns = false;
        if (CopSystemStateController.Instance.CurrentState == CopSystemState.Arrested) return;
        SpawnRealCopCar()?.Car.Body.AddForce(push * 0.3f, ForceMode.VelocityChange);
        AddCriminalScore();
    }
}
