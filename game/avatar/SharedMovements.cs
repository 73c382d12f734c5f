using Engine.Animation;
using Engine.Rendering;
using Game.Content;

namespace Game.Avatar;

/// <summary>Movements that many people share: each is worked out once a frame, however many do the same.</summary>
public sealed class SharedMovements : Component
{
    private static readonly Dictionary<(string State, int Variant), Animator> Leaders = [];

    /// <param name="state">Of <see cref="Movements.Extras"/>.</param>
    /// <param name="variant">Neighbours with different ones do the same at another time.</param>
    public static BonePalette Of(string state, int variant = 0)
    {
        if (Leaders.TryGetValue((state, variant), out var known)) return known.Palette;
        var leader = Leaders[(state, variant)] = new Animator(AnimationSet.Of("people/people"), Movements.Extras) { AlwaysPosed = true };
        leader.Play(state, fade: 0);
        leader.Advance(variant * 3.7f);
        return leader.Palette;
    }

    protected override void OnLateFrame()
    {
        foreach (var leader in Leaders.Values) leader.Advance(Clock.FrameTime);
    }
}
