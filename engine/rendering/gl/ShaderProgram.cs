/*
 * Builds a program from two files: each is read with its includes, given the version and switches
 * on top, compiled and then linked. A fault in either step throws with the driver's log.
 * Afterwards Use must come before Texture and Set, which change the program in use and find their
 * uniforms through Place.
 */
using System.Runtime.InteropServices;
using System.Text;
using Engine.Platform;

namespace Engine.Rendering.Gl;

/// <summary>A linked pair of shaders out of assets/shaders, with optional switches set by #define.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly uint _id;
    /// <summary>
    /// Remembers -1 for unused names too, so the driver is asked once per name.
    /// </summary>
    private readonly Dictionary<string, int> _places = [];

    public ShaderProgram(string vertexFile, string fragmentFile, params string[] switches)
    {
        var vertex = Compile(GL.VertexShader, vertexFile, switches);
        var fragment = Compile(GL.FragmentShader, fragmentFile, switches);
        _id = GL.CreateProgram();
        GL.AttachShader(_id, vertex);
        GL.AttachShader(_id, fragment);
        GL.LinkProgram(_id);
        // An attached shader is only marked here, and goes when the program is deleted.
        GL.DeleteShader(vertex);
        GL.DeleteShader(fragment);
        int linked;
        GL.GetProgramiv(_id, GL.LinkStatus, &linked);
        if (linked == 0)
            throw new InvalidOperationException($"The shaders {vertexFile} and {fragmentFile} don't fit together: {Log(GL.GetProgramInfoLog)}");
        fixed (byte* name = "Frame\0"u8)
        {
            var block = GL.GetUniformBlockIndex(_id, name);
            // Programs without a block named Frame skip this; the others read it from binding
            // point 0.
            if (block != uint.MaxValue)
                GL.UniformBlockBinding(_id, block, 0);
        }
    }

    public void Use() => GL.UseProgram(_id);

    /// <summary>Binds a texture to a sampler of the program, which must be in use.</summary>
    public void Texture(string sampler, uint unit, uint texture, uint target = GL.Texture2D)
    {
        GL.ActiveTexture(GL.Texture0 + unit);
        GL.BindTexture(target, texture);
        // The sampler gets the number of the unit, not the name of the texture.
        GL.Uniform1i(Place(sampler), (int)unit);
        GL.ActiveTexture(GL.Texture0);
    }

    public void Set(string name, float x, float y = 0, float z = 0, float w = 0) => GL.Uniform4f(Place(name), x, y, z, w);

    private int Place(string name)
    {
        if (_places.TryGetValue(name, out var place))
            return place;
        fixed (byte* text = Encoding.ASCII.GetBytes(name + "\0"))
            place = GL.GetUniformLocation(_id, text);
        return _places[name] = place;
    }

    private uint Compile(uint kind, string file, string[] switches)
    {
        var source = new StringBuilder("#version 330 core\n");
        foreach (var name in switches)
            source.Append("#define ").Append(name).Append('\n');
        source.Append(ReadWithIncludes(file));

        var shader = GL.CreateShader(kind);
        var text = Marshal.StringToCoTaskMemUTF8(source.ToString());
        var start = (byte*)text;
        GL.ShaderSource(shader, 1, &start, null);
        Marshal.FreeCoTaskMem(text);
        GL.CompileShader(shader);
        int compiled;
        GL.GetShaderiv(shader, GL.CompileStatus, &compiled);
        return compiled != 0
            ? shader
            : throw new InvalidOperationException($"The shader {file} ({string.Join(' ', switches)}) has a fault: {Log(GL.GetShaderInfoLog, shader)}");
    }

    private static string ReadWithIncludes(string file)
    {
        const string include = "#include \"";
        var lines = File.ReadLines(AssetFolder.PathOf(Path.Combine("shaders", file)));
        // Cuts off the opening and the last character: #include "light.glsl" gives light.glsl. The
        // quote must therefore end the line, and files must not include each other in a circle.
        return string.Join('\n', lines.Select(line => line.StartsWith(include) ? ReadWithIncludes(line[include.Length..^1]) : line));
    }

    /// <summary>
    /// Reads the program's own log when no shader is given. Longer logs are cut to fit the 2048
    /// bytes, and length leaves out the closing zero.
    /// </summary>
    private string Log(delegate* unmanaged<uint, int, int*, byte*, void> read, uint? thing = null)
    {
        var text = stackalloc byte[2048];
        int length;
        read(thing ?? _id, 2048, &length, text);
        return Encoding.UTF8.GetString(text, length);
    }

    public void Dispose() => GL.DeleteProgram(_id);
}
