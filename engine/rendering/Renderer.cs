using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Draws a <see cref="RenderWorld"/> as a camera sees it. Make one when the window is open.</summary>
public sealed unsafe class Renderer
{
    /// <summary>How far away a thing is drawn more simply, and more simply still, in times its own size.</summary>
    private const float Coarse = 18, Faint = 100;
    /// <summary>The same for people, of whom at last only outline and colours are left: bending them costs more than placing a thing.</summary>
    private const float CoarsePerson = 9, FaintPerson = 17;
    /// <summary>Where those people are drawn in one piece who stay in their place; the others are when they are coarse.</summary>
    private const float WholeExtra = 4.5f;
    /// <summary>At least so far does the <see cref="RenderSettings.DetailDistance"/> reach here: else people across the street lose their legs, and awnings their posts.</summary>
    private const float ShapeKept = 0.75f;
    /// <summary>Beyond it nobody could read a number plate, and each would be a draw of its own.</summary>
    private const float MarksRead = 7;
    /// <summary>Metres to a person whose shadow is drawn as simply as that, and to the last one who throws any.</summary>
    private const float FaintShadow = 8, LastShadow = 32;
    /// <summary>Metres from the lens within which awnings can hide what it shows.</summary>
    private const float AtHand = 7;

    /// <summary>Houses that dissolve, people and cars that come and go, letters, shop windows, a gun that has fired.</summary>
    private static readonly (Surface, Placement, bool Dissolves)[] MetLater =
    [
        (Surface.Solid, Placement.Still, true), (Surface.Foliage, Placement.Still, true), (Surface.Glass, Placement.Still, true),
        (Surface.Solid, Placement.Skinned, true), (Surface.Solid, Placement.Posed, true), (Surface.Foliage, Placement.Posed, true), (Surface.Gloss, Placement.Posed, true),
        (Surface.Unlit, Placement.Posed, false), (Surface.Unlit, Placement.Still, false), (Surface.Glass, Placement.Still, false), (Surface.Hot, Placement.Posed, false),
    ];

    private readonly FrameBuffer _frameBuffer;
    private readonly BoneTexture _bones;
    private readonly DrawList _list;
    private readonly SurfacePrograms _programs;
    private readonly Sky _sky;
    private readonly PictureFinish _finish;
    private readonly EffectCanvas _effects;
    private readonly Occlusion _occlusion = new();
    private RenderTarget? _picture;
    private ShadowMaps? _shadows;
    private ShadowMode? _rehearsed;
    private int _nextRehearsal;

    /// <summary>Begins with what needs no window.</summary>
    public static void Prepare() => PaintedTextures.Prepare();

    public Renderer()
    {
        GL.Load();
        _frameBuffer = new FrameBuffer();
        _bones = new BoneTexture();
        _list = new DrawList();
        _programs = new SurfacePrograms();
        _sky = new Sky();
        _finish = new PictureFinish();
        _effects = new EffectCanvas();
    }

    public RenderSettings Settings { get; set; } = RenderSettings.High;
    public RenderStatistics Statistics { get; private set; }

    /// <summary>Draws into the window. What belongs on top, such as the screens, comes after.</summary>
    public void Draw(RenderWorld world, in CameraView view, int width, int height, double seconds)
    {
        GlState.Take();
        var (w, h) = (Math.Max(1, (int)(width * Settings.Scale)), Math.Max(1, (int)(height * Settings.Scale)));
        if (_picture is null || (_picture.Width, _picture.Height, _picture.Samples) != (w, h, Settings.Samples))
        {
            _picture?.Dispose();
            _picture = new RenderTarget(w, h, Settings.Samples);
        }
        DrawPicture(world, view, _picture, seconds, shadows: Settings.Shadows, sky: true);
        _finish.ShowInWindow(_picture, width, height, Settings.Glow);
        GlState.GiveBack();
    }

    /// <summary>Takes a picture of a world, which may be another than the one in the window. Do it before drawing that.</summary>
    public void Take(WorldPhoto photo, RenderWorld world, in CameraView view, double seconds)
    {
        GlState.Take();
        // Single things on a stage throw none.
        DrawPicture(world, view, photo.Taken, seconds, photo.ClearBackground ? ShadowMode.None : Settings.Shadows, sky: !photo.ClearBackground);
        _finish.ShowIn(photo.Finished, photo.Taken);
        GlState.GiveBack();
    }

