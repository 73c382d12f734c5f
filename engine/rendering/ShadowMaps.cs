using System.Numerics;
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>
/// The sun's view of the world, in two boxes side by side: a small sharp one around the camera and a wide one.
/// Shadows of still things are drawn once and kept until the camera has gone some way; moving things are added to
/// a copy of the near ones every frame.
/// </summary>
internal sealed unsafe class ShadowMaps : IDisposable
{
    private const float NearSize = 76, NearStep = 9, FarSize = 340, FarStep = 40, Depth = 420;
    private const float LongestShadow = 30;

    private readonly DepthPicture _still, _all;
    private readonly Quaternion _toLight;
    private readonly Vector3 _toSun;
    private Box _near, _far;
    private int _nearVersion = -1, _farVersion = -1;

    public ShadowMaps(int size, Vector3 toSun)
    {
        (Size, _toSun) = (size, toSun);
        _toLight = Quaternion.Conjugate(Rotations.Looking(-toSun));
        (_still, _all) = (new DepthPicture(size, size), new DepthPicture(size * 2, size));
    }

    public int Size { get; }
    public uint Texture => _all.Texture;
    public Matrix4x4 NearClip => Clip(_near);
    public Matrix4x4 FarClip => Clip(_far);

    public bool Fits(int size, Vector3 toSun) => size == Size && Vector3.DistanceSquared(toSun, _toSun) < 1e-6f;

    /// <summary>Moves the near box along with the camera. True when its still shadows have to be drawn again.</summary>
    public bool FollowNear(in CameraView view, RenderWorld world)
    {
        var flat = Vector3.Normalize(new Vector3(view.Forward.X, 0, view.Forward.Z) + new Vector3(1e-5f, 0, 0));
        return Follow(ref _near, ref _nearVersion, view.Position + flat * (NearSize * 0.3f), NearSize, NearStep, world);
    }

    public bool FollowFar(in CameraView view, RenderWorld world) =>
        Follow(ref _far, ref _farVersion, view.Position, FarSize, FarStep, world);

    public void BeginFar() => _all.Begin(Size, 0, Size);
    public void BeginStill() => _still.Begin(0, 0, Size);

    /// <summary>Starts the near shadows of this frame from those of the still things.</summary>
    public void BeginMoving() => _all.BeginWith(_still, Size);

    /// <summary>Tells the shaders where in the two maps a place of the world lies.</summary>
    public void Describe(ref FrameData frame, ShadowMode mode)
    {
        frame.ShadowMatrix = ToBox(_near);
        frame.FarShadowScale = new Vector4((_near.High - _near.Low) / (_far.High - _far.Low), 0);
        var offset = (_near.Low - _far.Low) / (_far.High - _far.Low);
        frame.FarShadowOffset = new Vector4(offset.X, offset.Y, -offset.Z, 0);
        frame.HazeTowardsSun.W = 1f / Size;
        frame.Zenith.W = 1;
        // Even hard edges get a little smoothing where the maps are fine enough to pay for it.
        frame.MidSky.W = mode == ShadowMode.Soft ? 1.9f : Size > 1024 ? 0.7f : 0;
    }

    private bool Follow(ref Box box, ref int drawnVersion, Vector3 centre, float size, float step, RenderWorld world)
    {
        var wanted = Vector3.Transform(centre, _toLight);
        var half = new Vector3(size, size, Depth) / 2;
        var changed = drawnVersion < 0 || world.StillThingsChanged(drawnVersion, centre, size * 0.75f + LongestShadow);
        drawnVersion = world.StillVersion;
        if (!changed && (wanted - box.Low - half).Length() < step)
            return false;
        // The box moves by whole pixels, so that the edges of shadows stay where they are.
        var pixel = size / Size;
        wanted = new Vector3(MathF.Round(wanted.X / pixel) * pixel, MathF.Round(wanted.Y / pixel) * pixel, MathF.Round(wanted.Z));
        box = new Box(wanted - half, wanted + half);
        return true;
    }

    private Matrix4x4 ToBox(in Box box)
    {
        var size = box.High - box.Low;
        // The light looks along -Z, while depth grows away from it.
        return Matrix4x4.CreateFromQuaternion(_toLight) * Matrix4x4.CreateTranslation(-box.Low)
            * Matrix4x4.CreateScale(1 / size.X, 1 / size.Y, -1 / size.Z) * Matrix4x4.CreateTranslation(0, 0, 1);
    }

    private Matrix4x4 Clip(in Box box) => ToBox(box) * Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(-1, -1, -1);

    public void Dispose()
    {
        _still.Dispose();
        _all.Dispose();
    }

    private readonly record struct Box(Vector3 Low, Vector3 High);
}
