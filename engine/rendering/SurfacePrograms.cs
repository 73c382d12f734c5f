using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>The shader programs for every kind of surface, bent by bones or not.</summary>
internal sealed class SurfacePrograms
{
    private readonly Dictionary<(Surface, bool), ShaderProgram> _lit = [];
    private readonly Dictionary<(bool, bool), ShaderProgram> _shadow = [];
    private readonly uint _grain = PaintedTextures.Grain();

    /// <summary>Textures every program may need; set before the first draw of a frame.</summary>
    public uint ShadowMap { get; set; }
    public uint Bones { get; set; }

    public ShaderProgram Lit(Surface surface, bool skinned)
    {
        if (!_lit.TryGetValue((surface, skinned), out var program))
        {
            string[] bent = skinned ? ["SKINNED"] : [];
            _lit[(surface, skinned)] = program = surface switch
            {
                Surface.Gloss => new("surface.vert", "gloss.frag", [.. bent, "LIT_BY_PIXEL"]),
                Surface.Glass => new("surface.vert", "gloss.frag", [.. bent, "LIT_BY_PIXEL", "GLASS"]),
                Surface.Foliage => new("surface.vert", "surface.frag", [.. bent, "FOLIAGE"]),
                Surface.Ground => new("surface.vert", "ground.frag", [.. bent, "LIT_BY_PIXEL"]),
                Surface.Unlit => new("surface.vert", "surface.frag", [.. bent, "UNLIT"]),
                Surface.Water => new("surface.vert", "water.frag", [.. bent, "LIT_BY_PIXEL"]),
                _ => new("surface.vert", "surface.frag", bent),
            };
        }
        program.Use();
        program.Texture("shadowMap", 1, ShadowMap);
        if (surface is Surface.Ground or Surface.Water)
            program.Texture("grain", 2, _grain);
        if (skinned)
            program.Texture("bones", 3, Bones, GL.TextureBuffer);
        return program;
    }

    public ShaderProgram Shadow(Surface surface, bool skinned)
    {
        var sways = surface == Surface.Foliage;
        if (!_shadow.TryGetValue((sways, skinned), out var program))
        {
            string[] switches = [.. skinned ? ["SKINNED"] : Array.Empty<string>(), .. sways ? ["FOLIAGE"] : Array.Empty<string>(), "SHADOW"];
            _shadow[(sways, skinned)] = program = new("surface.vert", "shadow.frag", switches);
        }
        program.Use();
        if (skinned)
            program.Texture("bones", 3, Bones, GL.TextureBuffer);
        return program;
    }
}
