/*
 * Works out where the chickens of each keeper are let out, in a ring around a yard near his place.
 * The number of positions decides how many chickens the keeper releases, and so how many must come
 * back.
 */
using Game.World;

namespace Game.Missions;

/// <summary>Where a keeper stands, and where his chickens stroll: as many as there are positions.</summary>
public sealed class ChickenMissionOrientation : Orientation
{
    public required IReadOnlyList<Vector3> ChickenSpawnPositions { get; init; }
}

/// <summary>Beside each keeper's place the plan has an open yard.</summary>
public sealed class ChickenMissionLocationsHolder : LocationsHolder
{
    private const float YardRadius = 3.4f, YardWithin = 25;

    public int Chickens { get; init; } = 3;

    protected override Orientation SpotAt(Place place)
    {
        var plan = CityScene.Plan;
        // The nearest pen counts only if it is less than 25 away; otherwise the yard's centre lies
        // 5 in front of the keeper's place.
        var yard = plan.All(PlaceKind.ChickenPen).MinBy(pen => Vector3.DistanceSquared(pen.Position, place.Position)) is { } pen
            && Vector3.Distance(pen.Position, place.Position) < YardWithin ? pen.Position : place.Position + place.Forward * 5;
        var positions = new Vector3[Chickens];
        for (var i = 0; i < positions.Length; i++)
        {
            // Three chickens get angles of about 0.4, 2.49 and 4.59 radians, at distances 3.4,
            // 1.53 and 3.4.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / positions.Length + 0.4f);
            var distance = YardRadius * (i % 2 == 0 ? 1 : 0.45f);
            positions[i] = plan.OnGround(yard.X + cos * distance, yard.Z + sin * distance);
        }
        return new ChickenMissionOrientation { Position = place.Position, Rotation = Rotations.Yaw(place.Yaw), ChickenSpawnPositions = positions };
    }
}
