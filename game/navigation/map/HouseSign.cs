using Game.Content;
using Game.Progression;

namespace Game.Navigation;

/// <summary>The player's own houses look different on the maps from those for sale.</summary>
public sealed class HouseSign : Component
{
    public required MiniMapItem Sign { get; init; }

    protected override void OnActivated() => EconomySystem.OnPurchaseHouseWithID += Refresh;
    protected override void OnFirstFrame() => Refresh(new EntityId(Object.Name));

    private void Refresh(EntityId house)
    {
        if (house.value != Object.Name || EntitySingleton.Get<RealEstateEntity>(house) is not { Data.isPurchased: true }) return;
        (Sign.Icon, Sign.Title) = ("house_own", MapPlaces.OwnHouse);
    }
}
