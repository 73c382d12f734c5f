namespace Engine.Rendering;

/// <summary>
/// A place to film from. Of all active ones the highest priority is on the air, and among equals the one that
/// became active last. The picture glides over to it in <see cref="BlendTime"/> seconds.
/// </summary>
public class VirtualCamera : Component
{
    public int Priority { get; set; }
    /// <summary>Vertical angle in radians.</summary>
    public float FieldOfView { get; set; } = 1;
    public float Near { get; set; } = 0.15f;
    public float Far { get; set; } = 1800;
    /// <summary>How long the picture takes to arrive here. 0 is a cut.</summary>
    public float BlendTime { get; set; } = 0.8f;

    /// <summary>Flies along with this, at an offset that turns with it.</summary>
    public Transform? Follow { get; set; }
    public Vector3 FollowOffset { get; set; }
    /// <summary>Seconds in which most of a change of place is caught up. 0 sits tight.</summary>
    public float FollowLag { get; set; }
    /// <summary>Keeps this in the middle of the picture.</summary>
    public Transform? LookAt { get; set; }
    public Vector3 LookAtOffset { get; set; }

    /// <summary>Whom it shows: slim things between him and the camera give way. None: everything stays as it is.</summary>
    public Vector3? Subject { get; set; }

    /// <summary>Rails to ride on, with the place measured in waypoints.</summary>
    public Spline? Dolly { get; set; }
    public float DollyPosition { get; set; }

    public bool IsOnAir => Cameras.OnAir == this;

    public virtual CameraView View =>
        new(Transform.DrawnPosition, Transform.DrawnRotation, FieldOfView, Near, Far);

    protected override void OnActivated()
    {
        Move(float.PositiveInfinity);
        Cameras.Add(this);
    }

    protected override void OnDeactivated() => Cameras.Remove(this);

    protected override void OnLateFrame() => Move(Clock.RealFrameTime);

    private void Move(float seconds)
    {
        if (Dolly is not null)
            Transform.Position = Dolly.AtWaypoint(DollyPosition);
        else if (Follow is { } target)
        {
            var wanted = target.DrawnPosition + Vector3.Transform(FollowOffset, target.DrawnRotation);
            var share = FollowLag <= 0 ? 1 : 1 - MathF.Exp(-seconds * 3 / FollowLag);
            Transform.Position = Vector3.Lerp(Transform.Position, wanted, share);
        }
        if (LookAt is { } subject)
            Transform.LookAt(subject.DrawnPosition + LookAtOffset);
    }
}
