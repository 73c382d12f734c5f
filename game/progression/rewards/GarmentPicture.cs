using Engine.Animation;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;

namespace Game.Progression;

/// <summary>A piece of clothing that turns by itself, as if an unseen person wore it.</summary>
public sealed class GarmentPicture : Widget
{
    private readonly SceneObject _wearer = new("Unseen wearer");

    public GarmentPicture(params Garment[] garments)
    {
        var body = _wearer.Add(new Animator(AnimationSet.Of("people/people"), Movements.Townsfolk) { InRealTime = true, AlwaysPosed = true });
        Add(new ModelStage(new ModelInstance(Person.Dressed(new Outfit(garments))) { Bones = body.Palette }).Filling());
    }

    protected override void OnDestroyed() => _wearer.Destroy();
}
