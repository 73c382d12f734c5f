/*
 * Packs camera, sun and air into one block of uniforms and hands it to the shaders. SetLighting
 * and SetCamera fill separate fields, so either may come first, and both leave ShadowMatrix, the
 * FarShadow fields and Subject alone. FrameBuffer.Send then copies the struct as it lies in
 * memory, so later changes count only once it is sent again.
 */
using System.Runtime.InteropServices;
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>The values all shaders share, in the order of frame.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameData
{
    public Matrix4x4 ViewProjection;
    public Matrix4x4 ShadowMatrix;
    public Vector4 Camera, CameraRight, CameraUp;
    public Vector4 ToSun, SunLight, SkyLight, GroundLight;
    public Vector4 Haze, HazeTowardsSun, Zenith, MidSky;
    public Vector4 FarShadowScale, FarShadowOffset;
    public Vector4 SunHeading;
    public Vector4 Subject;

    public void SetLighting(Lighting light)
    {
        // ToSun must lean off the vertical, for without a level part there is no direction to
        // normalise.
        var level = Vector2.Normalize(new Vector2(light.ToSun.X, light.ToSun.Z));
        SunHeading = new Vector4(level, 0, 0);
        ToSun = new Vector4(light.ToSun, light.Wind);
        SunLight = new Vector4(light.SunLight, light.ShadowDepth);
        SkyLight = new Vector4(light.SkyLight, 0);
        GroundLight = new Vector4(light.GroundLight, 0);
        // The air's colours are given as the screen shows them, so the film curve is undone here
        // before the shaders apply it.
        Haze = new Vector4(Colours.Undevelop(light.Haze), 1 / light.ClearSight);
        HazeTowardsSun = new Vector4(Colours.Undevelop(light.HazeTowardsSun), 0);
        MidSky = new Vector4(Colours.Undevelop(light.MidSky), 0);
        Zenith = new Vector4(Colours.Undevelop(light.Zenith), 0);
    }

    /// <summary>Seconds after which the waves begin anew, where they began. Counted on, they would stutter in the end.</summary>
    private const double WavesReturn = 1000;

    public void SetCamera(in CameraView view, int width, int height, double seconds)
    {
        ViewProjection = view.ViewProjection(width / (float)height);
        // The remainder is taken as a double, before the cast: at 100000 seconds a float moves in
        // steps of about 0.008.
        Camera = new Vector4(view.Position, (float)(seconds % WavesReturn));
        CameraRight = new Vector4(view.Right, MathF.Tan(view.FieldOfView / 2));
        CameraUp = new Vector4(view.Up, height / 2f);
    }
}

/// <summary>The copy of <see cref="FrameData"/> that the shaders read.</summary>
internal sealed unsafe class FrameBuffer
{
    private readonly uint _buffer;

    public FrameBuffer()
    {
        uint id;
        GL.GenBuffers(1, &id);
        _buffer = id;
    }

    public void Send(in FrameData data)
    {
        GL.BindBuffer(GL.UniformBuffer, _buffer);
        fixed (FrameData* start = &data)
            GL.BufferData(GL.UniformBuffer, sizeof(FrameData), start, GL.StreamDraw);
        GL.BindBufferBase(GL.UniformBuffer, 0, _buffer);
    }
}
