using Engine.Rendering;

namespace Engine.Animation;

/// <summary>
/// Moves a figure by a graph of states. Others set parameters; the pose is ready in late frames and drawn
/// through <see cref="Palette"/>. Figures far from <see cref="Viewpoint"/> are posed less often.
/// </summary>
public sealed class Animator : Component
{
    private static int _made;

    private readonly int _turn = _made++; // spreads the work of far figures over the frames
    private readonly List<LimbReach> _reaches = [];
    private readonly LayerPlayer[] _layers;
    private readonly Pose _pose;
    private readonly Action<string> _raise;
    private float _sinceLastPose;
    private int _frame;

    public Animator(AnimationSet set, AnimatorGraph graph)
    {
        Set = set;
        _pose = new Pose(set.Skeleton);
        var scratch = new Pose(set.Skeleton);
        _layers = [.. graph.Layers.Select(layer => new LayerPlayer(layer, set, scratch))];
        _raise = name => Happened?.Invoke(name);
        Palette = new BonePalette(set.Skeleton.Count);
        Look = new Gaze(set.Skeleton, ("chest", 0.12f), ("neck", 0.45f), ("head", 1));
        Aim = new Gaze(set.Skeleton, ("spine", 0.45f), ("chest", 1)) { Speed = 16 };
        Feet = set.Skeleton.Has("shin_l") ? new FootPlanting(set.Skeleton) : null;
        PoseNow();
    }

    /// <summary>Where the player's eye is; the camera keeps it current.</summary>
    public static Vector3 Viewpoint { get; set; }

    public AnimationSet Set { get; }
    public Parameters Parameters { get; } = new();

    /// <summary>0 freezes the figure, as in a hit.</summary>
    public float Speed { get; set; } = 1;
    /// <summary>Goes on while the game is paused: figures on menus.</summary>
    public bool InRealTime { get; set; }
    /// <summary>Posed in every frame, however far away.</summary>
    public bool AlwaysPosed { get; set; }

    public BonePalette Palette { get; }
    /// <summary>The head follows a point.</summary>
    public Gaze Look { get; }
    /// <summary>Chest and arms follow a point.</summary>
    public Gaze Aim { get; }
    /// <summary>Give it a ground to stand on slopes and kerbs. None for figures without knees.</summary>
    public FootPlanting? Feet { get; }

    /// <summary>A clip passed one of its events: "step_left", "punch", "land".</summary>
    public event Action<string>? Happened;

    /// <summary>The last chance to change the pose before it is drawn, with the seconds since the last time.</summary>
    public event Action<Pose, float>? Posing;

    public string State(int layer = 0) => _layers[layer].State;
    public bool HasState(string state, int layer = 0) => _layers[layer].Has(state);
    public void Play(string state, int layer = 0, float fade = 0.15f, float from = 0) => _layers[layer].Play(state, fade, from);

    /// <summary>Goes on as another with the same graph does at this moment.</summary>
    public void Join(Animator other, float fade)
    {
        for (var i = 0; i < _layers.Length; i++) _layers[i].Play(other._layers[i].State, fade, other._layers[i].Rounds);
    }

    public void SetLayerWeight(int layer, float weight) => _layers[layer].Weight = weight;
    public int Layer(string name) => Array.FindIndex(_layers, layer => layer.Name == name);

    /// <summary>A hold on a hand or foot ("hand_l"): set its position and it goes there, each frame, until released.</summary>
    public LimbReach Reach(string end)
    {
        var bone = Set.Skeleton.Find(end);
        var reach = _reaches.Find(known => known.End == bone);
        if (reach is null)
            _reaches.Add(reach = new LimbReach(Set.Skeleton, end));
        return reach;
    }

    public void Release(LimbReach reach) => _reaches.Remove(reach);

    /// <summary>Where a bone is in the world, as last posed: for things held or worn.</summary>
    public Matrix4x4 Bone(int bone) => _pose.Matrix(bone) * Transform.DrawnMatrix;

    public Matrix4x4 Bone(string name) => Bone(Set.Skeleton.Find(name));

    /// <summary>Plays on by so many seconds and poses the figure if it is due. Frames do this by themselves.</summary>
    public void Advance(float seconds)
    {
        seconds *= Speed;
        foreach (var layer in _layers)
            layer.Advance(seconds, Parameters, _raise);
        _sinceLastPose += seconds;
        _frame++;
        if (AlwaysPosed || (_frame + _turn) % FramesBetweenPoses() == 0)
            PoseNow();
    }

    protected override void OnActivated() => PoseNow();

    protected override void OnLateFrame() => Advance(InRealTime ? Clock.RealFrameTime : Clock.FrameTime);

    private int FramesBetweenPoses() => Vector3.DistanceSquared(Transform.Position, Viewpoint) switch
    {
        < 20 * 20 => 1,
        < 45 * 45 => 2,
        < 90 * 90 => 4,
        _ => 12,
    };

    private void PoseNow()
    {
        _pose.CopyFrom(_layers[0].Sample());
        foreach (var layer in _layers.AsSpan(1))
            if (layer.Weight > 0)
                _pose.BlendTo(layer.Sample(), layer.Weight, layer.Mask);
        _pose.Resolve();
        if (Object is not null)
            AdjustToWorld();
        if (Posing is not null)
        {
            Posing(_pose, _sinceLastPose);
            _pose.Resolve();
        }
        _pose.WriteSkinning(Palette.Bones);
        _sinceLastPose = 0;
    }

    private void AdjustToWorld()
    {
        var figure = Transform.DrawnMatrix;
        Matrix4x4.Invert(figure, out var toFigure);
        Feet?.Apply(_pose, figure, _sinceLastPose);
        Aim.Apply(_pose, toFigure, _sinceLastPose);
        Look.Apply(_pose, toFigure, _sinceLastPose);
        foreach (var reach in _reaches)
            reach.Apply(_pose, toFigure, Transform.DrawnRotation);
    }
}
