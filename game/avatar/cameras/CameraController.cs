namespace Game.Avatar;

/// <summary>Watches a person from one side of the world, however he turns.</summary>
public sealed class CameraController : CameraControllerBase
{
    public float verticalOffset { get; init; } = 2;
    /// <summary>To the south, in metres.</summary>
    public float distanceOffset { get; init; } = 7;

    protected override void OnLateFrame()
    {
        if (FollowTransform is not { Object.IsDestroyed: false } followed) return;
        var above = followed.DrawnPosition + Vector3.UnitY * verticalOffset;
        Transform.Position = above + Vector3.UnitZ * distanceOffset;
        Transform.LookAt(above);
    }
}
