using Engine.Animation;
using Engine.Rendering;
using Game.Content;

namespace Game.Avatar;

/// <summary>Movements that many people share: each is worked out once a frame, however many do the same.</summary>
public sealed class SharedMovements : Component
{
    /// <summary>So rarely moves what is only seen from afar.</summary>
    private const int FramesBetweenPoses = 4;

    private static readonly Dictionary<(string State, int Variant), SharedMovement> Known = [];

    /// <param name="state">Of <see cref="Movements.Extras"/> or <see cref="Movements.Guests"/>.</param>
    /// <param name="variant">Neighbours with different ones do the same at another time.</param>
    public static SharedMovement Of(string state, int variant = 0)
    {
        if (Known.TryGetValue((state, variant), out var known)) return known;
        var movement = Known[(state, variant)] = new SharedMovement(Mover(state));
        movement.Leader.AlwaysPosed = true;
        movement.Leader.Advance(variant * 3.7f);
        return movement;
    }

    /// <summary>Does the same for one person alone.</summary>
    public static Animator Mover(string state)
    {
        var isGuest = Movements.Guests.Layers[^1].States.Any(known => known.Name == state);
        var mover = new Animator(AnimationSet.Of("people/people"), isGuest ? Movements.Guests : Movements.Extras);
        mover.Play(state, isGuest ? 1 : 0, fade: 0);
        return mover;
    }

    protected override void OnLateFrame()
    {
        var turn = (int)Clock.Frame;
        foreach (var movement in Known.Values) movement.Advance(Clock.FrameTime, isDue: turn++ % FramesBetweenPoses == 0);
    }
}

/// <summary>One of them, with the bones that all who do it show.</summary>
public sealed class SharedMovement(Animator leader)
{
    private const double Attention = 1;

    private double _watchedUntil;
    private float _waiting;

    public Animator Leader => leader;
    public BonePalette Bones => leader.Palette;

    /// <summary>Moves smoothly for a while: the player looks at it from near.</summary>
    public void Watch() => _watchedUntil = Clock.Now + Attention;

    internal void Advance(float seconds, bool isDue)
    {
        _waiting += seconds;
        if (!isDue && Clock.Now > _watchedUntil) return;
        leader.Advance(_waiting);
        _waiting = 0;
    }
}
