using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>
/// The sun's view of the world, in two boxes side by side: a small sharp one around the camera and a wide one.
/// Moving things are added to the near one every frame.
/// </summary>
internal sealed class ShadowMaps : IDisposable
{
    private const float NearSize = 76, NearStep = 9, FarSize = 340, FarStep = 35;

    private readonly DepthPicture _all;
    private readonly Vector3 _toSun;
    private readonly int _size;

    public ShadowMaps(int size, Vector3 toSun)
    {
        (_size, _toSun) = (size, toSun);
        var toLight = Quaternion.Conjugate(Rotations.Looking(-toSun));
        Near = new KeptShadows(size, NearSize, NearStep, 2, 4, toLight);
        Far = new KeptShadows(size, FarSize, FarStep, 4, 8, toLight);
        _all = new DepthPicture(size * 2, size);
    }

    public KeptShadows Near { get; }
    public KeptShadows Far { get; }
    public uint Texture => _all.Texture;

    public bool Fits(int size, Vector3 toSun) => size == _size && Vector3.DistanceSquared(toSun, _toSun) < 1e-6f;

    public int FollowNear(in CameraView view, RenderWorld world)
    {
        var level = new Vector3(view.Forward.X, 0, view.Forward.Z);
        return Near.Follow(view.Position + level * (NearSize * 0.3f), world);
    }

    public int FollowFar(in CameraView view, RenderWorld world) => Far.Follow(view.Position, world);

    public void TakeFar() => _all.Copy(Far.Picture, _size, _size);

    /// <summary>Starts the near shadows of this frame from those of the still things.</summary>
    public Matrix4x4 BeginMoving()
    {
        _all.Copy(Near.Picture, 0, _size);
        return Near.Current.Clip;
    }

    /// <summary>Tells the shaders where in the two maps a place of the world lies.</summary>
    public void Describe(ref FrameData frame, ShadowMode mode)
    {
        var (near, far) = (Near.Current, Far.Current);
        frame.ShadowMatrix = near.Inside;
        if (!far.IsNone)
        {
            frame.FarShadowScale = new Vector4(near.Size / far.Size, 0);
            var offset = (near.Low - far.Low) / far.Size;
            frame.FarShadowOffset = new Vector4(offset.X, offset.Y, -offset.Z, 0);
        }
        frame.HazeTowardsSun.W = 1f / _size;
        frame.Zenith.W = far.IsNone ? 0 : 1;
        frame.MidSky.W = mode switch { ShadowMode.Soft => 2.7f, ShadowMode.Smooth => 0.7f, _ => 0 };
    }

    public void Dispose()
    {
        Near.Dispose();
        Far.Dispose();
        _all.Dispose();
    }
}
