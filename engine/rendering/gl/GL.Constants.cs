/*
 * Names the numbers that the OpenGL functions of this class take, with the values of the OpenGL
 * headers. The driver sees the bare number, so a wrong digit still compiles and shows up as an
 * OpenGL error or a wrong picture.
 */
namespace Engine.Rendering.Gl;

internal static unsafe partial class GL
{
    public const uint DepthBufferBit = 0x100, ColorBufferBit = 0x4000;
    public const uint Triangles = 4;
    public const uint LessOrEqual = 0x203;
    /// <summary>
    /// Blend factors, though Zero also serves DrawBuffer and ReadBuffer as "no colour buffer",
    /// which has the same value.
    /// </summary>
    public const uint Zero = 0, One = 1, SrcAlpha = 0x302, OneMinusSrcAlpha = 0x303;
    public const uint Back = 0x405;
    public const uint CullFaceTest = 0xB44, DepthTest = 0xB71, Blend = 0xBE2, ScissorTest = 0xC11, PolygonOffsetFill = 0x8037;
    public const uint Byte = 0x1400, UnsignedByte = 0x1401, UnsignedShort = 0x1403, UnsignedInt = 0x1405, Float = 0x1406;
    public const uint ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, UniformBuffer = 0x8A11, TextureBuffer = 0x8C2A;
    public const uint StaticDraw = 0x88E4, StreamDraw = 0x88E0;
    public const uint Texture2D = 0xDE1, Texture0 = 0x84C0;
    public const uint MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803, CompareMode = 0x884C, CompareFunc = 0x884D;
    /// <summary>
    /// These are int because TexParameteri takes its value so; BlitFramebuffer wants its filter as
    /// uint, hence the casts there.
    /// </summary>
    public const int Nearest = 0x2600, Linear = 0x2601, LinearMipmapLinear = 0x2703, Repeat = 0x2901, ClampToEdge = 0x812F, CompareRefToTexture = 0x884E;
    public const uint UnpackAlignment = 0xCF5;
    public const uint Red = 0x1903, Rgba = 0x1908, DepthComponent = 0x1902;
    /// <summary>
    /// TexImage2D takes the internal format as int, while renderbuffer storage takes uint, so
    /// RenderTarget.Attach casts.
    /// </summary>
    public const int R8 = 0x8229, Rgba8 = 0x8058, Rgba32F = 0x8814, DepthComponent16 = 0x81A5, DepthComponent24 = 0x81A6;
    public const uint Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41;
    public const uint ColorAttachment0 = 0x8CE0, DepthAttachment = 0x8D00, FramebufferComplete = 0x8CD5, ViewportPlace = 0xBA2;
    public const uint FragmentShader = 0x8B30, VertexShader = 0x8B31, CompileStatus = 0x8B81, LinkStatus = 0x8B82;
    public const uint RendererName = 0x1F01, AllCommandsComplete = 0x9117;
}
