using Engine;
using Engine.Rendering;

namespace Game.Avatar;

/// <summary>A camera that follows somebody. The last one that was given a target is <see cref="Instance"/>.</summary>
public abstract class CameraControllerBase : Component
{
    private static CameraControllerBase? _instance;

    public static CameraControllerBase? Instance => _instance.Alive();

    public VirtualCamera Camera { get; private set; } = null!;
    public Transform? FollowTransform { get; private set; }

    public virtual void SetFollowTransform(Transform target)
    {
        _instance = this;
        FollowTransform = target;
    }

    protected override void OnCreated() => Camera = Object.GetOrAdd<VirtualCamera>();
}
