/*
 * Builds the small panel shown at a house's door, with title, garage size, price or ownership, and
 * one row for what can be done there. It only displays: RealEstatePopupHandler works out the
 * offer, reads the Interact key and replaces the whole card when house or offer changes. The
 * content is therefore fixed in the constructor.
 */
using Engine.UI;
using Game.Content;

namespace Game.Progression;

/// <summary>What the player can do at the door of a house. The last two say why a sponsor can't give it to him.</summary>
public enum HouseOffer { None, Own, Buy, WatchAd, NoPlaceForAGift, NoSponsor }

/// <summary>Tells about the house at whose door the hero stands.</summary>
public sealed class HouseCard : Panel
{
    public HouseCard(RealEstateEntity house, HouseOffer offer)
    {
        var lines = new Column(10)
        {
            new Label(house.Title, TextStyle.Heading),
            new Row(10) { new Icon("garage", 40), new Label(RealEstateInfoFormater.formatGarage(house.GarageCapacity), TextStyle.Body) },
        };
        if (offer == HouseOffer.Own) lines.Add(new Row(10) { new Icon("house", 40), Strong(HouseTexts.YourHome) });
        else lines.Add(new PriceTag(house.PriceCoins, text: RealEstateInfoFormater.formatPrice(house.PriceCoins)));
        // An owner with nothing else to wear gets no action row, since the key would do nothing
        // for him. The last arm serves Buy, also when the coins don't suffice.
        if (offer != HouseOffer.Own || Wardrobe.HasChoice) lines.Add(offer switch
        {
            HouseOffer.Own => Action("shirt", ClothesTexts.ChangeClothes),
            HouseOffer.WatchAd => Action("ad", StoreTexts.Watch),
            HouseOffer.NoPlaceForAGift => Unavailable(HouseTexts.NoPlaceForAGift),
            HouseOffer.NoSponsor => Unavailable(AdTexts.NoSponsor),
            _ => Action("house", RealEstateInfoFormater.formatBuySubText(house.PriceCoins)),
        });
        Add(lines.Filling(height: false));
        (Width, Padding, PassesInput, Scale) = (344, new(24, 14, 24, 24), true, 0.8f);
        // Grows from the 0.8 set above to full size in a quarter of a second.
        this.ScaleTo(1, 0.25f);
    }

    private static Widget Action(string icon, UiText text) => new Row(10) { new KeyHint(PlayerActions.Interact), new Icon(icon, 40), Strong(text) };

    private static Label Strong(UiText text) => new(text, TextStyle.Body with { Weight = 700 });

    private static Widget Unavailable(UiText why) => new Panel(BoxStyle.Well)
    {
        new Row(10) { new Icon("lock", 34), new Label(why, TextStyle.Small) { Wraps = true }.Growing() }.Filling(height: false),
    }.Padded(new(12, 8, 12, 8));
}
