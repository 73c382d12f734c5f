using Engine.Animation;
using Game.Content;

namespace Game.Avatar;

/// <summary>Movements that many people share: each is worked out once a frame, however many do the same.</summary>
public sealed class SharedMovements : Component
{
    private static readonly Dictionary<(string State, int Variant), Animator> Leaders = [];

    /// <param name="state">Of <see cref="Movements.Extras"/> or <see cref="Movements.Guests"/>.</param>
    /// <param name="variant">Neighbours with different ones do the same at another time.</param>
    public static Animator Of(string state, int variant = 0)
    {
        if (Leaders.TryGetValue((state, variant), out var known)) return known;
        var leader = Leaders[(state, variant)] = Mover(state);
        leader.AlwaysPosed = true;
        leader.Advance(variant * 3.7f);
        return leader;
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
        foreach (var leader in Leaders.Values) leader.Advance(Clock.FrameTime);
    }
}
