using Engine.Physics;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>
/// Races a car along a course with the same pedals and tyres as the player. No rival is put elsewhere before his eyes.
/// </summary>
public sealed class RaceCar : Component
{
    private const float Stretch = 7, Sight = 160, Braking = 6.5f, RoadHalf = 1.8f, PatienceAtWalls = 2.2f, FarthestAside = 16;
    /// <summary>Radians that he may still have to turn in a bend before he steps on the gas: else it carries him into the houses.</summary>
    private const float NearlyRound = 0.35f;
    /// <summary>Radians of a bend that leave him no room on its outer side: there he would be carried into the lamps.</summary>
    private const float NoRoomOutside = 0.2f;
    /// <summary>Metres a second behind the finish, and metres in which he stops where his way ends.</summary>
    private const float Strolling = 17, StopsWithin = 30;
    /// <summary>Between the middles of two cars that touch.</summary>
    private const float Wide = 1.9f, Long = 4.6f;

    private float _aside, _wantedAside, _held;
    private float _presence = 1;
    private bool _isOutOfTheWay;

    public required RaceCarPhysics Car { get; init; }
    public required RaceCarPathController Path { get; init; }
    /// <summary>How bold he is in bends: 1 takes all that the tyres give.</summary>
    public float throttleValue { get; set; } = 0.85f;
    public bool IsReleased { get; set; }

    /// <summary>The others on the course, the player too.</summary>
    public IReadOnlyList<RaceCarPathController> Field { get; set; } = [];
    public RaceTension? Tension { get; set; }
    /// <summary>Metres before the player that he would like to be.</summary>
    public float Lead { get; set; }

    /// <summary>Once he or another driver is through, no car runs into him any more: he fades where another car drives through him.</summary>
    public void GetOutOfTheWay()
    {
        if (_isOutOfTheWay) return;
        _isOutOfTheWay = true;
        foreach (var other in Field)
            if (other != Path) PhysicsWorld.Ignore(Car.Body, other.Car.Body);
    }

    /// <summary>Leaves the street before the player's eyes.</summary>
    public void FadeAway(float seconds) => Tween.To(1, 0, seconds, share => _presence = share).For(this);

    protected override void OnFrame()
    {
        if (!_isOutOfTheWay) return;
        var inside = 1f;
        foreach (var other in Field)
        {
            if (other == Path || other.Car.IsDestroyed) continue;
            var away = Car.Transform.ToLocal(other.Car.Transform.Position);
            inside = MathF.Min(inside, MathF.Max(MathF.Abs(away.X) / Wide, MathF.Abs(away.Z) / Long));
        }
        Car.Get<CarModel>()!.Look.Opacity = _presence * Math.Clamp((inside - 0.6f) / 0.4f, 0.25f, 1);
    }

    protected override void OnStep()
    {
        if (!IsReleased)
        {
            (Car.throttleInput, Car.brakeInput) = (0, 1);
            return;
        }
        if (Path.HasFinished)
        {
            RollOut();
            return;
        }
        var limit = Tension.Alive()?.Limit(this) ?? float.PositiveInfinity;
        LookForRoom();
        Steer();
        var safe = MathF.Min(SafeSpeed(), limit);
        CatchUp(safe);
        Car.throttleInput = Math.Clamp((safe - Car.Along) * 0.6f + 0.2f, 0, 1);
        Car.brakeInput = Math.Clamp((Car.Along - safe - 1) * 0.4f, 0, 1);
        GetUnstuck();
    }

    /// <summary>Who is slower than he would like to be, and may be here, finds some more power.</summary>
    private void CatchUp(float safe)
    {
        if (Tension is null) return;
        var isLate = safe > Car.Along + 6;
        Car.MaxSpeedMultiplier = isLate ? 1.15f : 1;
        Car.Booster.useNitro = isLate;
        Car.boostInput = isLate ? 1 : 0;
    }

