/*
 * Puts a sale sign and an owner's flag beside a house's door and shows at most one of them, with a
 * price card on the HUD above the sign. OnCreated builds all three, the two models hidden, and
 * OnFirstFrame makes the first choice. From then on a purchase, or the start or end of a mission,
 * leads to Refresh, which works out both models afresh from the saved purchase and _isAtWork. The
 * card keeps no state of its own: PlaceOfPrice follows the sign.
 */
using Engine.Rendering;
using Engine.UI;
using Game.Hud;
using Game.Missions;

namespace Game.Progression;

/// <summary>What shows whose house it is: a sale sign at the door, or the owner's flag. A player at work isn't offered houses.</summary>
public sealed class SimpleRealEstateStateManager : Component
{
    private const float SignSize = 1.15f;
    /// <summary>At the wall, where it stands in no one's view.</summary>
    private static readonly Vector3 BesideTheDoor = new(2.6f, 0, 1.7f);
    /// <summary>Nearer, the card at the door tells more.</summary>
    private const float PriceFrom = 7, PriceTo = 32;

    private SceneObject _unowned = null!, _owned = null!;
    private WorldMark _price = null!;
    private bool _isAtWork;

    public required RealEstateEntity House { get; init; }

    protected override void OnCreated()
    {
        _unowned = PutUp("goods/sale_sign", SignSize);
        _owned = PutUp("goods/flag", 1);
        _price = new WorldMark(PlaceOfPrice) { VisibleTo = PriceTo, FullSizeAt = 16, SmallestScale = 0.55f };
        _price.Add(new Panel(new BoxStyle(Theme.Ink) { Radius = 18 })
        {
            new Row(8)
            {
                new Icon("coin", 34), new Label(RealEstateInfoFormater.formatPrice(House.PriceCoins), TextStyle.Hud with { Size = 24, Colour = Theme.Gold }),
                new Icon("garage", 34), new Label(RealEstateInfoFormater.formatGarage(House.GarageCapacity), TextStyle.Hud with { Size = 24 }),
            },
        }.Padded(new(14, 6)));
        GameWindow.Canvas.Hud.Add(_price);
    }

    protected override void OnActivated()
    {
        EconomySystem.OnPurchaseHouseWithID += Refresh;
        MissionsSharedEvents.OnMissionStarted += DisableAllUnOwnedHouses;
        MissionsSharedEvents.OnMissionEnded += EnableAllUnOwnedHouses;
    }

    /// <summary>
    /// The mark hangs on the HUD canvas and not on this object, so it has to be taken away by hand.
    /// </summary>
    protected override void OnDestroyed() => _price.Destroy();

    /// <summary>
    /// PutUp leaves both models inactive, so without this call neither would show before the first
    /// purchase or mission.
    /// </summary>
    protected override void OnFirstFrame() => Refresh(House.id);

    /// <summary>
    /// Measured from the camera, not from the hero: with VisibleTo the price is there between 7 and
    /// 32 away, and only while the sign itself is up.
    /// </summary>
    private Vector3? PlaceOfPrice() => _unowned.Active && !GameHud.Hidden.Any && Vector3.Distance(Cameras.View.Position, _unowned.Transform.Position) > PriceFrom
        ? _unowned.Transform.Position + Vector3.UnitY * 2.9f
        : null;

    private SceneObject PutUp(string model, float size)
    {
        var thing = new SceneObject(model, Object) { Active = false };
        thing.Transform.LocalPosition = BesideTheDoor;
        thing.Transform.LocalScale = new Vector3(size);
        var look = thing.Add(new ModelRenderer(model)).Look;
        look.Paint = Colours.Linear("ui_accent");
        // A player who looks along the wall looks through it.
        look.Bulk = [look.Model.Bounds];
        return thing;
    }

    private void DisableAllUnOwnedHouses(IMission mission) => SetAtWork(true);
    private void EnableAllUnOwnedHouses(MissionEndState state, string placementName) => SetAtWork(false);

    private void SetAtWork(bool atWork)
    {
        // Set before Refresh, which reads it; the own id gets past the check there.
        _isAtWork = atWork;
        Refresh(House.id);
    }

    private void Refresh(EntityId changed)
    {
        // The signal tells of whichever house was bought. For this one, an owned house keeps its
        // flag during a mission, while an unowned one then shows neither flag nor sign.
        if (changed != House.id) return;
        var isOwned = House.Data.isPurchased;
        _owned.Active = isOwned;
        _unowned.Active = !isOwned && !_isAtWork;
    }
}
