using Engine.Rendering;
using Game.Missions;

namespace Game.Navigation;

/// <summary>Bounces over what the player is to find, and follows it.</summary>
public sealed class FTUEArrow : Component
{
    private const float Above = 1.1f, Rise = 0.35f, RiseTime = 0.75f, Turning = 1.6f;

    private Transform? _target;
    private float _height;

    /// <summary>What it bounces over, if it does.</summary>
    public Transform? Target => Object.Active ? _target : null;

    /// <param name="height">Of the target, from where its place is measured.</param>
    public void StartMoving(Transform target, float height)
    {
        (_target, _height) = (target, height);
        Object.Active = true;
        // Who waits at the roadside has an arrow over him already.
        Get<ModelRenderer>()!.Look.Visible = target.Object.Get<DeliveryItem>() is null;
        Follow();
    }

    public void TurnOff() => Object.Active = false;

    protected override void OnCreated() => Object.Add(new ModelRenderer("goods/marker_arrow")).Look.Paint = Colours.Linear("ui_gold");

    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        if (_target is not { Object.IsDestroyed: false } target)
        {
            TurnOff();
            return;
        }
        var bounce = (1 - MathF.Cos(Clock.Phase * MathF.PI / RiseTime)) / 2 * Rise;
        Transform.Place(target.DrawnPosition + Vector3.UnitY * (_height + Above + bounce), Rotations.Yaw(Clock.Phase * Turning));
    }
}
