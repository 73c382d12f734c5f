using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Navigation;
using Game.World;

namespace Game.Vehicles;

/// <summary>Puts a car back on its wheels when it lies on its side or its roof, and back on a road when it went into the sea.</summary>
public sealed class CarRecovery : Component
{
    private const float Patience = 3, Lift = 3;
    /// <summary>Metres of road that a driver who is set down should see before him, and the cosine up to which they count as straight.</summary>
    private const float RoadAhead = 35, Straight = 0.97f;
    /// <summary>Metres more that another lane may be away if this one turns a right angle.</summary>
    private const float RightAngle = 50;
    /// <summary>Metres more that the lane on the other side of the street may be away, for a driver who is led that way.</summary>
    private const float OtherSide = 15;
    /// <summary>Wheels under water, on a coast that lies at 0.</summary>
    private const float Drowned = -0.9f;
    /// <summary>Wheels in the waves, and seconds for which a car may stand there.</summary>
    private const float Wet = -0.25f, Wading = 1.5f;

    /// <summary>Metres a second, and seconds for which it is seen going down.</summary>
    private const float Sinking = 0.3f, SeenSinking = 0.8f, LongestDive = 2;
    /// <summary>Share of its speed that a car up to its doors in water loses, along its way and downwards: so many times a second.</summary>
    private const float Drag = 2, Buoyancy = 20;
    private const float MetresBetweenSprays = 1;

    private float _resetTime, _wades, _ploughedSinceSpray;
    private ParticleEmitter? _spray;
    private bool _sinks;
    private double _lastByHand = double.NegativeInfinity;

    public required RaceCarPhysics Car { get; init; }

    private bool IsInTheSea => Transform.Position.Y < 0 && NearestRoad is not null;

    /// <summary>In a moment it stands on a road again. Nobody can get out now: there is no ground to stand on.</summary>
    public bool IsAfloat => _sinks || IsInTheSea && Car.IsAirborne;

    /// <summary>A place and a heading on the road nearest to the first point, where there are roads; rather the lane that leads in the given direction, if there is one.</summary>
    public static Func<Vector3, Vector3, (Vector3 Place, float Yaw)>? NearestRoad { get; set; }

    public static void Furnish(CityPlan plan, Scene scene) => NearestRoad = (from, onwards) =>
    {
        var (place, way, nearest) = (from, -Vector3.UnitZ, float.PositiveInfinity);
        foreach (var lane in plan.Roads.Lanes)
        {
            if (lane.Across is not null || lane.Length < RoadAhead + 4) continue;
            var along = Math.Clamp(lane.Nearest(from), 4, lane.Length - RoadAhead);
            var (start, direction) = lane.At(along);
            if (OpenAreas.Barred(plan.AreaAt(start.X, start.Z)) is not null) continue;
            // Nobody likes to be set down before a bend, nor streets away from where he was.
            var bend = MathF.Max(0, Straight - Vector3.Dot(direction, lane.At(along + RoadAhead).Direction));
            var distance = Vector3.Distance(start, from) + (Vector3.Dot(direction, onwards) < 0 ? OtherSide : 0) + bend * RightAngle;
            if (distance >= nearest) continue;
            (place, way, nearest) = (start, direction, distance);
        }
        return (place, Rotations.YawOf(way));
    };

    public void BackToRoad()
    {
        if (NearestRoad is not { } road) return;
        var way = MiniMapRoute.Shown.FirstOrDefault(route => route.StartingPoint == Transform);
        var (place, yaw) = road(Transform.Position, way?.Onwards ?? default);
        // Where somebody stands already, it goes up or down the road.
        var (start, ahead) = (place, Vector3.Transform(-Vector3.UnitZ, Rotations.Yaw(yaw)));
        foreach (var metres in (ReadOnlySpan<float>)[6, -6, 12, -12, 18, -18, 24, -24, 30, -30, 36, -36])
        {
            if (Room.ForCar(Get<CarModel>()!.Shape, place, Rotations.Yaw(yaw), Car.Body)) break;
            (place, yaw) = road(start + ahead * metres, ahead);
        }
        PutDown(place + Vector3.UnitY * 0.3f, yaw);
    }

