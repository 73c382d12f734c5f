using Game.Avatar;
using Game.City;
using Game.Progression;
using Game.World;

namespace Game.Navigation;

/// <summary>He can afford his first car, and is led to the dealer.</summary>
public sealed class Dialog_CanBuyCar : AffordableTip
{
    public override bool IsOutdated => Garage.Owned > 1;
    public override bool NeedsAnswer => true;

    protected override void TryShowDialog()
    {
        if (Has("EnteredDealership") || IsOutdated) Drop(IDialog.State.Discarded);
        else if (CanAfford) QueueShowDialog();
    }

    protected override void CompleteAction()
    {
        if (PlayerController.Instance is not { } hero || MiniMapNavArrow.Instance is not { } arrow) return;
        var dealers = CityScene.Plan.All(PlaceKind.Dealership).Select(static dealer => dealer.Entrance);
        arrow.StartNavigationArrow(dealers.MinBy(door => (door - hero.Transform.Position).LengthSquared()));
    }

    protected override void Hear(IDialog tip, IDialog.State state)
    {
        if (tip is Dialog_EnterDealership && state is IDialog.State.InProgress or IDialog.State.Completed) Remember("EnteredDealership");
    }
}

/// <summary>He looks around at the dealer's or far from home, and is helped to his first car.</summary>
public sealed class Dialog_EnterDealership : DialogBase
{
    public required Func<uint> carPrice { get; init; }
    public required uint bonusCoins { get; init; }

    public override bool IsOutdated => Garage.Owned > 1 || EconomySystem.Coins >= carPrice();
    public override bool NeedsAnswer => true;

    protected override void SubscribeEvents()
    {
        CarStoreEnter.OnPlayerEnterTheStore += Look;
        RegionEntry.OnGlobalRegionEntry += Look;
        OnGlobalDialogStateChangeEvent += Hear;
    }

    protected override void UnsubscribeEvents()
    {
        CarStoreEnter.OnPlayerEnterTheStore -= Look;
        RegionEntry.OnGlobalRegionEntry -= Look;
        OnGlobalDialogStateChangeEvent -= Hear;
    }

    protected override void TryShowDialog()
    {
        if (Has("CanBuyCarShowed")) Drop(IDialog.State.Discarded);
        else if (Has("EnteredDealership") && CoinGift.HasNearly(carPrice())) QueueShowDialog();
    }

    protected override void CompleteAction() => CoinGift.GiveMissing(carPrice(), bonusCoins);

    private void Look(RegionEntry region) => Look();

    private void Look()
    {
        Remember("EnteredDealership");
        TryShowDialog();
    }

    private void Hear(IDialog tip, IDialog.State state)
    {
        if (tip is Dialog_CanBuyCar && state is IDialog.State.InProgress or IDialog.State.Completed) Remember("CanBuyCarShowed");
    }
}

/// <summary>He wants a car for which he has no room.</summary>
public sealed class Dialog_GarageRequired : DialogBase
{
    protected override void SubscribeEvents() => CarStore.OnMoreGarageRequired += Refuse;
    protected override void UnsubscribeEvents() => CarStore.OnMoreGarageRequired -= Refuse;

    protected override void TryShowDialog()
    {
        if (Has("AttemptedToBuy")) QueueShowDialog();
    }

    private void Refuse()
    {
        Remember("AttemptedToBuy");
        TryShowDialog();
    }
}

/// <summary>He has more than one car, and may not know where the others are.</summary>
public sealed class Dialog_PurchaseCar : DialogBase
{
    protected override void SubscribeEvents() => EconomySystem.OnPurchase += Count;
    protected override void UnsubscribeEvents() => EconomySystem.OnPurchase -= Count;

    protected override void TryShowDialog()
    {
        if (Garage.Owned > 1) QueueShowDialog();
    }

    private void Count(EntityId id, PurchasedItem kind) => TryShowDialog();
}

/// <summary>He walks and walks, though he has a car.</summary>
public sealed class Dialog_SpawnMyCar : DialogBase
{
    public override bool IsOutdated => Has("ActionsUsedBefore");

    protected override void SubscribeEvents()
    {
        WalkDurationCalculator.OnWalkDurationExceeded += Tire;
        QuickActionsScreen.OnInstantActionMenuOpen += Learn;
    }

    protected override void UnsubscribeEvents()
    {
        WalkDurationCalculator.OnWalkDurationExceeded -= Tire;
        QuickActionsScreen.OnInstantActionMenuOpen -= Learn;
    }

    private void Tire()
    {
        if (IsOutdated) StopListening();
        else if (Garage.Owned > 0) QueueShowDialog();
    }

    private void Learn() => Remember("ActionsUsedBefore");
}
