using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>A gate in a garden's wall. It swings open before the hero on foot, away from him, and shut behind him; for all others it is a wall.</summary>
public sealed class GardenGate : Component, ITriggerListener
{
    private const float Seconds = 0.8f, OpenAngle = 1.5f, Opening = 1.3f, Thickness = 0.12f;
    /// <summary>Metres before it and behind it at which it opens: he runs, and shall not bump into it.</summary>
    private const float Near = 3;
    /// <summary>Seconds until it looks again whether he comes, and whether it can swing without hitting anybody.</summary>
    private const float Patience = 0.1f;

    private static readonly List<Collider> Lying = [];

    private ModelInstance _wall = null!, _look = null!;
    private SceneObject _leaf = null!;
    private Vector3 _opening;
    private Tween? _swing;
    private float _angle;

    public required Part Part { get; init; }
    public required Prop Place { get; init; }

    private bool IsShut => _angle == 0 && _leaf.Active;

    public static bool IsGate(Part part) => part.Name == Fences.Gate;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        foreach (var (part, place) in scene.FindAll<CityScenery>(includeInactive: true).SelectMany(static city => city.LeftOut))
            if (IsGate(part)) PutUp(part, place, scene);
    }

    public static void PutUp(Part part, Prop place, Scene scene) =>
        new SceneObject("Garden gate", scene: scene) { Layer = GameLayers.Zone }.At(place.Position, place.Yaw).Add(new GardenGate { Part = part, Place = place });

    protected override void OnCreated()
    {
        var (middle, wall) = Part.Colliders[0];
        wall.X *= Place.Stretch;
        _opening = wall with { X = Opening * Place.Stretch };
        Object.Add(new BoxCollider { Center = middle, Size = wall with { Z = 2 * Near }, IsTrigger = true });
        var beside = wall with { X = (wall.X - _opening.X) / 2 };
        var aside = Vector3.UnitX * ((wall.X - beside.X) / 2);
        new SceneObject("Wall", Object).Add(new BoxesCollider { Surface = Surface.Stone, Boxes = [new(middle - aside, beside, 0), new(middle + aside, beside, 0)] });
        var hinge = Vector3.UnitX * (-_opening.X / 2);
        _leaf = new SceneObject("Leaf", Object);
        _leaf.Transform.LocalPosition = hinge;
        _leaf.Add(new BoxCollider { Center = middle - hinge, Size = _opening with { Z = Thickness }, Surface = Surface.Wood });

        _wall = RenderWorld.Main.Add(CityScenery.Look(Part, Place));
        _look = RenderWorld.Main.Add(new ModelInstance(Models.Get("town/garden_gate")) { VisibleTo = _wall.VisibleTo });
        Turn(0);
    }

    protected override void OnDestroyed()
    {
        RenderWorld.Main.Remove(_wall);
        RenderWorld.Main.Remove(_look);
    }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (other.Object.Layer == GameLayers.Player) Open(other.Transform);
    }

    void ITriggerListener.OnTriggerExit(Collider own, Collider other)
    {
        if (other.Object.Layer == GameLayers.Player) Close();
    }

    private void Open(Transform hero)
    {
        StopRoutines();
        var away = MathF.CopySign(OpenAngle, Transform.ToLocal(hero.Position).Z);
        // Who only walks past along the wall doesn't want in.
        var comes = Vector3.Dot(hero.Forward, Transform.Forward) * MathF.Sign(away) > 0.5f;
        if (comes && HasRoom(away)) Swing(away);
        else After(Patience, () => Open(hero));
    }

    private void Close()
    {
        StopRoutines();
        if (IsShut) return;
        // Whoever leans on it can walk on.
        _leaf.Active = false;
        if (HasRoom(_angle)) Swing(0);
        else After(Patience, Close);
    }

    /// <summary>Whether nobody stands where the leaf swings, or lies there.</summary>
    private bool HasRoom(float angle)
    {
        var (middle, size) = (Transform.ToWorld(new(0, _opening.Y / 2, -MathF.CopySign(_opening.X / 2, angle))), _opening with { Z = _opening.X });
        return Room.ForThing(middle, size, Transform.Rotation) && PhysicsWorld.OverlapBox(middle, size, Transform.Rotation, Lying, LayerMask.Of(GameLayers.Ragdoll)) == 0;
    }

    private void Swing(float to)
    {
        if (IsShut) Mixer.Main.PlayOnceAt(Sounds.CarDoorOpen, Transform.Position, volume: 0.5f, pitch: 0.8f);
        _leaf.Active = false;
        _swing?.Kill();
        _swing = Tween.To(_angle, to, Seconds, Turn).With(Eases.OutSine).Then(Rest).For(this);
    }

    private void Turn(float angle)
    {
        _angle = angle;
        _leaf.Transform.LocalRotation = Rotations.Yaw(angle);
        _look.Pose = (Place with { Position = _leaf.Transform.Position, Yaw = Place.Yaw + angle }).Pose;
    }

    private void Rest()
    {
        // Cameras pass it while it is open.
        _leaf.Layer = _angle == 0 ? GameLayers.World : GameLayers.Prop;
        _leaf.Active = true;
        if (_angle == 0) Mixer.Main.PlayOnceAt(Sounds.StepWood.Next(), Transform.Position, pitch: 0.8f);
    }
}