    /// <summary>Over the line and on along the road, slower and slower, until he stands far from it.</summary>
    private void RollOut()
    {
        GetOutOfTheWay();
        LookForRoom();
        Steer();
        var left = Path.Course.Length - Path.Driven;
        var safe = MathF.Min(SafeSpeed(), Strolling * Math.Clamp(left / StopsWithin - 0.3f, 0, 1));
        Car.boostInput = 0;
        Car.throttleInput = Math.Clamp((safe - Car.Along) * 0.4f, 0, 1);
        Car.brakeInput = Math.Clamp((Car.Along - safe - 1) * 0.06f, 0, 1);
    }

    /// <summary>A driver with a car before him moves over.</summary>
    private void LookForRoom()
    {
        foreach (var other in Field)
        {
            if (other == Path) continue;
            var away = Car.Transform.ToLocal(other.Car.Transform.Position);
            if (away.Z is > 1 or < -18 || MathF.Abs(away.X) > 2.4f || other.Car.Along > Car.Along + 2) continue;
            _wantedAside = away.X > 0 ? -RoadHalf : RoadHalf;
        }
        _aside += Math.Clamp(_wantedAside - _aside, -Clock.StepTime * 3, Clock.StepTime * 3);
    }

    private void Steer()
    {
        // If he looked any farther ahead, he would cut corners, and hit their lamps.
        var (aim, way) = Path.Course.At(Path.Driven + 4.5f + MathF.Abs(Car.Along) * 0.42f);
        // A bend that he has just left still carries him outwards.
        var toRight = Vector3.Dot(way, Rotations.RightOf(WayAt(-2 * Stretch)));
        var isOutside = toRight * _aside < 0;
        var aside = isOutside ? _aside * MathF.Max(0, 1 - MathF.Abs(toRight) / NoRoomOutside) : _aside;
        SteerTo(aim + Rotations.RightOf(way) * aside);
    }

    private void SteerTo(Vector3 aim)
    {
        var speed = MathF.Abs(Car.Along);
        var local = Car.Transform.ToLocal(aim);
        var angle = Math.Clamp(MathF.Atan2(local.X, -local.Z), -1.5f, 1.5f);
        var bend = MathF.Atan(2 * Car.Steering.Wheelbase * MathF.Sin(angle) / MathF.Max(3, new Vector2(local.X, local.Z).Length()));
        Car.steerInput = Car.Steering.Follow(Car.steerInput, Math.Clamp(bend / Car.Steering.LimitAt(speed), -1, 1), Car.Along, Clock.StepTime);
    }

    private Vector3 WayAt(float ahead) => Path.Course.At(Path.Driven + ahead).Direction;

    private float SafeSpeed()
    {
        var toTurn = Between(Car.Transform.Forward, WayAt(0));
        var safe = toTurn > NearlyRound ? SpeedIn(toTurn) : 99;
        // The stretches overlap: a short bend that lay half in one and half in the next would look harmless.
        for (var ahead = Stretch; ahead < Sight; ahead += Stretch / 2)
        {
            var bend = Between(WayAt(ahead - Stretch), WayAt(ahead));
            if (bend < 0.03f) continue;
            var there = SpeedIn(bend);
            safe = MathF.Min(safe, MathF.Sqrt(there * there + 2 * Braking * MathF.Max(0, ahead - Stretch)));
        }
        return safe;

        float SpeedIn(float bend) => MathF.Max(7, MathF.Sqrt(Car.Steering.Pull * throttleValue * 1.25f * Stretch / bend));
        static float Between(Vector3 one, Vector3 other) => MathF.Acos(Math.Clamp(Vector3.Dot(one, other), -1, 1));
    }

    private void GetUnstuck()
    {
        _held = MathF.Abs(Car.Along) < 2 || Path.distance > FarthestAside ? _held + Clock.StepTime : 0;
        if (_held < PatienceAtWalls) return;
        _held = 0;
        Path.PutBack();
    }
}
