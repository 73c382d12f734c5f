/*
 * Leads the player to his first house, by showing him the way or by giving him coins. The first
 * two tips exclude each other through notes they take when the other has been read. The welcome
 * gift stands apart: it counts ended missions, pays at its target, and stays open until real
 * estate is bought.
 */
using Game.Missions;
using Game.Progression;
using Game.Saves;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>He can afford his first house, and is shown which.</summary>
public sealed class Dialog_CanBuyHouse : AffordableTip
{
    public override bool IsOutdated => Home.IsOwned;
    public override bool NeedsAnswer => true;

    protected override void TryShowDialog()
    {
        if (Has("EnterHouseDialogShown")) SetState(IDialog.State.Discarded);
        else if (IsTrue && !IsOutdated) QueueShowDialog();
    }

    protected override void CompleteAction()
    {
        // Arrow and camera go together: if either the house or the arrow is missing, he is shown
        // neither.
        if (FTUETasks.Find(EposideType.FirstBuyHouse) is not { } house || MiniMapNavArrow.Instance is not { } arrow) return;
        arrow.StartNavigationArrow(house.Target);
        new SceneObject("House's camera").Add(new FTUECamera()).Look(house);
    }

    protected override void Hear(IDialog tip, IDialog.State state)
    {
        if (tip is Dialog_EnterUnownedHouse && state is IDialog.State.InProgress or IDialog.State.Completed) Remember("EnterHouseDialogShown");
    }
}

/// <summary>He stands before a house that he cannot quite afford, and has worked long enough.</summary>
public sealed class Dialog_EnterUnownedHouse : DialogBase
{
    private const float InSight = 40;

    /// <summary>
    /// Infinitely far from everywhere, so IsTrue fails until Admire has noted a real place.
    /// </summary>
    private Vector3 _admiredFrom = new(float.PositiveInfinity);

    public required float requriedPlayTime { get; init; }
    public required uint housePrice { get; init; }
    public required uint bonusCoins { get; init; }

    /// <summary>
    /// At a price of 20000 the tip can hold from 16000 to 19999 coins; from 20000 on he can pay for
    /// himself.
    /// </summary>
    public override bool IsOutdated => Home.IsOwned || EconomySystem.Coins >= housePrice;
    /// <summary>She speaks of the house before which he stands.</summary>
    public override bool IsTrue => CoinGift.HasNearly(housePrice) && EnterExitPlayer.instance is { } hero && Vector3.Distance(hero.Transform.Position, _admiredFrom) < InSight;
    public override bool NeedsAnswer => true;

    protected override void SubscribeEvents()
    {
        RealEstatePopupHandler.OnUnownedHouseEnter += Admire;
        OnGlobalDialogStateChangeEvent += Hear;
    }

    protected override void UnsubscribeEvents()
    {
        RealEstatePopupHandler.OnUnownedHouseEnter -= Admire;
        OnGlobalDialogStateChangeEvent -= Hear;
    }

    /// <summary>
    /// Computed when he answers, not when the tip was queued, so coins earned in between make the
    /// gift smaller.
    /// </summary>
    protected override void CompleteAction() => CoinGift.GiveMissing(housePrice, bonusCoins);

    private void Admire()
    {
        // What she gives pays for the cheapest, and for no other.
        if (Nearest.Of(EntitySingleton.Instances.Values.OfType<RealEstateEntity>()) is not { } house || house.PriceCoins > housePrice) return;
        // Set before IsTrue is asked below, which measures from here. Should he walk 40 or more
        // away while the tip waits, it no longer holds.
        _admiredFrom = EnterExitPlayer.instance?.Transform.Position ?? _admiredFrom;
        // Playtime is asked only here, as it cannot shrink while the tip waits.
        if (Has("CanBuyHouseDialogShown") || IsOutdated) StopListening();
        else if (SaveDataManager.SaveData.Playtime >= requriedPlayTime && IsTrue) QueueShowDialog();
    }

    private void Hear(IDialog tip, IDialog.State state)
    {
        if (tip is Dialog_CanBuyHouse && state is IDialog.State.InProgress or IDialog.State.Completed) Remember("CanBuyHouseDialogShown");
    }
}

/// <summary>After his first jobs the neighbours give him something towards a house.</summary>
public sealed class Dialog_Complete3MissionsWelcomeGift : DialogBase
{
    public int MissionCountTarget { get; init; } = 3;
    public uint CoinsToGive { get; init; } = 20000;

    /// <summary>
    /// The target is part of the key, so tips with different targets keep separate counts and
    /// gifts.
    /// </summary>
    public override string GetSaveKey => base.GetSaveKey + MissionCountTarget;
    /// <summary>
    /// Being read is not enough: MoveIn completes it when real estate is bought.
    /// </summary>
    protected override bool SetCompleteAfterDisplay => false;

    protected override void SubscribeEvents() => MissionsSharedEvents.OnMissionEnded += Count;
    protected override void UnsubscribeEvents() => MissionsSharedEvents.OnMissionEnded -= Count;

    protected override void TryShowDialog()
    {
        // Only the exact number will do: with a target of 3, the fourth mission brings nothing
        // more.
        if (GetSaveData().Data_Integers.GetValue("missionsCompleted", 0) != MissionCountTarget) return;
        // The coins come before the words, and the note keeps a repeated attempt at the same count
        // from paying twice.
        if (!Has("didGiveCoins")) CoinGift.Give(CoinsToGive);
        Remember("didGiveCoins");
        QueueShowDialog();
    }

    /// <summary>
    /// Listens for the purchase only once the tip is in progress; Uninitialize is the counterpart.
    /// </summary>
    protected override void InProgressAction() => EconomySystem.OnPurchase += MoveIn;
    protected override void Uninitialize() => EconomySystem.OnPurchase -= MoveIn;

    private void Count(MissionEndState state, string placementName)
    {
        // Who has tried counts as well; who thought better of it doesn't.
        if (state == MissionEndState.Dispose) return;
        var done = GetSaveData().Data_Integers;
        // Counted before the attempt, so that the third mission itself brings the gift. The first
        // finds no entry and starts from 0.
        done.SetValue("missionsCompleted", done.GetValue("missionsCompleted", 0) + 1);
        TryShowDialog();
    }

    private void MoveIn(EntityId id, PurchasedItem kind)
    {
        if (kind != PurchasedItem.RealEstate) return;
        // Stops listening first, so that a later purchase does not complete the tip again.
        Uninitialize();
        SetState(IDialog.State.Completed);
    }
}

file static class Home
{
    /// <summary>
    /// Read from the save data at each call, so a purchase recorded there outdates both house tips
    /// without their being told.
    /// </summary>
    public static bool IsOwned => SaveDataManager.SaveData.realEstatesContainer.GetNumberOfOwnedEntities() > 0;
}