    /// <summary>Draws a picture that was taken once more, through a shader of its own.</summary>
    public void Redraw(WorldPhoto photo, string shader)
    {
        GlState.Take();
        photo.Finished = PictureFinish.Through(shader, photo.Finished);
        GlState.GiveBack();
    }

    private void DrawPicture(RenderWorld world, in CameraView view, RenderTarget target, double seconds, ShadowMode shadows, bool sky)
    {
        foreach (var instance in world.Moving)
            instance.FollowCarrier();
        var aspect = target.Width / (float)target.Height;
        var frame = new FrameData();
        frame.SetLighting(world.Lighting);
        frame.SetCamera(view, target.Width, target.Height, seconds);
        if (shadows != ShadowMode.None)
            frame.Subject = new Vector4(world.Subject.Place, world.Subject.Strength);
        GpuMesh.FreeAbandoned();
        _bones.Begin();
        _list.ResetCounts();

        if (shadows == ShadowMode.None || world.Lighting.ShadowDepth <= 0)
            frame.SunLight.W = 0;
        else
            DrawShadows(world, view, ref frame);
        var shadowCalls = _list.Calls;

        _frameBuffer.Send(frame);
        target.Bind();
        GL.Clear(GL.DepthBufferBit | GL.ColorBufferBit);
        if (shadows != ShadowMode.None)
            Rehearse(shadows);
        GatherVisible(world, view, frame.ViewProjection);
        _bones.Send();
        _list.DrawSolid(_programs.Lit, hidesBacks: true);
        if (sky)
            _sky.Draw(view, aspect);

        GL.Enable(GL.Blend);
        GL.DepthMask(0);
        _list.DrawSeeThrough(_programs.Lit);
        _effects.Begin(view, world.Lighting);
        foreach (var effect in world.Effects)
            effect.Draw(_effects);
        var effectCalls = _effects.Flush();
        target.Resolve();
        Statistics = new RenderStatistics(_list.Calls + effectCalls, shadowCalls, _list.Triangles);
    }

    /// <summary>
    /// Drivers finish a program when it is first drawn with, which can take longer than a frame. What is first met while
    /// driving is tried out soon after the start, one program a frame, on a triangle that nobody sees.
    /// </summary>
    private void Rehearse(ShadowMode shadows)
    {
        if (_rehearsed != shadows)
            (_rehearsed, _nextRehearsal) = (shadows, 0);
        if (_nextRehearsal == MetLater.Length)
            return;
        var (surface, placement, dissolves) = MetLater[_nextRehearsal++];
        var nothing = new MeshData("solid", new Vector3[3], new Vector3[3], new VertexColour[3], [0, 1, 2]);
        if (placement == Placement.Skinned)
            nothing = nothing with { Joints = new Joints4[3], Weights = new Vector4[3] };
        using var mesh = new GpuMesh(new PackedMesh(nothing), placement == Placement.Still);
        _list.Add(mesh, surface, InstanceData.Plain, share: dissolves ? (0, 0.5f) : null);
        _list.DrawSolid(_programs.Lit, hidesBacks: true);
    }

    private void DrawShadows(RenderWorld world, in CameraView view, ref FrameData frame)
    {
        if (_shadows is null || !_shadows.Fits(Settings.ShadowSize, world.Lighting.ToSun))
        {
            _shadows?.Dispose();
            _shadows = new ShadowMaps(Settings.ShadowSize, world.Lighting.ToSun);
        }
        _programs.ShadowMap = _shadows.Texture;
        _programs.Bones = _bones.Texture;
        GL.ColorMask(0, 0, 0, 0);
        GL.Disable(GL.CullFaceTest);
        GL.Enable(GL.PolygonOffsetFill);
        GL.PolygonOffset(1.6f, 3);

        var camera = frame.ViewProjection;
        var nearTiles = _shadows.FollowNear(view, world);
        for (var tiles = nearTiles; tiles > 0; tiles--)
        {
            DrawCasters(world, _shadows.Near.BeginTile(), Casters.Still, smallest: 0.2f, view.Position, ref frame);
            _shadows.Near.EndTile();
        }
        // One tile a frame is enough; the far ones can wait.
        for (var tiles = nearTiles == 1 ? 0 : _shadows.FollowFar(view, world); tiles > 0; tiles--)
        {
            DrawCasters(world, _shadows.Far.BeginTile(), Casters.StillAndFar, smallest: 1.6f, view.Position, ref frame);
            if (_shadows.Far.EndTile())
                _shadows.TakeFar();
        }
        var near = _shadows.BeginMoving();
        GL.PolygonOffset(2.5f, 8); // coarse twins must not throw shadows on their own paint
        DrawCasters(world, near, Casters.Moving, smallest: 0.15f, view.Position, ref frame);

        frame.ViewProjection = camera;
        _shadows.Describe(ref frame, Settings.Shadows);
        _programs.Shadows = Settings.Shadows;
        GL.Disable(GL.PolygonOffsetFill);
        GL.Enable(GL.CullFaceTest);
        GL.ColorMask(1, 1, 1, 1);
    }

