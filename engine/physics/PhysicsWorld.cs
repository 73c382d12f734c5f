using System.Runtime.InteropServices;
using Engine.Platform;
using Jitter2;
using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>Takes part in each step before the bodies move: wheels, movers, steady forces.</summary>
internal interface IStepPart
{
    void Step(float time);
}

/// <summary>Ground that already stands in a world of its own.</summary>
public sealed class PreparedGround
{
    internal PreparedGround(World world) => World = world;
    internal World World { get; }
}

/// <summary>
/// All bodies and colliders of the loaded scenes. It steps with the game loop and empties itself
/// with the scenes; queries answer at once, also while the game is paused.
/// </summary>
public static partial class PhysicsWorld
{
    private static readonly List<Rigidbody> Moving = [];
    private static readonly StepList Pushing = new();
    private static readonly StepList Walking = new();
    private static readonly ContactTracker ContactPairs = new();
    private static World? _jitter;
    private static Vector3 _gravity = new(0, -9.81f, 0);
    private static bool _stepping;

    static PhysicsWorld() => GameLoop.Simulate += Step;

    /// <summary>Which layers touch which; everything touches everything at first.</summary>
    public static LayerMatrix Layers { get; } = new();

    public static Vector3 Gravity
    {
        get => _gravity;
        set
        {
            _gravity = value;
            if (_jitter is not null) _jitter.Gravity = value.ToJitter();
        }
    }

    public static ReadOnlySpan<Rigidbody> Bodies => CollectionsMarshal.AsSpan(Moving);

    internal static TriggerTracker Triggers { get; } = new();
    internal static StillColliders Still { get; } = new();
    internal static ContactTracker Contacts => ContactPairs;

    internal static World Jitter => _jitter ??= CreateWorld();

    /// <summary>
    /// Makes a world with still colliders in it, on any thread. They must be prepared, and will stand at the origin.
    /// The game goes on with this world if it has no other when <see cref="Enter"/> is called.
    /// </summary>
    public static PreparedGround Prepare(IReadOnlyList<MeshCollider> ground)
    {
        var world = CreateWorld();
        foreach (var collider in ground) collider.StandIn(world);
        return new(world);
    }

    /// <summary>Call it before the prepared colliders become part of a scene. Where bodies are left of another scene, they enter one by one.</summary>
    public static void Enter(PreparedGround prepared)
    {
        if (!IsEmpty)
        {
            prepared.World.Dispose();
            return;
        }
        Clear();
        _jitter = prepared.World;
        _jitter.Gravity = _gravity.ToJitter();
    }

    private static bool IsEmpty => _jitter is null || Moving.Count == 0 && Still.Count == 0 && _jitter.RigidBodies.Count <= 1;

    private static void Clear()
    {
        _jitter?.Dispose();
        _jitter = null;
        Triggers.Clear();
        ContactPairs.Clear();
    }

    private static World CreateWorld()
    {
        var world = new World
        {
            Gravity = _gravity.ToJitter(), BroadPhaseFilter = new PairFilter(),
            // A body that lands on several triangles at once lands on them in any order, unless the play is to repeat.
            SolveMode = Background.AtOnce ? SolveMode.Deterministic : SolveMode.Regular,
        };
        // A city's ground and houses touch each other everywhere, which is no news.
        var mayPair = world.DynamicTree.Filter;
        world.DynamicTree.Filter = (a, b) => !(PairFilter.IsStill(a) && PairFilter.IsStill(b)) && mayPair(a, b);
        return world;
    }

    /// <summary>
    /// Starts afresh when nothing is left of earlier scenes: an old world would number and order its
    /// bodies differently, and the same scene would not play out the same.
    /// </summary>
    internal static RigidBody CreateBody()
    {
        if (_jitter is not null && IsEmpty) Clear();
        return Jitter.CreateRigidBody();
    }

    /// <summary>One fixed step. The game loop calls it; a test may do so itself.</summary>
    public static void Step(float time)
    {
        if (_jitter is null) return;
        _stepping = true;
        ContactPairs.BeginRound();
        Still.Follow();
        for (var i = 0; i < Moving.Count; i++) Moving[i].BeforeStep();
        Pushing.Run(time);
        Walking.Run(time);
        for (var i = 0; i < Moving.Count; i++) Moving[i].RememberVelocity();
        _jitter.Step(time, multiThread: false);
        for (var i = 0; i < Moving.Count; i++) Moving[i].AfterStep();
        _stepping = false;
        Triggers.Track();
        ContactPairs.Track();
        Triggers.Tell();
        ContactPairs.Tell();
    }

    /// <summary>Lets two bodies pass through each other, or touch again.</summary>
    public static void Ignore(Rigidbody a, Rigidbody b, bool ignore = true) => PairFilter.Ignore(a, b, ignore);

    internal static void Add(Rigidbody body) => Moving.Add(body);
    internal static void Remove(Rigidbody body)
    {
        Moving.Remove(body);
        PairFilter.Forget(body);
    }

    internal static void AddPushing(IStepPart part) => Pushing.Add(part);
    internal static void RemovePushing(IStepPart part) => Pushing.Remove(part);
    internal static void AddWalking(IStepPart part) => Walking.Add(part);
    internal static void RemoveWalking(IStepPart part) => Walking.Remove(part);

    /// <summary>Brings everything up to date that was made or placed since the last step.</summary>
    internal static void Settle()
    {
        if (_stepping) return;
        Still.FollowNewcomers();
        foreach (var body in Moving) body.FollowPlacement();
    }

    /// <summary>Parts may leave while the list runs, and keep their order, so that a run can be repeated exactly.</summary>
    private sealed class StepList
    {
        private readonly List<IStepPart?> _parts = [];

        public void Add(IStepPart part) => _parts.Add(part);

        public void Remove(IStepPart part)
        {
            var at = _parts.IndexOf(part);
            if (at >= 0) _parts[at] = null;
        }

        public void Run(float time)
        {
            var count = _parts.Count;
            var holes = false;
            for (var i = 0; i < count; i++)
            {
                if (_parts[i] is { } part) Run(part, time);
                holes |= _parts[i] is null;
            }
            if (holes) _parts.RemoveAll(static part => part is null);
        }

        /// <summary>One walker in trouble does not take the world down.</summary>
        private static void Run(IStepPart part, float time)
        {
            try
            {
                part.Step(time);
            }
            catch (Exception e)
            {
                Guard.Report(e, part);
            }
        }
    }
}
