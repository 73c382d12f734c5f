using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Rendering;

namespace Game.Avatar;

/// <summary>Gives an object the body, clothes and movements of a person.</summary>
public static class Person
{
    private const string Wardrobe = "people/people";

    private static readonly Dictionary<Outfit, Model> Tailored = [];

    /// <summary>Adds renderer, animator and a living face to the object.</summary>
    public static Animator Embody(SceneObject thing, Outfit outfit, AnimatorGraph movements)
    {
        var animator = new Animator(AnimationSet.Of(Wardrobe), movements);
        thing.Add(new ModelRenderer(Dressed(outfit))).Look.Bones = animator.Palette;
        thing.Add(animator);
        thing.Add(new FaceLife());
        return animator;
    }

    /// <summary>People dressed alike share one model.</summary>
    public static Model Dressed(Outfit outfit)
    {
        lock (Tailored)
            return Tailored.TryGetValue(outfit, out var model) ? model : Tailored[outfit] = outfit.Tailor(Models.Get(Wardrobe));
    }
}