    private enum Casters { Still, StillAndFar, Moving }

    private void DrawCasters(RenderWorld world, in Matrix4x4 clip, Casters casters, float smallest, Vector3 eye, ref FrameData frame)
    {
        frame.ViewProjection = clip;
        _frameBuffer.Send(frame);
        var light = new Frustum(clip);
        if (casters != Casters.Moving)
            foreach (var still in world.Statics)
                if (still is { Visible: true, CastsShadow: true, VisibleFrom: 0 } && still.Material.Surface != Surface.Water && light.Sees(still.Bounds))
                    foreach (var section in still.Sections)
                        if (light.Sees(section.Bounds))
                            _list.Add(section.MeshAt(casters == Casters.Still ? 30 : 200), ShadowSurface(still.Material), InstanceData.Plain);
        foreach (var instance in casters == Casters.Moving ? world.Moving : world.Still)
        {
            var isPerson = instance.Bones is not null;
            if (!instance.Visible || !instance.CastsShadow || instance.VisibleFrom > 0 || instance.Opacity < 0.5f
                || isPerson && casters == Casters.StillAndFar)
                continue;
            var (centre, radius) = instance.Ball;
            if (radius < smallest || !light.Sees(centre, radius))
                continue;
            var away = isPerson ? Vector3.Distance(centre, eye) : 0;
            if (isPerson && casters == Casters.Moving && away > LastShadow)
                continue;
            // The simple twin of a car throws the same shadow.
            foreach (var piece in instance.Model.Far?.Whole ?? instance.Pieces)
            {
                if (piece.Material.Surface is Surface.Glass or Surface.Water || piece.Material.Mark is not null)
                    continue;
                var data = InstanceData.At(instance.PoseOf(piece));
                if (instance.Bones is { } bones)
                    data.Effect.Y = _bones.PlaceOf(bones);
                var mesh = away > FaintShadow || isPerson && casters == Casters.Still ? piece.FaintMesh(radius)
                    : casters == Casters.Still ? piece.Mesh
                    : piece.CoarseMesh(radius);
                _list.Add(mesh, ShadowSurface(piece.Material), data);
            }
        }
        _bones.Send();
        _list.DrawSolid(_programs.Shadow, hidesBacks: false);
    }

    private static Surface ShadowSurface(Material material) =>
        material.Surface == Surface.Foliage ? Surface.Foliage : Surface.Solid;

    private void GatherVisible(RenderWorld world, in CameraView view, in Matrix4x4 viewProjection)
    {
        var frustum = new Frustum(viewProjection);
        _occlusion.Draw(world.Occluders, view, viewProjection, frustum);
        GatherStatics(world, view, frustum);
        GatherInstances(world.Still, world, view, frustum);
        GatherInstances(world.Moving, world, view, frustum);
    }

    private void GatherStatics(RenderWorld world, in CameraView view, in Frustum frustum)
    {
        var reach = Settings.DetailDistance;
        foreach (var still in world.Statics)
        {
            if (!still.Visible || still.Share.To <= still.Share.From || !frustum.Sees(still.Bounds) || _occlusion.Hides(still.Bounds))
                continue;
            var distance = DistanceTo(still.Bounds, view.Position);
            if (distance < still.VisibleFrom * reach || distance >= still.VisibleTo * reach)
                continue;
            foreach (var section in still.Sections)
            {
                if (still.Sections.Length > 1 && (!frustum.Sees(section.Bounds) || _occlusion.Hides(section.Bounds)))
                    continue;
                var away = DistanceTo(section.Bounds, view.Position);
                var mesh = section.MeshAt(away / reach);
                var isWhole = still.Share == (0, 1);
                // Glass of houses is not blended: it mirrors, and nothing is modelled behind it.
                if (still.Material.Surface == Surface.Water)
                    _list.AddSeeThrough(mesh, Surface.Water, InstanceData.Plain, distance + 1000);
                else if (isWhole && world.Subject.Strength > 0 && away < AtHand && section.StandsBetween(view.Position, world.Subject.Place))
                {
                    // Only awnings and signs give way, not the walls behind them: what dissolves is drawn last and takes longer.
                    _list.Add(mesh, still.Material.Surface, InstanceData.Plain, away, still.Share, ^section.StandingOut..);
                    _list.Add(mesh, still.Material.Surface, InstanceData.Plain, away, part: ..^section.StandingOut);
                }
                else
                    _list.Add(mesh, still.Material.Surface, InstanceData.Plain, away, isWhole ? null : still.Share);
            }
        }
    }