    protected override void OnFrame()
    {
        if (Car.Body.IsKinematic) return;
        if (IsInTheSea) Swim();
        _wades = Transform.Position.Y < Wet && Car is { speed: < 4, canControl: true } ? _wades + Clock.FrameTime : 0;
        if (IsInTheSea && (Transform.Position.Y < Drowned || _wades > Wading))
        {
            if (!_sinks) GoUnder();
            return;
        }
        // Who drives on is in no need of it.
        var isWell = Transform.Up.Y > 0.8f && Car.speed > 15;
        if (Car.canControl && !isWell && Clock.Now - _lastByHand > 2 && PlayerActions.ResetCar.Take())
        {
            _lastByHand = Clock.Now;
            Right(1);
        }
        var liesOver = Transform.Up.Y < 0.5f && Car.speed < 5;
        _resetTime = liesOver ? _resetTime + Clock.FrameTime : 0;
        if (_resetTime > Patience) Right(Lift);
    }

    protected override void OnDeactivated() => _sinks = false;

    /// <summary>It ploughs through the water, slower the deeper it lies, and doesn't drop like a stone.</summary>
    private void Swim()
    {
        var depth = MathF.Min(1, Transform.Position.Y / Drowned);
        var velocity = Car.Body.Velocity;
        var fall = MathF.Min(0, velocity.Y + Sinking);
        var onwards = velocity * MathF.Exp(-Drag * depth * Clock.FrameTime);
        Car.Body.Velocity = onwards with { Y = velocity.Y - fall * (1 - MathF.Exp(-Buoyancy * Clock.FrameTime)) };
        _ploughedSinceSpray += Car.speed / 3.6f * Clock.FrameTime;
        if (_ploughedSinceSpray < MetresBetweenSprays) return;
        _ploughedSinceSpray = 0;
        _spray ??= new SceneObject("Spray", Object).Add(new ParticleEmitter(ParticleStyles.Splash));
        _spray.Emit(14, (Transform.Position + Transform.Forward * 1.5f) with { Y = 0.1f }, velocity * 0.6f);
    }

    private void GoUnder()
    {
        _sinks = true;
        var surface = Transform.Position with { Y = 0 };
        Mixer.Main.PlayOnceAt(Sounds.Splash.Next(), surface, minDistance: 8, maxDistance: 80);
        var drops = new SceneObject("Splash", scene: Scene) { Transform = { Position = surface } }.Add(new ParticleEmitter(ParticleStyles.Splash));
        drops.Emit(90);
        drops.After(2, drops.Object.Destroy);
        if (RaceCarPhysics.PlayerCar == Car) After(SeenSinking, () => FadeManager.I?.FadeInAndOut(FishOut));
        // Should something else darken the screen meanwhile.
        After(LongestDive, FishOut);
    }

    private void FishOut()
    {
        if (!_sinks || IsDestroyed) return;
        _sinks = false;
        BackToRoad();
    }

    private void Right(float lift)
    {
        var position = Transform.Position;
        if (PhysicsWorld.Raycast(position + Vector3.UnitY * 0.5f, Vector3.UnitY, lift + 2, out var ceiling, GameLayers.Solid))
            lift = MathF.Max(0.3f, ceiling.Distance - 1.6f);
        PutDown(position + Vector3.UnitY * lift, Transform.Yaw);
    }

    private void PutDown(Vector3 at, float yaw)
    {
        _resetTime = 0;
        Car.Body.Place(at, Rotations.Yaw(yaw));
        Car.Body.Stop();
        if (RaceCarPhysics.PlayerCar == Car) CarCamera.Instance.Snap();
    }
}
