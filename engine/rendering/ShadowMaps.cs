using System.Numerics;
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>
/// The sun's view of the world, in two boxes side by side: a small sharp one around the camera, drawn every frame,
/// and a wide one for still things that is kept until the camera has gone some way.
/// </summary>
internal sealed unsafe class ShadowMaps : IDisposable
{
    private const float NearSize = 56, FarSize = 340, Depth = 420;
    private const float FarStep = 24;

    private readonly uint _frame;
    private readonly Quaternion _toLight;
    private readonly Vector3 _toSun;
    private Box _near, _far;
    private int _farVersion = -1;

    public int Size { get; }
    public uint Texture { get; }

    public ShadowMaps(int size, Vector3 toSun)
    {
        (Size, _toSun) = (size, toSun);
        _toLight = Quaternion.Conjugate(CameraView.RotationTowards(-toSun));
        uint id;
        GL.GenTextures(1, &id);
        Texture = id;
        GL.BindTexture(GL.Texture2D, id);
        GL.TexImage2D(GL.Texture2D, 0, GL.DepthComponent16, size * 2, size, 0, GL.DepthComponent, GL.UnsignedInt, null);
        Textures.SetSampling(GL.Linear, GL.Linear, GL.ClampToEdge);
        GL.TexParameteri(GL.Texture2D, GL.CompareMode, GL.CompareRefToTexture);
        GL.TexParameteri(GL.Texture2D, GL.CompareFunc, (int)GL.LessOrEqual);
        GL.GenFramebuffers(1, &id);
        _frame = id;
        GL.BindFramebuffer(GL.Framebuffer, _frame);
        GL.FramebufferTexture2D(GL.Framebuffer, GL.DepthAttachment, GL.Texture2D, Texture, 0);
        GL.DrawBuffer(GL.Zero);
        GL.ReadBuffer(GL.Zero);
    }

    public bool Fits(int size, Vector3 toSun) => size == Size && Vector3.DistanceSquared(toSun, _toSun) < 1e-6f;

    /// <summary>Moves the boxes along with the camera. True when the far one has to be drawn again.</summary>
    public bool Follow(in CameraView view, int staticVersion)
    {
        var flat = new Vector3(view.Forward.X, 0, view.Forward.Z);
        _near = BoxAround(view.Position + flat * (NearSize * 0.36f), NearSize, NearSize / Size);
        var far = BoxAround(view.Position, FarSize, FarStep);
        if (staticVersion == _farVersion && (far.Low - _far.Low).Length() < FarStep * 1.5f)
            return false;
        (_far, _farVersion) = (far, staticVersion);
        return true;
    }

    public Matrix4x4 NearClip => Clip(_near);
    public Matrix4x4 FarClip => Clip(_far);

    public void BeginNear() => Begin(0);
    public void BeginFar() => Begin(Size);

    /// <summary>Tells the shaders where in the two maps a place of the world lies.</summary>
    public void Describe(ref FrameData frame, ShadowMode mode)
    {
        frame.ShadowMatrix = ToBox(_near);
        frame.FarShadowScale = new Vector4((_near.High - _near.Low) / (_far.High - _far.Low), 0);
        var offset = (_near.Low - _far.Low) / (_far.High - _far.Low);
        frame.FarShadowOffset = new Vector4(offset.X, offset.Y, -offset.Z, 0);
        frame.HazeTowardsSun.W = 1f / Size;
        frame.Zenith.W = 1;
        frame.MidSky.W = mode == ShadowMode.Soft ? 1.6f : 0;
    }

    private void Begin(int left)
    {
        GL.BindFramebuffer(GL.Framebuffer, _frame);
        GL.Viewport(left, 0, Size, Size);
        GL.Enable(GL.ScissorTest);
        GL.Scissor(left, 0, Size, Size);
        GL.Clear(GL.DepthBufferBit);
        GL.Disable(GL.ScissorTest);
    }

    /// <summary>The box moves in whole steps, so that the edges of shadows don't crawl.</summary>
    private Box BoxAround(Vector3 centre, float size, float step)
    {
        var seen = Vector3.Transform(centre, _toLight);
        seen = new Vector3(MathF.Round(seen.X / step) * step, MathF.Round(seen.Y / step) * step, MathF.Round(seen.Z / 8) * 8);
        var half = new Vector3(size, size, Depth) / 2;
        return new Box(seen - half, seen + half);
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
        var (frame, texture) = (_frame, Texture);
        GL.DeleteFramebuffers(1, &frame);
        GL.DeleteTextures(1, &texture);
    }

    private readonly record struct Box(Vector3 Low, Vector3 High);
}
