/*
 * Keeps a fork model and a line for its band, and poses both late in each frame while the
 * slingshot is pulled or was released less than 0.45 seconds ago. The release comes as a static
 * event that merely stamps a time, which the frame method then compares with the clock.
 */
using Engine.Rendering;
using Game.Avatar;

namespace Game.City;

/// <summary>The fork in one hand, and the band that the other one draws.</summary>
public sealed class SlingshotVisualizer : Component
{
    private const float Scale = 1.5f;
    /// <summary>Seconds for which he still holds it after a shot.</summary>
    private const float HideSlingshotAfter = 0.45f;
    /// <summary>The ends of the fork in its model.</summary>
    private static readonly Vector3 LeftEnd = new(-0.075f, 0.155f, 0), RightEnd = new(0.075f, 0.155f, 0);

    private SceneObject _fork = null!;
    private LineDrawer _band = null!;
    /// <summary>
    /// Negative infinity makes the time since the last shot endless, so the fork stays hidden until
    /// the first one.
    /// </summary>
    private double _releasedAt = double.NegativeInfinity;

    public required SlingshotController Slingshot { get; init; }

    protected override void OnCreated()
    {
        _fork = new SceneObject("Slingshot") { Active = false };
        _fork.Transform.LocalScale = new(Scale);
        var look = _fork.Add(new ModelRenderer("goods/slingshot")).Look;
        // The model's own band cannot follow a hand, so the line drawer takes its place.
        look.HideNode(look.Model.File.FindNode("band"));
        _band = new SceneObject("Band", _fork).Add(new LineDrawer { Width = 0.025f, Colour = new(0.35f, 0.2f, 0.15f, 1) });
    }

    protected override void OnActivated() => SlingshotController.OnSlingshotReleased += () => _releasedAt = Clock.Now;

    protected override void OnLateFrame()
    {
        _fork.Active = Slingshot.IsPulling || Clock.Now - _releasedAt < HideSlingshotAfter;
        if (!_fork.Active || Get<PlayerSkinController>()?.CurrentSkin is not { } body) return;
        _fork.Transform.Place(body.Bone("hand_l").Translation, Rotations.Looking(Slingshot.Player.SlingshotTargetDirection));
        var (left, right) = (_fork.Transform.ToWorld(LeftEnd), _fork.Transform.ToWorld(RightEnd));
        // At rest the middle point lies halfway between the ends, which draws the band straight.
        _band.SetPoints([left, Slingshot.IsPulling ? body.Bone("hand_r").Translation : (left + right) / 2, right]);
    }

    protected override void OnDestroyed() => _fork.Destroy();
}
