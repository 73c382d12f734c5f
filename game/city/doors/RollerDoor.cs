/*
 * Moves a building's door node up and down and keeps a collider in step with it. Set only changes
 * the wish and places the sound; OnFrame moves _share between 0 (shut) and 1 (rolled up), poses
 * the node, switches the collider and runs the motor sound until the end is reached. A closing
 * door that finds something in its way goes up again until there is room.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>A door that rolls up under its lintel: the paint shops', and the garages'.</summary>
public sealed class RollerDoor : Component
{
    private const float Seconds = 0.9f, Thickness = 0.2f;
    /// <summary>How far up it lets a car through.</summary>
    private const float Passable = 0.6f;

    private readonly SoundSource _motor = new() { Clip = Sounds.GarageDoor, Loop = true, SpatialBlend = 1, MinDistance = 4, MaxDistance = 30, Group = SoundsManager.Machines };
    private SceneObject _leaf = null!;
    private int _node;
    private float _share;

    /// <summary>The building, whose node "door_front" is the door.</summary>
    public required ModelInstance Look { get; init; }
    public required Vector2 Size { get; init; }

    public bool IsOpen { get; private set; }

    public void Set(bool open)
    {
        if (IsOpen == open) return;
        IsOpen = open;
        _motor.Position = Transform.ToWorld(Middle);
    }

    protected override void OnCreated()
    {
        // The node must be found first, because Middle reads its rest pose.
        _node = Look.Model.File.FindNode("door_front");
        _leaf = new SceneObject("Door", Object);
        _leaf.Add(new BoxCollider { Center = Middle, Size = new(Size, Thickness), Surface = Surface.Metal });
    }

    protected override void OnDeactivated() => _motor.Stop();

    protected override void OnFrame()
    {
        // It comes down on nobody, and on no car.
        var target = IsOpen || _share > 0 && !Room.ForThing(Transform.ToWorld(Middle), new Vector3(Size, Thickness) * Transform.LocalScale, Transform.Rotation) ? 1 : 0;
        if (_share == target) return;
        if (!_motor.IsPlaying) _motor.Play();
        // The clamp makes _share hit 0 or 1 exactly, which the comparisons with target rely on.
        _share = Math.Clamp(_share + MathF.Sign(target - _share) * Clock.FrameTime / Seconds, 0, 1);
        const float rolledUp = 0.06f;
        var height = float.Lerp(1, rolledUp, Eases.InOutSine(_share));
        // Shrinks the door and lifts it by what it lost, so that its top stays put: halfway,
        // height is 0.53 and the lift 0.47 of Size.Y.
        Look.SetNodePose(_node, Matrix4x4.CreateScale(1, height, 1) * Matrix4x4.CreateTranslation(0, Size.Y * (1 - height), 0) * Look.Model.RestPose(_node));
        // The way is free from a share of 0.6, about 0.54 seconds into opening.
        _leaf.Active = _share < Passable;
        if (_share != target) return;
        _motor.Stop();
        Mixer.Main.PlayOnceAt(Sounds.GarageDoorStop, _motor.Position);
    }

    private Vector3 Middle => Look.Model.RestPose(_node).Translation + Vector3.UnitY * (Size.Y / 2);
}
