using Engine.Rendering;
using Game.Vehicles;

namespace Game.Progression;

/// <summary>Turns a sign over a car that isn't sold yet; it goes when the car is sold.</summary>
public sealed class SaleCarSign : Component
{
    private const float Turning = 0.9f, Size = 0.6f;

    private SceneObject? _sign;

    /// <summary>Of the roof that it stands on.</summary>
    public float Height { get; init; } = 1.9f;

    public void RemoveSign()
    {
        _sign?.Destroy();
        _sign = null;
    }

    protected override void OnCreated() => EconomySystem.OnPurchase += TakeDownIfSold;
    protected override void OnFirstFrame()
    {
        if (Get<VehicleEntity>() is not { Data.isPurchased: false }) return;
        _sign = new SceneObject("Sale sign", Object);
        _sign.Transform.LocalPosition = new Vector3(0, Height, 0);
        _sign.Transform.LocalScale = new Vector3(Size);
        var look = _sign.Add(new ModelRenderer("goods/sale_sign")).Look;
        look.Bulk = [look.Model.Bounds];
    }

    protected override void OnFrame()
    {
        if (_sign is null) return;
        _sign.Transform.LocalRotation = Rotations.Yaw(Clock.Phase * Turning);
    }

    private void TakeDownIfSold(EntityId id, PurchasedItem _)
    {
        if (Get<VehicleEntity>()?.id == id) RemoveSign();
    }
}
