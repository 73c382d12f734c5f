using Game.World;

namespace Game.Racing;

/// <summary>The circuit as a driver knows it: metres along its middle line, and metres to the right of it.</summary>
public sealed class DriftCircuit(CityPlan plan)
{
    /// <summary>From the middle to the walls; the last metres before them are sand.</summary>
    public const float WallAside = 9.8f;
    public const float Start = 66, Grid = 52;

    private readonly Curve _line = plan.Roads.Curve("circuit");

    public float Length => _line.Length;

    public Vector3 Point(float along, float aside = 0)
    {
        var point = _line.Beside(along, aside);
        return plan.OnGround(point.X, point.Y);
    }

    /// <summary>How far along the circuit the nearest point of it is.</summary>
    public float AlongOf(Vector3 place) => _line.Nearest(new(place.X, place.Z)).Along;

    public float AsideOf(Vector3 place)
    {
        var along = AlongOf(place);
        return Vector3.Dot(place - Point(along), Point(along, 1) - Point(along));
    }

    /// <summary>As a driver looks who drives on.</summary>
    public float YawAt(float along)
    {
        var way = _line.At(along).Direction;
        return Rotations.YawOf(way);
    }

    /// <summary>Radians a metre; positive to the right.</summary>
    public float BendAt(float along)
    {
        const float reach = 7;
        return -Rotations.Wrap(YawAt(along + reach) - YawAt(along - reach)) / (2 * reach);
    }

    /// <summary>A closed path beside the middle line. Fractions of it begin where the circuit begins.</summary>
    public Spline Lane(float aside)
    {
        var points = new Vector3[(int)(Length / 10)];
        for (var i = 0; i < points.Length; i++) points[i] = Point(Length * i / points.Length, aside);
        return new Spline(points, closed: true);
    }
}
