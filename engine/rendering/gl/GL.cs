/*
 * Holds a table of native function pointers which Load fills through GlLoader, so that the
 * renderer calls the driver directly. Until Load has run they are null, and calling one brings the
 * process down. BindFramebuffer is a method around a private pointer instead, so that DrawnPasses
 * can set a fence before the framebuffer changes. A new function needs both a field and an
 * assignment in Load, and its signature must match OpenGL's own: the cast from a bare address
 * checks nothing.
 */
namespace Engine.Rendering.Gl;

/// <summary>The OpenGL 3.3 functions the renderer calls, by their usual names without the prefix.</summary>
internal static unsafe partial class GL
{
    /// <summary>Finds the functions. Call once, with the window open.</summary>
    public static void Load()
    {
        // A name that the driver lacks makes find throw a WindowException, which ends Load there
        // and leaves the later pointers null. On Windows wglGetProcAddress answers only while a
        // context is current, so the window has to come first.
        var find = GlLoader.Open();
        Enable = (delegate* unmanaged<uint, void>)find("glEnable");
        Disable = (delegate* unmanaged<uint, void>)find("glDisable");
        DepthMask = (delegate* unmanaged<byte, void>)find("glDepthMask");
        DepthFunc = (delegate* unmanaged<uint, void>)find("glDepthFunc");
        CullFace = (delegate* unmanaged<uint, void>)find("glCullFace");
        ColorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)find("glColorMask");
        BlendFunc = (delegate* unmanaged<uint, uint, void>)find("glBlendFunc");
        PolygonOffset = (delegate* unmanaged<float, float, void>)find("glPolygonOffset");
        Viewport = (delegate* unmanaged<int, int, int, int, void>)find("glViewport");
        Scissor = (delegate* unmanaged<int, int, int, int, void>)find("glScissor");
        ClearColor = (delegate* unmanaged<float, float, float, float, void>)find("glClearColor");
        Clear = (delegate* unmanaged<uint, void>)find("glClear");
        PixelStorei = (delegate* unmanaged<uint, int, void>)find("glPixelStorei");
        GenBuffers = (delegate* unmanaged<int, uint*, void>)find("glGenBuffers");
        DeleteBuffers = (delegate* unmanaged<int, uint*, void>)find("glDeleteBuffers");
        BindBuffer = (delegate* unmanaged<uint, uint, void>)find("glBindBuffer");
        BindBufferBase = (delegate* unmanaged<uint, uint, uint, void>)find("glBindBufferBase");
        BufferData = (delegate* unmanaged<uint, nint, void*, uint, void>)find("glBufferData");
        GenVertexArrays = (delegate* unmanaged<int, uint*, void>)find("glGenVertexArrays");
        DeleteVertexArrays = (delegate* unmanaged<int, uint*, void>)find("glDeleteVertexArrays");
        BindVertexArray = (delegate* unmanaged<uint, void>)find("glBindVertexArray");
        EnableVertexAttribArray = (delegate* unmanaged<uint, void>)find("glEnableVertexAttribArray");
        VertexAttribPointer = (delegate* unmanaged<uint, int, uint, byte, int, nint, void>)find("glVertexAttribPointer");
        VertexAttribDivisor = (delegate* unmanaged<uint, uint, void>)find("glVertexAttribDivisor");
        DrawArrays = (delegate* unmanaged<uint, int, int, void>)find("glDrawArrays");
        DrawElements = (delegate* unmanaged<uint, int, uint, nint, void>)find("glDrawElements");
        DrawElementsInstanced = (delegate* unmanaged<uint, int, uint, nint, int, void>)find("glDrawElementsInstanced");
        GenTextures = (delegate* unmanaged<int, uint*, void>)find("glGenTextures");
        DeleteTextures = (delegate* unmanaged<int, uint*, void>)find("glDeleteTextures");
        ActiveTexture = (delegate* unmanaged<uint, void>)find("glActiveTexture");
        BindTexture = (delegate* unmanaged<uint, uint, void>)find("glBindTexture");
        TexImage2D = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)find("glTexImage2D");
        TexParameteri = (delegate* unmanaged<uint, uint, int, void>)find("glTexParameteri");
        TexBuffer = (delegate* unmanaged<uint, uint, uint, void>)find("glTexBuffer");
        GenerateMipmap = (delegate* unmanaged<uint, void>)find("glGenerateMipmap");
        GenFramebuffers = (delegate* unmanaged<int, uint*, void>)find("glGenFramebuffers");
        DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)find("glDeleteFramebuffers");
        // Goes into the private field, since the public name belongs to the method that adds the
        // fence.
        _bindFramebuffer = (delegate* unmanaged<uint, uint, void>)find("glBindFramebuffer");
        FramebufferTexture2D = (delegate* unmanaged<uint, uint, uint, uint, int, void>)find("glFramebufferTexture2D");
        GenRenderbuffers = (delegate* unmanaged<int, uint*, void>)find("glGenRenderbuffers");
        DeleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)find("glDeleteRenderbuffers");
        BindRenderbuffer = (delegate* unmanaged<uint, uint, void>)find("glBindRenderbuffer");
        RenderbufferStorageMultisample = (delegate* unmanaged<uint, int, uint, int, int, void>)find("glRenderbufferStorageMultisample");
        FramebufferRenderbuffer = (delegate* unmanaged<uint, uint, uint, uint, void>)find("glFramebufferRenderbuffer");
        CheckFramebufferStatus = (delegate* unmanaged<uint, uint>)find("glCheckFramebufferStatus");
        BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)find("glBlitFramebuffer");
        DrawBuffer = (delegate* unmanaged<uint, void>)find("glDrawBuffer");
        ReadBuffer = (delegate* unmanaged<uint, void>)find("glReadBuffer");
        CreateShader = (delegate* unmanaged<uint, uint>)find("glCreateShader");
        ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)find("glShaderSource");
        CompileShader = (delegate* unmanaged<uint, void>)find("glCompileShader");
        GetShaderiv = (delegate* unmanaged<uint, uint, int*, void>)find("glGetShaderiv");
        GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)find("glGetShaderInfoLog");
        DeleteShader = (delegate* unmanaged<uint, void>)find("glDeleteShader");
        CreateProgram = (delegate* unmanaged<uint>)find("glCreateProgram");
        AttachShader = (delegate* unmanaged<uint, uint, void>)find("glAttachShader");
        LinkProgram = (delegate* unmanaged<uint, void>)find("glLinkProgram");
        GetProgramiv = (delegate* unmanaged<uint, uint, int*, void>)find("glGetProgramiv");
        GetProgramInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)find("glGetProgramInfoLog");
        DeleteProgram = (delegate* unmanaged<uint, void>)find("glDeleteProgram");
        UseProgram = (delegate* unmanaged<uint, void>)find("glUseProgram");
        GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)find("glGetUniformLocation");
        GetUniformBlockIndex = (delegate* unmanaged<uint, byte*, uint>)find("glGetUniformBlockIndex");
        UniformBlockBinding = (delegate* unmanaged<uint, uint, uint, void>)find("glUniformBlockBinding");
        Uniform1i = (delegate* unmanaged<int, int, void>)find("glUniform1i");
        Uniform4f = (delegate* unmanaged<int, float, float, float, float, void>)find("glUniform4f");
        GetIntegerv = (delegate* unmanaged<uint, int*, void>)find("glGetIntegerv");
        GetString = (delegate* unmanaged<uint, byte*>)find("glGetString");
        FenceSync = (delegate* unmanaged<uint, uint, nint>)find("glFenceSync");
        DeleteSync = (delegate* unmanaged<nint, void>)find("glDeleteSync");
    }

    /// <summary>Ends a pass: what follows is drawn elsewhere.</summary>
    public static void BindFramebuffer(uint target, uint frame)
    {
        // The fence must go in before the switch, behind the commands of the pass that ends.
        // Binding for reading or for drawing counts too: DepthPicture.Copy binds three times and
        // so calls Keep three times. The first call also asks GetString for the renderer's name,
        // so Load must have finished.
        DrawnPasses.Keep();
        _bindFramebuffer(target, frame);
    }

    public static delegate* unmanaged<uint, void> Enable;
    public static delegate* unmanaged<uint, void> Disable;
    /// <summary>
    /// OpenGL's booleans are one byte wide, so 1 and 0 stand for true and false here. At 0,
    /// clearing depth has no effect either.
    /// </summary>
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<uint, void> DepthFunc;
    public static delegate* unmanaged<uint, void> CullFace;
    public static delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    public static delegate* unmanaged<uint, uint, void> BlendFunc;
    /// <summary>
    /// Shifts depths only while PolygonOffsetFill is enabled.
    /// </summary>
    public static delegate* unmanaged<float, float, void> PolygonOffset;
    /// <summary>
    /// Binding a framebuffer doesn't change the viewport, so it has to be set again for a target of
    /// another size.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, void> Viewport;
    public static delegate* unmanaged<int, int, int, int, void> Scissor;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    /// <summary>
    /// Obeys the scissor and the write masks but not the viewport.
    /// </summary>
    public static delegate* unmanaged<uint, void> Clear;
    /// <summary>
    /// With UnpackAlignment at its default of 4, rows of pixels are read from multiples of four
    /// bytes: a row of 5 one-byte pixels takes up 8. Tightly packed rows of that kind need 1.
    /// </summary>
    public static delegate* unmanaged<uint, int, void> PixelStorei;
    /// <summary>
    /// The Gen functions write as many names as the count says, so the pointer needs room for them.
    /// 0 is never handed out, which lets it mean "none".
    /// </summary>
    public static delegate* unmanaged<int, uint*, void> GenBuffers;
    /// <summary>
    /// The Delete functions for buffers, vertex arrays, textures, framebuffers and renderbuffers
    /// pass over 0 silently.
    /// </summary>
    public static delegate* unmanaged<int, uint*, void> DeleteBuffers;
    public static delegate* unmanaged<uint, uint, void> BindBuffer;
    /// <summary>
    /// Ties a buffer to a numbered binding point; a uniform block reads from it once
    /// UniformBlockBinding has given the block the same number.
    /// </summary>
    public static delegate* unmanaged<uint, uint, uint, void> BindBufferBase;
    /// <summary>
    /// The size is in bytes and as wide as a pointer. The data is copied before the call returns,
    /// so memory need be pinned only for its duration.
    /// </summary>
    public static delegate* unmanaged<uint, nint, void*, uint, void> BufferData;
    public static delegate* unmanaged<int, uint*, void> GenVertexArrays;
    public static delegate* unmanaged<int, uint*, void> DeleteVertexArrays;
    /// <summary>
    /// A vertex array remembers its attributes and its element buffer, but not the buffer bound to
    /// ArrayBuffer. An element buffer bound while it is current therefore stays with it.
    /// </summary>
    public static delegate* unmanaged<uint, void> BindVertexArray;
    public static delegate* unmanaged<uint, void> EnableVertexAttribArray;
    /// <summary>
    /// The last argument is a byte offset into the buffer bound to ArrayBuffer at the time of the
    /// call, not an address. GpuMesh passes 12 for normals, which follow three floats of position.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, byte, int, nint, void> VertexAttribPointer;
    /// <summary>
    /// A divisor of 1 moves the attribute on once per instance, where 0 moves it once per vertex.
    /// </summary>
    public static delegate* unmanaged<uint, uint, void> VertexAttribDivisor;
    public static delegate* unmanaged<uint, int, int, void> DrawArrays;
    /// <summary>
    /// The offset counts bytes in the element buffer, not indices: starting at index 300 with
    /// two-byte indices means 600.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, nint, void> DrawElements;
    public static delegate* unmanaged<uint, int, uint, nint, int, void> DrawElementsInstanced;
    public static delegate* unmanaged<int, uint*, void> GenTextures;
    public static delegate* unmanaged<int, uint*, void> DeleteTextures;
    /// <summary>
    /// Chooses the unit that later calls of BindTexture act on, as Texture0 plus its number.
    /// </summary>
    public static delegate* unmanaged<uint, void> ActiveTexture;
    public static delegate* unmanaged<uint, uint, void> BindTexture;
    /// <summary>
    /// Null for the pixels reserves memory without filling it, as the render targets do.
    /// </summary>
    public static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexImage2D;
    public static delegate* unmanaged<uint, uint, int, void> TexParameteri;
    /// <summary>
    /// Makes a buffer the storage of the texture bound to TextureBuffer, so no pixels are copied.
    /// </summary>
    public static delegate* unmanaged<uint, uint, uint, void> TexBuffer;
    public static delegate* unmanaged<uint, void> GenerateMipmap;
    public static delegate* unmanaged<int, uint*, void> GenFramebuffers;
    public static delegate* unmanaged<int, uint*, void> DeleteFramebuffers;
    private static delegate* unmanaged<uint, uint, void> _bindFramebuffer;
    /// <summary>
    /// Attaches to whichever framebuffer is bound to the target, so the bind has to come first.
    /// </summary>
    public static delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D;
    public static delegate* unmanaged<int, uint*, void> GenRenderbuffers;
    public static delegate* unmanaged<int, uint*, void> DeleteRenderbuffers;
    public static delegate* unmanaged<uint, uint, void> BindRenderbuffer;
    /// <summary>
    /// A sample count of 0 gives plain storage. The attachments of one framebuffer must agree in
    /// their samples.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, int, int, void> RenderbufferStorageMultisample;
    public static delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer;
    public static delegate* unmanaged<uint, uint> CheckFramebufferStatus;
    /// <summary>
    /// Takes two opposite corners of the source and then of the destination, not a corner and a
    /// size. The source is what is bound to ReadFramebuffer, and the scissor limits what is
    /// written.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer;
    public static delegate* unmanaged<uint, void> DrawBuffer;
    public static delegate* unmanaged<uint, void> ReadBuffer;
    public static delegate* unmanaged<uint, uint> CreateShader;
    /// <summary>
    /// The lengths may be null when each text ends in a zero byte. The driver copies the text.
    /// </summary>
    public static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    public static delegate* unmanaged<uint, void> CompileShader;
    public static delegate* unmanaged<uint, uint, int*, void> GetShaderiv;
    /// <summary>
    /// Has the same signature as GetProgramInfoLog, which lets ShaderProgram.Log take either of
    /// them.
    /// </summary>
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog;
    public static delegate* unmanaged<uint, void> DeleteShader;
    public static delegate* unmanaged<uint> CreateProgram;
    public static delegate* unmanaged<uint, uint, void> AttachShader;
    /// <summary>
    /// Returns nothing on failure: the outcome has to be asked for with GetProgramiv and
    /// LinkStatus.
    /// </summary>
    public static delegate* unmanaged<uint, void> LinkProgram;
    public static delegate* unmanaged<uint, uint, int*, void> GetProgramiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetProgramInfoLog;
    public static delegate* unmanaged<uint, void> DeleteProgram;
    public static delegate* unmanaged<uint, void> UseProgram;
    /// <summary>
    /// Gives -1 for a name that the linked program doesn't use; setting a uniform at -1 is silently
    /// ignored.
    /// </summary>
    public static delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    /// <summary>
    /// Says "not found" with uint.MaxValue rather than -1, because its result is unsigned.
    /// </summary>
    public static delegate* unmanaged<uint, byte*, uint> GetUniformBlockIndex;
    public static delegate* unmanaged<uint, uint, uint, void> UniformBlockBinding;
    /// <summary>
    /// Acts on the program in use, as Uniform4f does, so UseProgram comes first.
    /// </summary>
    public static delegate* unmanaged<int, int, void> Uniform1i;
    public static delegate* unmanaged<int, float, float, float, float, void> Uniform4f;
    /// <summary>
    /// Writes as many numbers as the setting has, and the caller must provide the room: four for
    /// ViewportPlace.
    /// </summary>
    public static delegate* unmanaged<uint, int*, void> GetIntegerv;
    /// <summary>
    /// The text belongs to the driver and ends in a zero byte; it must not be freed.
    /// </summary>
    public static delegate* unmanaged<uint, byte*> GetString;
    /// <summary>
    /// The handle is a pointer, hence nint, and lives until it is given to DeleteSync.
    /// </summary>
    public static delegate* unmanaged<uint, uint, nint> FenceSync;
    public static delegate* unmanaged<nint, void> DeleteSync;
}
