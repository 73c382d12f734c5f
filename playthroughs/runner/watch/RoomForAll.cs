using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Foundation;
using Game.Vehicles;

namespace Playthroughs;

/// <summary>No car and no person stands inside a wall, a thing of the streets or another car for longer than a moment.</summary>
internal sealed class RoomForAll : IRule
{
    private const float BetweenLooks = 0.5f;
    /// <summary>Metres from the viewer within which all are solid.</summary>
    private const float Reach = 35;
    /// <summary>Looks in a row: a crash or a door takes less.</summary>
    private const int TooLong = 5;
    /// <summary>Metres by which things may sink into each other when they are pushed, and of ground that is not quite level.</summary>
    private const float Dent = 0.25f, Kerb = 0.5f;

    /// <summary>Metres from a car's floor to where it narrows. After a crash another's tail may lie on its bonnet.</summary>
    private const float Waist = 0.61f;
    /// <summary>A car's corners are cut off, so that it slides along what it touches: a tank may lean on a rock with one.</summary>
    private static readonly Vector3 WithoutCorners = new(0.8f, 1, 0.9f);

    private static readonly LayerMask Looked = LayerMask.Of(GameLayers.Player, GameLayers.Vehicle, GameLayers.Character);
    private static readonly LayerMask Solid = LayerMask.Of(GameLayers.World, GameLayers.Vehicle, GameLayers.Prop);

    private readonly List<Collider> _near = [], _touched = [];
    private Dictionary<(SceneObject, SceneObject), int> _inside = [];
    private float _untilLook;

    public string? Look(float seconds)
    {
        if ((_untilLook -= seconds) > 0) return null;
        _untilLook = BetweenLooks;
        var before = _inside;
        _inside = [];
        // In a film cars are carried about.
        if (Cutscene.Current is not null) return null;
        PhysicsWorld.OverlapSphere(Cameras.View.Position, Reach, _near, Looked);
        foreach (var one in _near.Select(Whole).Distinct().ToArray())
        {
            if (Core(one) is not { } core) continue;
            PhysicsWorld.OverlapBox(Vector3.Transform(core.Centre, one.Transform.WorldMatrix), core.Size * one.Transform.LocalScale, one.Transform.Rotation, _touched, new Looking(Solid, Ignore: one.Get<Rigidbody>()));
            foreach (var other in _touched.Select(Whole))
            {
                // What lies about is pushed along, and whoever sits at a table belongs to it.
                if (other == one || other.GetInParents<DestructibleEntityController>()?.IsHit() == true || SitsThere(one) && other.Layer != GameLayers.Vehicle) continue;
                var looks = _inside[(one, other)] = before.GetValueOrDefault((one, other)) + 1;
                if (looks >= TooLong) return $"{one.Name} stands inside {other.Name} at {one.Transform.Position:0.0}";
            }
        }
        return null;
    }

    private static bool SitsThere(SceneObject person) => person.Layer == GameLayers.Character && person.Get<Rigidbody>() is null;

    private static SceneObject Whole(Collider part) => part.Rigidbody?.Object ?? part.Object;

    /// <summary>What of it nothing else may reach; none of what is no higher than a kerb.</summary>
    private static Bounds? Core(SceneObject thing)
    {
        Bounds? body = thing.Get<CapsuleCollider>() is { Enabled: true } person ? Around(person.Center, new(2 * person.Radius, person.Height, 2 * person.Radius))
            : (thing.Get<CarModel>()?.Shape ?? thing.Get<AIVehicle>()?.Shape) is { } shape ? new(shape.BodyMin * WithoutCorners, (shape.BodyMax * WithoutCorners) with { Y = shape.BodyMin.Y + Waist + Dent })
            : thing.Get<BoxCollider>() is { } box ? Around(box.Center, box.Size)
            : null;
        if (body is not { } whole) return null;
        var dent = Vector3.Min(new(Dent), whole.Size * 0.3f);
        // A high car's floor may lie on another's bonnet too.
        var low = whole.Low + dent;
        var core = new Bounds(low with { Y = MathF.Max(Kerb, low.Y) }, whole.High - dent);
        return core.Size.Y > 0 ? core : null;

        static Bounds Around(Vector3 middle, Vector3 size) => new(middle - size / 2, middle + size / 2);
    }
}
