using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>
/// Leads a driver who is to jump off a ramp: from here, where its run-up begins, straight over it, until he has jumped.
/// Whoever drives past is led round again. An arrow over the ramp shows from afar which one is meant.
/// </summary>
public sealed class RampRun(Place ramp) : Component
{
    private const float Length = 36, Lip = 8, Step = 3;
    /// <summary>Over the heads of all who fly.</summary>
    private const float ArrowHeight = 4, ArrowSize = 1.8f;
    /// <summary>So near its beginning he has found the run-up, whichever way he comes; to turn round he may need more room.</summary>
    private const float Found = 12, RoomToTurn = 45;
    /// <summary>So far behind the ramp he comes down at the latest.</summary>
    private const float Landing = 42;

    private readonly List<Vector3> _runway = [];
    private FTUEArrow _arrow = null!;
    private Transform _top = null!;

    protected override void OnCreated()
    {
        for (var along = -Length; along <= Landing; along += Step)
        {
            var point = ramp.Position + ramp.Forward * along;
            _runway.Add(CityScene.Plan.OnGround(point.X, point.Z));
        }
        Transform.Place(_runway[0], Rotations.Yaw(ramp.Yaw));
        _top = new SceneObject("Ramp's top", Object).At(ramp.Position).Transform;
        _arrow = new SceneObject("Ramp's arrow", Object) { Active = false }.Add(new FTUEArrow());
        // Seen from a car that is still far away.
        _arrow.Transform.LocalScale = new(ArrowSize);
    }

    protected override void OnActivated() => StoryLineManager.OnEpFinished += End;

    protected override void OnFrame()
    {
        if (MiniMapNavArrow.Instance is not { isActive: true, MinimapRoutes: var route } || route.Destination != Transform)
        {
            _arrow.TurnOff();
            return;
        }
        if (!_arrow.Object.Active) _arrow.StartMoving(_top, ArrowHeight);
        // Only where he comes down he knows whether that was a jump.
        if (RaceCarPhysics.PlayerCar is not { IsAirborne: true }) route.Runway = IsOnRunUp(RaceCarPhysics.PlayerCar, route.Runway is not null) ? _runway : null;
    }

    private bool IsOnRunUp(RaceCarPhysics? car, bool already)
    {
        if (car is null) return false;
        var way = ramp.Position - car.Transform.Position;
        return Vector3.Dot(way, ramp.Forward) > -Lip && (already ? way.Length() < RoomToTurn : Vector3.Distance(car.Transform.Position, Transform.Position) < Found);
    }

    private void End(EposideType deed)
    {
        if (deed == EposideType.FirstRampJump) Object.Destroy();
    }
}
