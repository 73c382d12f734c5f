namespace Game.World;

/// <summary>A part of the kit standing somewhere by itself. Stretch widens what spans a street.</summary>
public readonly record struct Prop(string Part, Vector3 Position, float Yaw, float Stretch = 1, float Scale = 1, float Pitch = 0)
{
    public Matrix4x4 Pose => Matrix4x4.CreateScale(Stretch * Scale, Scale, Scale) * Matrix4x4.CreateRotationX(Pitch) * Matrix4x4.CreateRotationY(Yaw) * Matrix4x4.CreateTranslation(Position);
}

/// <summary>A part put down by hand. Heading 0 looks north, 90 east.</summary>
public sealed record Decor(string Part, float X, float Z, float HeadingDegrees = 0, float Up = 0)
{
    /// <summary>Parts in a row towards a point, Step metres apart, in turn.</summary>
    public static Decor[] Row(float x, float z, float toX, float toZ, float step, float headingDegrees, float up, params string[] parts)
    {
        Vector2 from = new(x, z), way = new Vector2(toX, toZ) - from;
        var row = new Decor[(int)(way.Length() / step) + 1];
        for (var i = 0; i < row.Length; i++)
        {
            var at = from + Vector2.Normalize(way) * (i * step);
            row[i] = new Decor(parts[i % parts.Length], at.X, at.Y, headingDegrees, up);
        }
        return row;
    }

    /// <summary>Parts around a circle, in turn, looking at its middle.</summary>
    public static Decor[] Circle(float x, float z, float radius, int count, float startDegrees, params string[] parts)
    {
        var circle = new Decor[count];
        for (var i = 0; i < count; i++)
        {
            var degrees = startDegrees + 360f * i / count;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            circle[i] = new Decor(parts[i % parts.Length], x + sin * radius, z - cos * radius, degrees + 180);
        }
        return circle;
    }
}

/// <summary>
/// Railings of three metres each along a line, or along a road (aside of its middle). Without a part nothing is built:
/// walls stand there already, and whoever looks for a way by road hears of them.
/// </summary>
public sealed record Rail(string Part, params Vector2[] Line)
{
    public string? Road { get; init; }
    public float From { get; init; }
    public float To { get; init; }
    public float Aside { get; init; }

    public static Rail Along(string part, string road, float from, float to, float aside) => new(part) { Road = road, From = from, To = to, Aside = aside };
}

/// <summary>The building that stands on a place's plot. Its front line lies Ahead of the plot's middle.</summary>
public readonly record struct PlaceBuilding(string Part, float Width, float Depth, float Ahead, float Scale = 1);

public static class PlaceBuildings
{
    /// <summary>The building on the ground before its front.</summary>
    public static Prop? At(Place place) =>
        Of(place) is { } building ? new Prop(building.Part, place.Position + place.Forward * building.Ahead, place.Yaw, Scale: building.Scale) : null;

    public static PlaceBuilding? Of(Place place) => (place.Kind, place.Size) switch
    {
        (PlaceKind.House, _) => place.Name switch
        {
            "palm-house" => new("home_palm", 10.6f, 6.3f, 4),
            "garden-house" => new("home_garden", 12.6f, 9.1f, 5.5f),
            "harbour-loft" => new("home_loft", 12.6f, 9.1f, 5.5f),
            "corniche-house" => new("home_corniche", 18, 13.6f, 7),
            "beach-villa" => new("home_beach", 18, 13.6f, 7),
            _ => new("home_old_town", 10.6f, 6.3f, 4),
        },
        (PlaceKind.PoliceStation, _) => new("police_station", 15, 9.1f, 6),
        (PlaceKind.GasStation, _) => new("gas_station", 14, 5, -1),
        (PlaceKind.ClothesShop, _) => new("clothes_shop", 9.5f, 6.2f, 4),
        (PlaceKind.Dealership, _) => new("car_dealership", 18, 9.8f, 2),
        (PlaceKind.BoxingEntrance, _) => new("boxing_gym", 12.4f, 9.2f, 6),
        (PlaceKind.Landmark, _) => place.Name switch
        {
            "lighthouse" => new("lighthouse", 7, 7, 0),
            "harbour-crane" => new("crane_harbour", 13, 10, 0),
            "hill-fort" => new("watch_tower", 13, 13, 0, 2.3f),
            "sea-terrace" => new("belvedere", 9.6f, 11.6f, 5.8f),
            "roof-garden" or "weavers-roof" => new("roof_garden", 10, 7.8f, 4),
            "rock-arch" => new("rock_arch", 0, 0, 0),
            "wind-tower" => new("wind_tower_landmark", 8, 8, 0),
            _ => null,
        },
        _ => null,
    };
}
