using Engine.Animation;
using Engine.Rendering;

namespace Game.Avatar;

/// <summary>Gives an object the body, clothes and movements of a person.</summary>
public static class Person
{
    private const string Wardrobe = "people/people";

    /// <summary>From the cushion to the top of the hair.</summary>
    private const float SittingHeight = 0.96f;

    /// <summary>What he hides by standing there.</summary>
    private static readonly Bounds[] Figure = [new(new(-0.22f, 0.1f, -0.18f), new(0.22f, 1.75f, 0.18f))];

    private static readonly ContactShadow.Spot[] Contact = [new(Vector3.Zero, new(0.42f, 0.38f), 0.62f)];

    private static readonly Dictionary<Outfit, Model> Tailored = [];

    /// <summary>Adds renderer, animator and a living face to the object.</summary>
    public static Animator Embody(SceneObject thing, Outfit outfit, AnimatorGraph movements)
    {
        var animator = thing.Add(new Animator(AnimationSet.Of(Wardrobe), movements));
        thing.Add(new FaceLife());
        thing.Add(new ContactShadow { Spots = Contact, Place = () => Standing(animator) });
        Dress(thing, outfit);
        return animator;
    }

    /// <summary>The same for a person on his own feet, who is as tall and broad as he is: no roof bends him.</summary>
    public static Animator Stand(SceneObject thing, Outfit outfit, AnimatorGraph movements)
    {
        thing.Transform.LocalScale = outfit.Stature;
        return Embody(thing, outfit, movements);
    }

    /// <summary>Under his hips, which is where he is when he lies or leans as well.</summary>
    private static Vector3? Standing(Animator animator) => animator.State() == "In Car" ? null
        : animator.Bone(animator.Set.Skeleton.Find("hips")).Translation with { Y = animator.Transform.DrawnPosition.Y };

    /// <summary>Puts other clothes on a person who has a body already.</summary>
    public static ModelRenderer Dress(SceneObject thing, Outfit outfit)
    {
        if (thing.Get<ModelRenderer>() is { } old)
            thing.Destroy(old);
        var worn = thing.Add(new ModelRenderer(Dressed(outfit)));
        worn.Look.Bones = thing.Get<Animator>()?.Palette;
        worn.Look.Bulk = Figure;
        return worn;
    }

    /// <summary>A person who only does what others do as well, and costs hardly more than a lamp post.</summary>
    public static ModelInstance Extra(Outfit outfit, BonePalette movement) => new(Dressed(outfit)) { Bones = movement, Bulk = Figure };

    /// <summary>How much smaller a person is drawn to fit under a low roof, given its height above the seat's cushion.</summary>
    public static float SeatedScale(float headroom) => Math.Clamp(headroom / SittingHeight, 0.8f, 1);

    /// <summary>People dressed alike share one model.</summary>
    public static Model Dressed(Outfit outfit)
    {
        lock (Tailored)
            return Tailored.TryGetValue(outfit, out var model) ? model : Tailored[outfit] = outfit.Tailor(Models.Get(Wardrobe));
    }
}
