/*
 * Films one dressed figure in a small world of its own and shows the result as a picture in the
 * interface. The constructor builds the body and face, then, where there is a renderer, the
 * texture and the picture that displays it. From then on TakePhoto renders anew at the end of a
 * frame, as long as the widget is visible.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;

namespace Game.Navigation;

/// <summary>Head and shoulders of a person who looks at the player, blinks and talks.</summary>
public sealed class Portrait : Widget
{
    private const int Pixels = 320;
    private static readonly AnimatorGraph Manners = new(new AnimatorLayer("Body", new AnimatorState("Talk", "talk")));
    /// <summary>
    /// Eye and target are about 1.55 apart, well between Near and Far, so the head is not cut away.
    /// </summary>
    private static readonly CameraView View = CameraView.Looking(new Vector3(0.35f, 1.62f, -1.5f), new Vector3(0, 1.5f, 0), 0.54f) with { Near = 0.1f, Far = 10 };

    private readonly RenderWorld _world = new()
    {
        Lighting = new Lighting { ToSun = Vector3.Normalize(new(0.7f, 0.9f, -0.8f)), ClearSight = 100_000, Wind = 0 },
    };
    private readonly SceneObject _person = new("Portrait");
    private readonly FaceLife _face;
    private readonly WorldPhoto? _photo;

    public Portrait(Outfit outfit)
    {
        PassesInput = true;
        var animator = _person.Add(new Animator(AnimationSet.Of("people/people"), Manners) { InRealTime = true, AlwaysPosed = true });
        _face = _person.Add(new FaceLife());
        _world.Add(new ModelInstance(Person.Dressed(outfit)) { Bones = animator.Palette });
        // Without a renderer TakePhoto is never subscribed, which is why it may count on _photo
        // being there.
        if (GameWindow.Renderer is null) return;
        _photo = new WorldPhoto(Pixels, Pixels) { ClearBackground = true };
        Add(new Picture(() => _photo.Texture).Filling());
        GameLoop.FrameEnds += TakePhoto;
    }

    public void Speak(float seconds) => _face.Talking = seconds;

    protected override void OnDestroyed()
    {
        _photo?.Dispose();
        _person.Destroy();
    }

    private void TakePhoto()
    {
        if (VisibleInTree) GameWindow.Renderer!.Take(_photo!, _world, View, Clock.RealNow);
    }
}
