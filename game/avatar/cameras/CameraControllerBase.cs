using Engine.Rendering;

namespace Game.Avatar;

/// <summary>A camera that follows a person. The last one that was given a target is <see cref="Instance"/>.</summary>
public abstract class CameraControllerBase : Component
{
    public static CameraControllerBase? Instance { get => field.Alive(); private set; }

    public VirtualCamera Camera { get; private set; } = null!;
    public Transform? FollowTransform { get; private set; }

    public virtual void SetFollowTransform(Transform target)
    {
        Instance = this;
        FollowTransform = target;
    }

    protected override void OnCreated() => Camera = Object.GetOrAdd<VirtualCamera>();
}
