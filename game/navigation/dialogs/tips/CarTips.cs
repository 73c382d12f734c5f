/*
 * Decides when the player hears about buying, storing and finding cars. Each tip listens to game
 * events, notes what has happened under a key, and queues itself when its conditions are met;
 * DialogController asks IsOutdated and IsTrue again before the words appear. The first two tips
 * exclude each other: each hears when the other has been read, and discards itself at its next
 * attempt.
 */
using Game.City;
using Game.Progression;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>He can afford his first car, and is led to the dealer.</summary>
public sealed class Dialog_CanBuyCar : AffordableTip
{
    /// <summary>
    /// One car does not outdate the tip yet; the second does.
    /// </summary>
    public override bool IsOutdated => Garage.Owned > 1;
    public override bool NeedsAnswer => true;

    protected override void TryShowDialog()
    {
        // The reasons to give up come first, or a rich player would still be sent to a dealer he
        // knows.
        if (Has("EnteredDealership") || IsOutdated) SetState(IDialog.State.Discarded);
        else if (IsTrue) QueueShowDialog();
    }

    protected override void CompleteAction()
    {
        // Without a dealership or an arrow, his answer leads nowhere and nothing is raised.
        if (Nearest.Place(PlaceKind.Dealership) is { } dealer) MiniMapNavArrow.Instance?.StartNavigationArrow(dealer.Entrance);
    }

    protected override void Hear(IDialog tip, IDialog.State state)
    {
        // The "or" joins the two states only, so both still need the right kind of tip.
        if (tip is Dialog_EnterDealership && state is IDialog.State.InProgress or IDialog.State.Completed) Remember("EnteredDealership");
    }
}

/// <summary>He looks around at the dealer's or far from home, and is helped to his first car.</summary>
public sealed class Dialog_EnterDealership : DialogBase
{
    /// <summary>
    /// Asked anew at each check, so a price that changes while the tip waits is respected.
    /// </summary>
    public required Func<uint> carPrice { get; init; }
    public required uint bonusCoins { get; init; }

    /// <summary>
    /// At a price of 10000 the tip holds from 8000 to 9999 coins. Below that it waits, and from
    /// 10000 on it is outdated, as he needs no help.
    /// </summary>
    public override bool IsOutdated => Garage.Owned > 1 || EconomySystem.Coins >= carPrice();
    public override bool IsTrue => CoinGift.HasNearly(carPrice());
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
        if (Has("CanBuyCarShowed")) SetState(IDialog.State.Discarded);
        else if (Has("EnteredDealership") && IsTrue) QueueShowDialog();
    }

    /// <summary>
    /// With a price of 10000, 8500 coins and a bonus of 500 he gets 2000. If he has earned the
    /// price meanwhile, only the bonus is left.
    /// </summary>
    protected override void CompleteAction() => CoinGift.GiveMissing(carPrice(), bonusCoins);

    private void Look(RegionEntry region) => Look();

    private void Look()
    {
        // Must come before the attempt, which asks for this very note. Entering the store and
        // entering a region count alike.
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
    public override bool IsTrue => Garage.FreePlaces < 1;

    protected override void SubscribeEvents() => CarStore.OnMoreGarageRequired += Refuse;
    protected override void UnsubscribeEvents() => CarStore.OnMoreGarageRequired -= Refuse;

    protected override void TryShowDialog()
    {
        // Free places are not asked for here: if he gains one while the tip waits,
        // DialogController finds IsTrue false and sets it back to Idle.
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
    protected override void SubscribeEvents() => EconomySystem.OnPurchaseCarUpdateStatistcs += Count;
    protected override void UnsubscribeEvents() => EconomySystem.OnPurchaseCarUpdateStatistcs -= Count;

    protected override void TryShowDialog()
    {
        if (Garage.Owned > 1) QueueShowDialog();
    }

    private void Count(int owned) => TryShowDialog();
}

/// <summary>He walks and walks, though he has a car.</summary>
public sealed class Dialog_SpawnMyCar : DialogBase
{
    /// <summary>Metres that one would rather not walk back to it.</summary>
    private const float FarAway = 60;

    public override bool IsOutdated => Has("ActionsUsedBefore");
    /// <summary>
    /// False as well when he drives or no car of his is found, since the patterns then don't match.
    /// </summary>
    public override bool IsTrue => EnterExitPlayer.instance is { inVehicle: null } walker && Nearest.OwnCar() is { orignalVehicle: var car }
        && Vector3.Distance(car.Transform.Position, walker.Transform.Position) > FarAway;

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
        // The signal returns while he walks on, so a car that is still too near only postpones the
        // tip to a later one.
        if (IsOutdated) StopListening();
        else if (IsTrue) QueueShowDialog();
    }

    /// <summary>
    /// Only a note: a waiting tip becomes outdated by it, and listening ends at the next signal.
    /// </summary>
    private void Learn() => Remember("ActionsUsedBefore");
}
