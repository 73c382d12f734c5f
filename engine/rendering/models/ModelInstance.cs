namespace Engine.Rendering;

/// <summary>One model standing in the world. Add it to a <see cref="RenderWorld"/> to see it.</summary>
public sealed class ModelInstance
{
    /// <summary>Metres: less than any house, and more than the crowns of two palms.</summary>
    private const float Large = 9;

    private readonly List<(string Name, float Strength)> _glows = [];
    private int[] _movingNodes = [];
    private ModelPiece[]? _pieces;
    private Matrix4x4[] _nodePoses = [];
    private (Vector3 Centre, float Radius)? _ball;

    public ModelInstance(Model model) => Model = model;

    public Model Model { get; }
    public Matrix4x4 Pose
    {
        get;
        set => (field, _ball) = (value, null);
    } = Matrix4x4.Identity;
    public bool Visible { get; set; } = true;
    public bool CastsShadow { get; set; } = true;

    /// <summary>True for what never moves: its shadow is then drawn once and kept. May be taken back when it is knocked over.</summary>
    public bool Still
    {
        get;
        set
        {
            if (field == value)
                return;
            if (World is not { } world)
            {
                field = value;
                return;
            }
            world.Leave(this);
            field = value;
            world.Enter(this);
            ReportStill(world);
        }
    }

    /// <summary>Linear colour of the parts made of "paint".</summary>
    public Vector3 Paint { get; set; } = Vector3.One;
    /// <summary>Which of the parts made of "mark_0", "mark_1"... it shows: number plates, say.</summary>
    public int Mark { get; set; }
    /// <summary>Linear colour that multiplies every part.</summary>
    public Vector3 Tint { get; set; } = Vector3.One;
    /// <summary>Below 1 only this share of its pixels is drawn.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Boxes in its own space that hide what is behind them. Such a thing gives way when it stands before whom the camera shows.</summary>
    public Bounds[] Bulk { get; set; } = [];
    /// <summary>0 to 1: how far it has given way. Its shadow stays.</summary>
    public float SeenThrough { get; internal set; }
    /// <summary>Gives way only where it hides somebody: nobody shall lose the house that he is in.</summary>
    internal bool IsLarge => Still && MathF.Max(Model.Bounds.Size.X, Model.Bounds.Size.Z) > Large;
    /// <summary>How mirror-like its paint is: 1 for cars, 0 for plaster.</summary>
    public float Gloss { get; set; }
    /// <summary>0 to 1: flares up in white, when hit.</summary>
    public float Flash { get; set; }
    /// <summary>A moving node that is red-hot from 0 on, the more the further from where it hangs: the barrel of a gun.</summary>
    public (int Node, float Strength) Heat { get; set; }

    /// <summary>Distances from the camera between which it is seen. Small things vanish earlier on their own.</summary>
    public float VisibleFrom { get; set; }
    public float VisibleTo { get; set; } = float.PositiveInfinity;

    /// <summary>The bones that bend it. Clothes of one person share one palette.</summary>
    public BonePalette? Bones
    {
        get;
        set => (field, _ball) = (value, null);
    }

    /// <summary>Cut when first drawn: nodes begin to move one after another.</summary>
    internal ModelPiece[] Pieces => _pieces ??= Model.Split(_movingNodes);
    internal int Place { get; set; } = -1;
    internal RenderWorld? World { get; set; }

    /// <summary>Switches the parts made of "glow_NAME" on or off; in between they glimmer.</summary>
    public void SetGlow(string name, float strength)
    {
        for (var i = 0; i < _glows.Count; i++)
        {
            if (_glows[i].Name != name) continue;
            _glows[i] = (name, strength);
            return;
        }
        _glows.Add((name, strength));
    }

    public void SetGlow(string name, bool on) => SetGlow(name, on ? 1 : 0);

    /// <summary>Moves a node with all below it: wheels, doors, a turret. The pose is in the model's space.</summary>
    public void SetNodePose(int node, in Matrix4x4 pose)
    {
        var at = Array.BinarySearch(_movingNodes, node);
        if (at < 0)
        {
            at = ~at;
            _movingNodes = [.. _movingNodes[..at], node, .. _movingNodes[at..]];
            _nodePoses = [.. _nodePoses[..at], pose, .. _nodePoses[at..]];
            _pieces = null;
        }
        _nodePoses[at] = pose;
    }

    public void HideNode(int node) => SetNodePose(node, default);

    internal Matrix4x4 PoseOf(ModelPiece piece) =>
        piece.Node < 0 ? Pose : _nodePoses[Array.BinarySearch(_movingNodes, piece.Node)] * Pose;

    internal void ReportStill(RenderWorld world)
    {
        var (centre, radius) = Ball;
        world.StillThingChanged(centre, radius);
    }

    internal Transform? Carrier { get; set; }
    public Matrix4x4? CarrierOffset { get; set; }

    /// <summary>Takes the pose that its object has in the picture about to be drawn.</summary>
    internal void FollowCarrier()
    {
        if (Carrier is { } carrier)
            Pose = CarrierOffset is { } offset ? offset * carrier.DrawnMatrix : carrier.DrawnMatrix;
    }

    /// <summary>A ball around everything the instance shows.</summary>
    internal (Vector3 Centre, float Radius) Ball => _ball ??= Measure();

    private (Vector3 Centre, float Radius) Measure()
    {
        var bounds = Model.Bounds;
        var scale = MathF.Sqrt(Math.Max(Pose.M11 * Pose.M11 + Pose.M12 * Pose.M12 + Pose.M13 * Pose.M13,
            Pose.M21 * Pose.M21 + Pose.M22 * Pose.M22 + Pose.M23 * Pose.M23));
        // Bones can take a figure's parts out of the box in which it was modelled.
        return (Vector3.Transform(bounds.Centre, Pose), bounds.Radius * scale * (Bones is null ? 1 : 1.4f));
    }

    internal float GlowOf(string name)
    {
        foreach (var glow in _glows)
            if (glow.Name == name)
                return glow.Strength;
        return 0;
    }
}
