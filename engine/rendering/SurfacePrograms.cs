/*
 * Builds shader programs on first request, keeps them by variant, and hands them back in use with
 * their textures bound. Lit serves the visible picture and Shadow the depth pictures; both take
 * their placement switch from SwitchFor. The caller sets the shared properties first, because each
 * call reads them as they stand at that moment.
 */
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>The shader programs for every kind of surface, bent by bones or not.</summary>
internal sealed class SurfacePrograms
{
    /// <summary>
    /// The shadow mode is part of the key, so changing Shadows builds new variants on demand while
    /// the old ones stay for switching back.
    /// </summary>
    private readonly Dictionary<(Surface, Placement, ShadowMode, bool), ShaderProgram> _lit = [];
    private readonly Dictionary<(bool, Placement), ShaderProgram> _shadow = [];
    private readonly uint _grain = PaintedTextures.Grain();
    private readonly uint _patterns = PaintedTextures.GroundPatterns();

    /// <summary>Textures every program may need; set before the first draw of a frame.</summary>
    public uint ShadowMap { get; set; }
    /// <summary>
    /// Read only for skinned placements, at texture unit 3 in both kinds of program.
    /// </summary>
    public uint Bones { get; set; }
    public ShadowMode Shadows { get; set; }

    /// <param name="dissolves">Draws only a share of the pixels.</param>
    public ShaderProgram Lit(Surface surface, Placement placement, bool dissolves)
    {
        if (!_lit.TryGetValue((surface, placement, Shadows, dissolves), out var program))
        {
            var placed = SwitchFor(placement);
            var shadows = Shadows switch { ShadowMode.Soft => "SOFT_SHADOWS", ShadowMode.Smooth => "SMOOTH_SHADOWS", _ => "HARD_SHADOWS" };
            var share = dissolves ? "DISSOLVES" : "WHOLE";
            // Foliage standing still under soft shadows, not dissolving, gives surface.frag with
            // STILL, SOFT_SHADOWS, WHOLE and FOLIAGE. Surfaces not named here get the plain
            // surface.frag.
            _lit[(surface, placement, Shadows, dissolves)] = program = surface switch
            {
                Surface.Gloss => new("surface.vert", "gloss.frag", [placed, shadows, share, "LIT_BY_PIXEL"]),
                Surface.Hot => new("surface.vert", "gloss.frag", [placed, shadows, share, "LIT_BY_PIXEL", "HOT"]),
                Surface.Glass => new("surface.vert", "gloss.frag", [placed, shadows, share, "LIT_BY_PIXEL", "GLASS"]),
                Surface.Foliage => new("surface.vert", "surface.frag", [placed, shadows, share, "FOLIAGE"]),
                Surface.Ground => new("surface.vert", "ground.frag", [placed, shadows, share, "LIT_BY_PIXEL", "GROUND"]),
                Surface.Unlit => new("surface.vert", "surface.frag", [placed, shadows, share, "UNLIT"]),
                Surface.Water => new("surface.vert", "water.frag", [placed, shadows, share, "LIT_BY_PIXEL"]),
                _ => new("surface.vert", "surface.frag", [placed, shadows, share]),
            };
        }
        // Runs for cached programs too, since the shadow map or bones may have changed since the
        // last call.
        program.Use();
        program.Texture("shadowMap", 1, ShadowMap);
        if (surface is Surface.Ground or Surface.Water)
            program.Texture("grain", 2, _grain);
        if (surface == Surface.Ground)
            program.Texture("patterns", 4, _patterns);
        if (placement == Placement.Skinned)
            program.Texture("bones", 3, Bones, GL.TextureBuffer);
        return program;
    }

    public ShaderProgram Shadow(Surface surface, Placement placement, bool dissolves)
    {
        // Only foliage needs its own shadow variant: still Gloss and still Ground both look up
        // (false, Still) and share one program.
        var sways = surface == Surface.Foliage;
        if (!_shadow.TryGetValue((sways, placement), out var program))
        {
            _shadow[(sways, placement)] = program = new("surface.vert", "shadow.frag", SwitchFor(placement), sways ? "FOLIAGE" : "SOLID", "SHADOW");
        }
        program.Use();
        if (placement == Placement.Skinned)
            program.Texture("bones", 3, Bones, GL.TextureBuffer);
        return program;
    }

    /// <summary>
    /// Any placement other than Still or Skinned counts as POSED.
    /// </summary>
    private static string SwitchFor(Placement placement) => placement switch
    {
        Placement.Still => "STILL",
        Placement.Skinned => "SKINNED",
        _ => "POSED",
    };
}
