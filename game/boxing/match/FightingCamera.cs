/*
 * Places the fight's camera anew after each frame from where the two boxers are drawn, and shakes
 * it when a punch lands. Hold does the placing: at once on activation, gliding from then on.
 */
using Engine.Rendering;

namespace Game.Boxing;

/// <summary>Over the player's shoulder, with the opponent beside his head.</summary>
public sealed class FightingCamera : VirtualCamera
{
    private const float Back = 2.5f, Aside = 1.75f, Up = 2.45f, Furthest = 4.4f, Ropes = 2.7f, OverRopes = 0.45f, Sharpness = 5, ShakeOnHit = 0.05f, ShakeWhenHit = 0.12f;

    public required FightingCharacter Fighter { get; init; }
    public required Vector3 Ring { get; init; }

    protected override void OnActivated()
    {
        // Infinite time means no glide, so the first picture is already in place.
        Hold(float.PositiveInfinity);
        base.OnActivated();
        FightingCharacter.OnCharacterHit += Feel;
    }

    /// <summary>
    /// Real time keeps the camera following at full pace while the match is in slow motion.
    /// </summary>
    protected override void OnLateFrame() => Hold(Clock.RealFrameTime);

    private void Feel(FightingCharacter attacker, FightingCharacter hit, AttackType kind) =>
        Cameras.Shake((hit == Fighter ? ShakeWhenHit : ShakeOnHit) * (kind == AttackType.Jab ? 1 : 1.8f), 0.22f);

    private void Hold(float seconds)
    {
        var me = Fighter.Transform.DrawnPosition;
        var other = Fighter.Opponent?.Transform.DrawnPosition ?? me + Fighter.Transform.Forward;
        // The tiny push along X keeps the vector from being zero when both stand on one spot,
        // where normalizing would give NaN.
        var way = Vector3.Normalize((other - me) with { Y = 0 } + Vector3.UnitX * 1e-4f);
        var right = Rotations.RightOf(way);
        var wanted = me - way * Back + right * Aside + Vector3.UnitY * Up;
        // With the player on the ropes the eye goes behind them and rises, to look over posts and heads at the other one.
        var held = Ring + Vector3.Clamp(wanted - Ring, new(-Furthest, 0, -Furthest), new(Furthest, 9, Furthest));
        var outside = MathF.Max(MathF.Abs(held.X - Ring.X), MathF.Abs(held.Z - Ring.Z)) - Ropes;
        // Rises by half of what the clamp took away, plus 0.45 per unit beyond the ropes: at 4.4
        // from the middle that is 1.7 * 0.45, about 0.77.
        wanted = held + Vector3.UnitY * (Vector3.Distance(held, wanted) * 0.5f + MathF.Max(0, outside) * OverRopes);
        // Covers the same share of the way per second at any frame rate, about 8% in a sixtieth.
        var place = float.IsInfinity(seconds) ? wanted : Vector3.Lerp(Transform.Position, wanted, 1 - MathF.Exp(-Sharpness * seconds));
        Transform.Place(place, Rotations.Looking(Vector3.Lerp(me, other, 0.62f) + Vector3.UnitY * 1.2f - place));
    }
}
