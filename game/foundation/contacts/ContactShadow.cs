using Engine.Physics;
using Engine.Rendering;

namespace Game.Foundation;

/// <summary>
/// The dark that gathers where a thing meets the ground, whatever the sun does. It stays down there when the thing
/// jumps, and pales.
/// </summary>
public sealed class ContactShadow : Component, IEffect
{
    /// <param name="Middle">In the thing's own space; its height does not count.</param>
    /// <param name="Half">Half its width and half its length.</param>
    public readonly record struct Spot(Vector3 Middle, Vector2 Half, float Strength);

    private const float Drawn = 45, Highest = 1.6f;
    /// <summary>Metres under the sea, which lies at 0, in which the dark is lost: through water it would look like a hole.</summary>
    private const float Murky = 0.5f;

    private static readonly LayerMask Ground = LayerMask.Of(GameLayers.World, GameLayers.Prop, GameLayers.Furniture);

    private Vector3 _lookedFrom = new(float.PositiveInfinity);
    private Hit? _below;

    public required Spot[] Spots { get; init; }

    /// <summary>Where it stands or lies, for what moves within its object; none while something carries it.</summary>
    public Func<Vector3?>? Place { get; init; }

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    void IEffect.Draw(EffectCanvas canvas)
    {
        var pose = Transform.DrawnMatrix;
        var way = pose.Translation - canvas.View.Position;
        var away = way.Length();
        if (away > Drawn || Vector3.Dot(way, canvas.View.Forward) < -4) return;
        if ((Place is null ? pose.Translation : Place()) is not { } at || Below(at) is not { } ground) return;
        var strength = Math.Clamp(1 - (at.Y - ground.Point.Y) / Highest, 0, 1) * Math.Clamp((Drawn - away) / 10, 0, 1)
            * Math.Clamp(1 + ground.Point.Y / Murky, 0, 1);
        if (strength <= 0) return;

        var back = Vector3.Normalize(Vector3.Cross(Vector3.TransformNormal(Vector3.UnitX, pose), ground.Normal));
        var right = Vector3.Cross(ground.Normal, back);
        var foot = ground.Point + ground.Normal * 0.03f;
        foreach (var (middle, half, dark) in Spots)
            canvas.Quad(Sprite.Puff, foot + right * middle.X + back * middle.Z, right * half.X, back * half.Y, new Vector4(0.13f, 0.08f, 0.14f, dark * strength));
    }

    /// <summary>Most things stand still, so the ground is only looked for anew when they have moved.</summary>
    private Hit? Below(Vector3 at)
    {
        const float unnoticed = 0.03f, knee = 0.5f;
        if (Vector3.DistanceSquared(at, _lookedFrom) > unnoticed * unnoticed)
        {
            _lookedFrom = at;
            _below = PhysicsWorld.Raycast(at + Vector3.UnitY * knee, -Vector3.UnitY, Highest + knee, out var hit, Ground) ? hit : null;
        }
        return _below;
    }
}
