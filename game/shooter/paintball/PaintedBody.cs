/*
 * Remembers paint splashes on an animated body and draws them. Add picks the limb nearest to the
 * hit and stores the splash in that bone's space; Draw takes it back into the world with the
 * bone's present matrix, so it follows the animation. The effect is registered with the render
 * world only while the component is active, but the splashes stay until Wash or until newer ones
 * push them out.
 */
using Engine.Animation;
using Engine.Physics;
using Engine.Rendering;

namespace Game.Shooter;

/// <summary>The paint that a player carries: each splash sticks to the limb it has hit, and moves with it.</summary>
public sealed class PaintedBody : Component, IEffect
{
    /// <summary>
    /// When a body has this many, the oldest goes for each new one.
    /// </summary>
    private const int Most = 14;
    /// <summary>Clothes are wider than the bones' capsules.</summary>
    private const float Clothes = 1.35f;
    private const float Smallest = 0.08f, Largest = 0.13f;

    private readonly Queue<Splash> _splashes = [];

    public required Animator Body { get; init; }

    /// <param name="direction">In which the ball flew.</param>
    public void Add(Vector3 point, Vector3 direction, string colour)
    {
        var (limb, bone, middle, distance) = (RagdollPart.Person[0], Matrix4x4.Identity, Vector3.Zero, float.PositiveInfinity);
        foreach (var part in RagdollPart.Person)
        {
            var from = Body.Bone(part.Bone);
            // A part without an end bone reaches straight up from its own bone by its length.
            var end = part.End is null ? from.Translation + Vector3.UnitY * part.Length : Body.Bone(part.End).Translation;
            // Measures from a random spot along the limb, so that hits at the same point don't all
            // land on one place.
            var nearest = Vector3.Lerp(from.Translation, end, Chance.Looks.NextSingle());
            var away = Vector3.Distance(nearest, point) - part.Radius;
            if (away < distance) (limb, bone, middle, distance) = (part, from, nearest, away);
        }
        // It hits the side that looks at the gun.
        var normal = Vector3.Normalize(Vector3.Normalize((point - middle) with { Y = 0 } + Vector3.UnitX * 1e-4f) - direction);
        // Leaves before the queue is touched, so a bone that can't be inverted costs no older
        // splash.
        if (!Matrix4x4.Invert(bone, out var toBone)) return;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, normal));
        var size = float.Lerp(Smallest, Largest, Chance.Looks.NextSingle());
        if (_splashes.Count == Most) _splashes.Dequeue();
        // Lies off the bone's line by the widened radius: for a radius of 0.1, at 0.135.
        _splashes.Enqueue(new(limb.Bone, Vector3.Transform(middle + normal * (limb.Radius * Clothes), toBone), Vector3.TransformNormal(right * size, toBone),
            Vector3.TransformNormal(Vector3.Cross(normal, right) * size, toBone), new(Colours.Srgb(colour), 0.95f)));
    }

    public void Wash() => _splashes.Clear();

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    void IEffect.Draw(EffectCanvas canvas)
    {
        foreach (var splash in _splashes)
        {
            var bone = Body.Bone(splash.Bone);
            canvas.Quad(Sprite.Splat, Vector3.Transform(splash.Place, bone), Vector3.TransformNormal(splash.Right, bone), Vector3.TransformNormal(splash.Up, bone), splash.Colour);
        }
    }

    /// <summary>All in the space of its bone.</summary>
    private readonly record struct Splash(string Bone, Vector3 Place, Vector3 Right, Vector3 Up, Vector4 Colour);
}
