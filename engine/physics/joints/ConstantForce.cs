using System.Numerics;

namespace Engine.Physics;

/// <summary>A steady push on the body of the same object: wind, a thruster, a balloon.</summary>
public sealed class ConstantForce : Component, IStepPart
{
    /// <summary>Newtons, in the world's directions.</summary>
    public Vector3 Force { get; set; }

    /// <summary>Newtons, in the object's own directions.</summary>
    public Vector3 RelativeForce { get; set; }

    /// <summary>Newton metres, in the world's directions.</summary>
    public Vector3 Torque { get; set; }

    protected override void OnActivated() => PhysicsWorld.AddPushing(this);
    protected override void OnDeactivated() => PhysicsWorld.RemovePushing(this);

    void IStepPart.Step(float time)
    {
        if (Object.Get<Rigidbody>() is not { IsRunning: true } body) return;
        var force = Force + Vector3.Transform(RelativeForce, Transform.Rotation);
        if (force != default) body.AddForce(force);
        if (Torque != default) body.AddTorque(Torque);
    }
}
