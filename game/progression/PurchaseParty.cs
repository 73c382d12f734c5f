using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;

namespace Game.Progression;

/// <summary>Something big is the player's now: confetti over it, and a closer look.</summary>
public static class PurchaseParty
{
    private const float ZoomTime = 0.45f, Closer = 0.22f;

    public static void Celebrate(SceneObject store, Vector3 over)
    {
        (store.Get<ParticleEmitter>() ?? store.Add(new ParticleEmitter(ParticleStyles.Confetti))).Emit(75, over, Vector3.UnitY * 3);
        Mixer.Main.PlayOnce(Sounds.Confetti, 0.7f);
        if (Cameras.OnAir is { } camera) FOVTransitionController.Instance.TransitionInAndOut(camera, ZoomTime, camera.View.FieldOfView - Closer);
    }
}
