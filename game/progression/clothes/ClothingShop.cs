using System.Numerics;
using Engine;
using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Missions;
using Game.Services;
using Game.World;

namespace Game.Progression;

/// <summary>
/// The clothes shop in town: whoever says yes inside stands before the mirror, tries on what he likes and buys it.
/// Nobody serves a man whom the police look for.
/// </summary>
public sealed class ClothingShop : Component
{
    private const float FlightTime = 1.3f, WayBack = 1;
    private const float MirrorDistance = 3, MirrorHeight = 1.25f, Aside = 0.85f;
    private const float LongestVisit = 1200;

    private VirtualCamera _mirror = null!;
    private Cutscene? _visit;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        if (ClothDataAssetsContainer.Instance is null) return;
        foreach (var place in plan.All(PlaceKind.ClothesShop))
        {
            // In the middle of the shop floor, where everybody sees it from the street.
            var door = new SceneObject(place.Name);
            door.Transform.Place(plan.OnGround(place.Position.X, place.Position.Z), Rotations.Yaw(place.Yaw));
            new SceneObject("Ring", door).Add(new ModelRenderer("goods/marker_ring")).Look.CastsShadow = false;
            var shop = door.Add(new ClothingShop());
            door.Add(new StreetOffer
            {
                Title = ClothesTexts.Shop, Text = ClothesTexts.ComeIn, Start = ClothesTexts.LookAround, Icon = "shirt", Accepted = shop.Enter,
                IsOpen = static () => CopSystemStateController.Instance.CurrentStars == 0,
            });
        }
    }

    protected override void OnCreated() =>
        _mirror = new SceneObject("Mirror", Object) { Active = false }.Add(new VirtualCamera { Priority = 400, BlendTime = 0 });

    private static PlayerSkinController? Skin => PlayerController.Instance?.Get<PlayerSkinController>();

    private void Enter()
    {
        if (PlayerController.Instance is not { } hero || (_visit = Cutscene.Begin(this, LongestVisit)) is null) return;
        Events.Design.ClothingShop.FirstHasEnteredShop();
        Events.Design.ClothingShop.FirstHasEnteredHologram();
        hero.Motor.SetPose(Transform.Position with { Y = hero.Transform.Position.Y }, Transform.Rotation);
        var ahead = Vector3.Transform(-Vector3.UnitZ, Transform.Rotation);
        // He stands beside the list, on whichever side that is.
        var aside = Vector3.Transform(-Vector3.UnitX, Transform.Rotation) * (GameWindow.Canvas.RightToLeft ? -Aside : Aside);
        var middle = hero.Transform.Position + Vector3.UnitY * MirrorHeight + aside;
        var view = CameraView.Looking(middle + ahead * MirrorDistance, middle);
        _mirror.Transform.Place(view.Position, view.Rotation);
        _visit.FlyTo(_mirror, FlightTime, () => ClothingPanel.Open(TryOn, Leave));
    }

    private static void TryOn(CharacterClothPrefabDataAsset? item) => Skin?.Dress(item is null ? Wardrobe.Worn : Wardrobe.With(item));

    private void Leave()
    {
        TryOn(null);
        if (SaveDataManager.SaveData.ClothingShopEvents_HasBoughtClothItem) Events.Design.ClothingShop.FirstHasExittedShop();
        _visit.Alive()?.End(WayBack);
    }
}
