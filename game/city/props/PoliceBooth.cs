/*
 * Puts up the police booth as a breakable street thing and, with it, a barrier that has a trigger
 * box round it. On each frame the arm turns a step towards open while the trigger holds a
 * vehicle's collider, and towards closed otherwise. The booth's state decides whether the arm
 * moves at all.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.World;

namespace Game.City;

/// <summary>The booth before the police station. Its barrier lifts for cars, as long as the guard sits in it.</summary>
public sealed class PoliceBooth : Component
{
    private const float OpenAngle = 1.35f, RadiansASecond = 1.5f;

    private LayerSpecificConditionalTriggerHandler _cars = null!;
    private ModelInstance _barrier = null!;
    private Matrix4x4 _hinge;
    private int _arm;
    private float _angle;

    public required StandingProp Booth { get; init; }

    public static void PutUp(CityPlan plan, DestructibleCheckController things)
    {
        if (plan.Find("police-booth") is not { } booth || plan.Find("police-barrier") is not { } barrier) return;
        var part = new Part("police_booth", "goods/police_booth", "furniture", "", "", "street", new(-1.3f, 0, -1.36f), new(1.3f, 2.85f, 1.3f), 1036, [(new(0, 1.4f, 0), new(2.3f, 2.8f, 2.3f))]);
        var standing = things.PutUp(part, new Prop(part.Name, booth.Position, booth.Yaw));
        new SceneObject("Police barrier", things.Object).At(barrier.Position, barrier.Yaw).Add(new PoliceBooth { Booth = standing });
    }

    protected override void OnCreated()
    {
        _barrier = Object.Add(new ModelRenderer("goods/police_barrier")).Look;
        _arm = _barrier.Model.File.FindNode("arm");
        // Each pose is the angle turned about this resting one; building on the last pose instead
        // would add the angles up.
        _hinge = _barrier.Model.RestPose(_arm);
        Object.Layer = GameLayers.Zone;
        Object.Add(new BoxCollider { Size = new(6, 2.5f, 12), Center = new(2.4f, 1.2f, 0), IsTrigger = true });
        var stands = new SceneObject("Post and rest", Object);
        stands.Add(new BoxCollider { Size = new(0.5f, 1.2f, 0.5f), Center = new(0, 0.6f, 0) });
        stands.Add(new BoxCollider { Size = new(0.2f, 1, 0.2f), Center = new(5, 0.5f, 0) });
        _cars = Object.Add(new LayerSpecificConditionalTriggerHandler
        {
            mask = LayerMask.Of(GameLayers.Vehicle), triggerController = Object.Add<DefaultTriggerController>(),
        });
    }

    /// <summary>
    /// While the booth has no Real, far from the player, it counts as not hit and the barrier goes
    /// on working. Once it is hit the arm stays at whatever angle it had.
    /// </summary>
    protected override void OnFrame()
    {
        // No guard lifts it while the booth lies about.
        if (Booth.Real?.IsHit() == true) return;
        var wanted = _cars.colliders.Count > 0 ? OpenAngle : 0;
        if (_angle == wanted) return;
        var step = RadiansASecond * Clock.FrameTime;
        // The last step lands exactly on the wanted angle, so that the comparison above can end
        // the motion; a full swing of 1.35 takes 0.9 seconds.
        _angle = MathF.Abs(wanted - _angle) < step ? wanted : _angle + MathF.CopySign(step, wanted - _angle);
        _barrier.SetNodePose(_arm, Matrix4x4.CreateRotationZ(_angle) * _hinge);
    }
}
