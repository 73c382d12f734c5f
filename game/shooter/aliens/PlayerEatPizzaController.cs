/*
 * Shows the hero's meal: a slice between his hands that shrinks with each bite, and a close view
 * of his face. OnEatPizzaStart leads to Take, which sets everything up; the animation's "bite"
 * events then lead to Bite, while OnLateFrame keeps slice and view in place. PutAway undoes it
 * all, and is reached from a new meal, from deactivation, or from OnLateFrame once the hero has
 * stopped eating.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Content;

namespace Game.Shooter;

/// <summary>The slice in the hero's hands, the crumbs and the smacking. It is there for as long as he eats, however that ends.</summary>
public sealed class PlayerEatPizzaController : Component
{
    private const float SliceSize = 0.8f, EachBite = 0.78f, ReleaseTime = 0.3f, FlightTime = 0.7f;

    private SceneObject? _slice;
    private Animator? _eater;
    private VirtualCamera _view = null!;
    private Cutscene? _scene;

    protected override void OnCreated() =>
        _view = new SceneObject("View of the eater", Object) { Active = false }.Add(new VirtualCamera { Priority = 100, FieldOfView = 0.75f, BlendTime = 0 });

    protected override void OnActivated() => PlayerState_EatPizza.OnEatPizzaStart += Take;

    protected override void OnDeactivated() => PutAway();

    protected override void OnLateFrame()
    {
        if (_slice is not { } slice || _eater.Alive() is not { } eater) return;
        // The end is noticed by looking at the hero, not by waiting for an event, so it also
        // counts when he is switched off or pushed into another state.
        if (PlayerController.Instance is not { Object.ActiveInHierarchy: true } hero || hero.CurrentState != hero.States.EatPizza)
        {
            PutAway();
            return;
        }
        Look(hero.Transform);
        var (left, right) = (eater.Bone("grip_l").Translation, eater.Bone("grip_r").Translation);
        slice.Transform.Place((left + right) / 2 + Vector3.UnitY * 0.04f, Rotations.Yaw(hero.Transform.Yaw + MathF.PI) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.35f));
    }

    private void Take()
    {
        // Clears what an earlier meal may have left, so that there are never two slices and Bite
        // is not subscribed twice.
        PutAway();
        if (PlayerController.Instance?.Get<PlayerSkinController>()?.CurrentSkin is not { } eater) return;
        _eater = eater;
        _slice = new SceneObject("Pizza slice");
        _slice.Transform.LocalScale = new(SliceSize);
        _slice.Add(new ModelRenderer("goods/pizza_slice"));
        eater.Happened += Bite;
        Mixer.Main.PlayOnce(Sounds.Eat.Next(), 0.7f);
        Look(eater.Transform);
        _scene = Cutscene.Begin(this, 8);
        // A cut: a flight would lead through his head.
        _scene?.FlyTo(_view, 0.02f);
    }

    /// <summary>Into his face, from a little below.</summary>
    private void Look(Transform hero)
    {
        var face = hero.Position + Vector3.UnitY * 1.42f;
        // Ahead is -Z, so the view stands 1.75 in front of him and 0.75 to his right, at a height
        // of 1.42 - 0.12 = 1.30. It looks at 1.34, and so slightly upwards.
        _view.Transform.Position = face + Vector3.Transform(new Vector3(0.75f, -0.12f, -1.75f), Rotations.Yaw(hero.Yaw));
        _view.Transform.LookAt(face - Vector3.UnitY * 0.08f);
    }

    private void Bite(string name)
    {
        if (name != "bite" || _slice is not { } slice) return;
        // Takes 22% of what is left, not of the whole: 0.8, 0.62, 0.49, 0.38. It never gets to
        // nothing; PutAway removes the rest.
        slice.Transform.LocalScale *= EachBite;
        DebrisClouds.Instance?.Burst(ParticleStyles.Crumbs, 12, slice.Transform.Position, Vector3.UnitY * 0.3f);
        Mixer.Main.PlayOnce(Sounds.Eat.Next(), 0.7f);
    }

    private void PutAway()
    {
        if (_eater.Alive() is { } eater)
        {
            eater.Happened -= Bite;
            // Only if he is still chewing, so that a movement begun by something else is not cut
            // off.
            if (eater.State() == "ConsumeFood") eater.Play("Idle", fade: ReleaseTime);
        }
        _scene.Alive()?.End(FlightTime);
        _scene = null;
        _slice?.Destroy();
        (_slice, _eater) = (null, null);
    }
}
