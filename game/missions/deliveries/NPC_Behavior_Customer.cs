using Game.City;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>Waits at the kerb, waves when the player drives up, and goes where he is asked to.</summary>
public sealed class NPC_Behavior_Customer : NPC_Behavior_Base
{
    private const float Pace = 2.7f, ArrivedWithin = 0.35f, SeesFrom = 45, BetweenWaves = 5;
    /// <summary>Between walls there may be no way; then he has arrived all the same.</summary>
    private const float LongestWalk = 6;

    private readonly List<Vector3> _way = [];
    private Action? _arrived;
    private float _walked;
    private double _nextWave;

    public required Vector3 Home { get; init; }
    /// <summary>Where he looks when there is no player to look at.</summary>
    public Vector3 Facing { get; init; }

    public void Go(IEnumerable<Vector3> way, Action arrived)
    {
        _way.Clear();
        _way.AddRange(way);
        (_arrived, _walked) = (arrived, 0);
    }

    public override void DeactivateBehavior() => Controller.Animator.Look.Target = null;

    public override void OnFixedUpdate()
    {
        if (_arrived is not null) GoOn();
        else if (Controller.IsReady) Wait();
    }

    private void GoOn()
    {
        _walked += Clock.StepTime;
        while (_way.Count > 0 && Level(_way[0]).Length() < ArrivedWithin) _way.RemoveAt(0);
        if (_way.Count > 0 && _walked < LongestWalk)
        {
            if (Controller.IsReady) Walk(Level(_way[0]), Pace);
            return;
        }
        Stand();
        var arrived = _arrived;
        _arrived = null;
        arrived?.Invoke();
    }

    private void Wait()
    {
        if (ReturnsTo(Home, Pace)) return;
        var car = RaceCarPhysics.PlayerCar;
        var sees = car is not null && Level(car.Transform.Position).Length() < SeesFrom;
        Controller.Animator.Look.Target = sees ? car!.Transform.Position + Vector3.UnitY : null;
        Controller.Face(sees ? Level(car!.Transform.Position) : Facing);
        if (!sees || Clock.Now < _nextWave) return;
        _nextWave = Clock.Now + BetweenWaves;
        Controller.Animator.Parameters.Trigger("Wave");
    }

    private Vector3 Level(Vector3 point) => (point - Controller.Transform.Position) with { Y = 0 };
}
