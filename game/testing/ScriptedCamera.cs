using System.Globalization;
using Engine.Rendering;
using Game.Vehicles;
using Game.World;

namespace Game.Testing;

/// <summary>Shows the world from wherever a scripted play wants to see it, until the play gives the picture back.</summary>
public sealed class ScriptedCamera : Component
{
    private const float EyeHeight = 1.7f, AboveRoad = 2.4f;

    /// <param name="words">
    /// One of these: "hero", from his own camera again; the name of a place; six numbers, from where and at what;
    /// "facing", a place and how many metres before it;
    /// "car" and three numbers: the driven car, seen from so far right, above and before it; a road, how far along it, and how far up and aside ("-ring" looks back).
    /// </param>
    public static void LookFrom(string[] words)
    {
        Scenes.FindFirst<ScriptedCamera>()?.Object.Destroy();
        if (words is ["hero"]) return;
        var (position, rotation) = words switch
        {
            [var name] => AtPlace(name),
            ["facing", var name, var away] => Facing(Cheats.FindPlace(name), Numbers([away])[0]),
            ["car", .. var from] => OfTheCar(Numbers(from)),
            [var road, .. var where] when char.IsLetter(road.TrimStart('-')[0]) => AboveRoadAt(road, Numbers(where)),
            _ => Between(Numbers(words)),
        };
        new SceneObject("Scripted camera").Add(new ScriptedCamera()).Transform.Place(position, rotation);
    }

    protected override void OnCreated() => Object.Add(new VirtualCamera { Priority = 1000, BlendTime = 0 });

    private static (Vector3, Quaternion) AtPlace(string name)
    {
        var place = Cheats.FindPlace(name);
        return (place.Position + Vector3.UnitY * EyeHeight, Rotations.Yaw(place.Yaw));
    }

    private static (Vector3, Quaternion) Facing(Place place, float away)
    {
        var eye = place.Position + place.Forward * away + place.Right * (away * 0.3f) + Vector3.UnitY * EyeHeight;
        return (eye, Rotations.Looking(place.Position + Vector3.UnitY - eye));
    }

    private static (Vector3, Quaternion) OfTheCar(float[] from)
    {
        var car = RaceCarPhysics.PlayerCar?.Transform ?? throw new ArgumentException("Nobody drives.");
        var eye = car.ToWorld(new Vector3(from[0], from[1], -from[2]));
        return (eye, Rotations.Looking(car.Position + Vector3.UnitY - eye));
    }

    private static (Vector3, Quaternion) AboveRoadAt(string road, float[] where)
    {
        var curve = CityScene.Plan.Roads.Curve(road.TrimStart('-'));
        var (_, direction) = curve.At(where[0]);
        var at = curve.Beside(where[0], where.Length > 2 ? where[2] : 0);
        if (road[0] == '-') direction = -direction;
        return (CityScene.Plan.OnGround(at.X, at.Y) + Vector3.UnitY * (where.Length > 1 ? where[1] : AboveRoad), Rotations.Yaw(Rotations.YawOf(direction)));
    }

    private static (Vector3, Quaternion) Between(float[] numbers)
    {
        var view = CameraView.Looking(new Vector3(numbers[0], numbers[1], numbers[2]), new Vector3(numbers[3], numbers[4], numbers[5]));
        return (view.Position, view.Rotation);
    }

    private static float[] Numbers(string[] words) => Array.ConvertAll(words, static word => float.Parse(word, CultureInfo.InvariantCulture));
}