    private void GatherInstances(List<ModelInstance> instances, RenderWorld world, in CameraView view, in Frustum frustum)
    {
        var reach = Settings.DetailDistance;
        // What would cover less than about two pixels is left out.
        var smallest = 0.0045f * MathF.Tan(view.FieldOfView / 2) / reach;
        foreach (var instance in instances)
        {
            if (!instance.Visible || instance.Opacity <= 0 || instance.SeenThrough >= 1)
                continue;
            var (centre, radius) = instance.Ball;
            var distance = Vector3.Distance(centre, view.Position);
            if (distance < instance.VisibleFrom * reach || distance >= instance.VisibleTo * reach
                || radius < distance * smallest || !frustum.Sees(centre, radius)
                || _occlusion.Hides(new Bounds(centre - new Vector3(radius), centre + new Vector3(radius))))
                continue;
            var isPerson = instance.Bones is not null;
            // Whoever the camera shows is whole, and so is who deals with him.
            var isShown = isPerson && Vector3.Distance(centre, world.Subject.Place) < InTheWay.Company;
            var sizes = isShown ? 0 : distance / (radius * MathF.Max(reach, ShapeKept));
            var simple = sizes > (!isPerson ? Coarse : instance.Still ? WholeExtra : CoarsePerson) ? instance.Model.Far?.Whole : null;
            foreach (var piece in simple ?? instance.Pieces)
            {
                if (piece.Material.Mark is { } mark && (mark != instance.Mark || sizes > MarksRead))
                    continue;
                // A car's simple twin has few triangles as it is: with fewer, its wheels would lose their shape.
                var mesh = sizes > (isPerson ? FaintPerson : Faint) ? piece.FaintMesh(radius)
                    : sizes > (isPerson ? CoarsePerson : Coarse) && (isPerson || simple is null) ? piece.CoarseMesh(radius)
                    : piece.Mesh;
                AddPiece(instance, piece, mesh, distance);
            }
        }
    }

    private void AddPiece(ModelInstance instance, ModelPiece piece, GpuMesh mesh, float distance)
    {
        var material = piece.Material;
        var data = InstanceData.At(instance.PoseOf(piece));
        var shown = instance.Opacity * (1 - instance.SeenThrough);
        data.Tint = new Vector4(material.Painted ? instance.Paint * instance.Tint : instance.Tint, shown);
        data.Effect = new Vector4(
            material.Glow is { } glow ? instance.GlowOf(glow) : 0,
            instance.Bones is { } bones ? _bones.PlaceOf(bones) : 0,
            instance.Flash,
            instance.Gloss);
        var surface = material.Painted && instance.Gloss > 0 && distance < 90 ? Surface.Gloss : material.Surface;
        if (instance.Heat.Strength > 0 && instance.Heat.Node == piece.Node)
        {
            (data.Effect.X, data.Effect.W) = (instance.Heat.Strength, surface == Surface.Gloss ? instance.Gloss : 0);
            surface = Surface.Hot;
        }
        if (surface is Surface.Water || surface is Surface.Glass && distance < 45)
        {
            // One sees him through its panes anyway.
            if (instance.IsLarge) data.Tint.W = instance.Opacity;
            _list.AddSeeThrough(mesh, surface, data, distance);
        }
        else if (shown == 1)
            _list.Add(mesh, surface, data, distance);
        else
        {
            // Of a small thing less is drawn everywhere; a large one gets a hole, as deep as its opacity says.
            if (!instance.IsLarge) data.Tint.W = 1;
            _list.Add(mesh, surface, data, distance, (0, instance.IsLarge ? 1 : shown));
        }
    }

    private static float DistanceTo(in Bounds box, Vector3 point) =>
        Vector3.Distance(Vector3.Clamp(point, box.Low, box.High), point);
}

/// <summary>What the last picture took.</summary>
public readonly record struct RenderStatistics(int DrawCalls, int ShadowCalls, int Triangles);
