/*
 * Builds the booth's model, its solid walls and a door with a collider of its own, and moves that
 * door. SetDoor only sets the goal and starts the motor sound. OnFrame then brings _open towards
 * the goal, poses the door and switches its collider, and ends the sound on arrival.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.Foundation;

namespace Game.Vehicles;

/// <summary>The building of a paint shop: room for one car, and a door in front that rolls up.</summary>
public sealed class PaintBooth : Component
{
    /// <summary>Roomy enough for a van to be turned round inside.</summary>
    private const float Size = 1.15f;
    /// <summary>
    /// Seconds for the whole way, and the height of the lift before the booth's scale.
    /// </summary>
    private const float DoorTime = 0.9f, DoorLift = 3.2f;

    private readonly SoundSource _motor = new() { Clip = Sounds.GarageDoor, Loop = true, SpatialBlend = 1, MinDistance = 4, MaxDistance = 30 };
    private ModelInstance _look = null!;
    private SceneObject _door = null!;
    /// <summary>
    /// How far the door is up, from 0 shut to 1 open; a door that is reversed halfway goes on from
    /// here.
    /// </summary>
    private float _open;

    public bool IsDoorOpen { get; private set; }

    protected override void OnCreated()
    {
        Transform.LocalScale = new Vector3(Size);
        _look = Object.Add(new ModelRenderer("goods/paint_booth")).Look;
        new SceneObject("Walls", Object).Add(new BoxesCollider
        {
            Surface = Surface.Metal,
            Boxes =
            [
                new(new(-3, 1.9f, 0), new(0.5f, 3.8f, 9), 0), new(new(3, 1.9f, 0), new(0.5f, 3.8f, 9), 0),
                new(new(0, 1.9f, 4.4f), new(6.4f, 3.8f, 0.3f), 0), new(new(0, 3.9f, 0), new(6.4f, 0.3f, 9), 0),
            ],
        });
        // An object of its own, so that its collider can be switched off while the walls stay
        // solid.
        _door = new SceneObject("Door", Object);
        _door.Add(new BoxCollider { Center = new(0, 1.6f, -4.35f), Size = new(5.6f, 3.2f, 0.2f), Surface = Surface.Metal });
    }

    public void SetDoor(bool open)
    {
        if (IsDoorOpen == open) return;
        IsDoorOpen = open;
        _motor.Position = Transform.ToWorld(new Vector3(0, 2, -4.3f));
        _motor.Play();
    }

    /// <summary>
    /// The motor sound loops, so it would go on if the booth were switched off while the door
    /// moves.
    /// </summary>
    protected override void OnDeactivated() => _motor.Stop();

    protected override void OnFrame()
    {
        var target = IsDoorOpen ? 1 : 0;
        // Comparing exactly works because the clamp below ends on precisely 0 or 1.
        if (_open == target) return;
        _open = Math.Clamp(_open + (IsDoorOpen ? 1 : -1) * Clock.FrameTime / DoorTime, 0, 1);
        var node = _look.Model.File.FindNode("door_front");
        // Posed from the rest pose each time, so the lift does not add up; halfway, at 0.5, it is
        // 1.6.
        _look.SetNodePose(node, _look.Model.RestPose(node) * Matrix4x4.CreateTranslation(0, DoorLift * Eases.InOutSine(_open), 0));
        // A car passes as soon as the door is over its roof.
        _door.Active = _open < 0.6f;
        // Passed just once for each move, in the frame of arrival, so the stop sound plays once.
        if (_open != target) return;
        _motor.Stop();
        Mixer.Main.PlayOnceAt(Sounds.GarageDoorStop, _motor.Position);
    }
}
