using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Missions;
using Game.Saves;
using Game.Services;
using Game.World;

namespace Game.Progression;

/// <summary>
/// The clothes shop in town: a player who says yes inside stands before the mirror, tries on what he likes and buys it.
/// A man whom the police look for isn't served.
/// </summary>
public sealed class ClothingShop : Component
{
    private const float FloorWithin = 40, Carpet = 0.06f;

    private SceneObject _hologram = null!;
    private bool _isOnFloor, _isVisited;

    private static bool Serves => CopSystemStateController.Instance.CurrentStars == 0;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        SaveDataManager.SaveData.ClothesSaveData.HandleFirstLaunch();
        foreach (var place in plan.All(PlaceKind.ClothesShop))
        {
            // In the middle of the shop floor, where it is seen from the street.
            var door = new SceneObject(place.Name);
            door.Transform.Place(plan.OnGround(place.Position.X, place.Position.Z), Rotations.Yaw(place.Yaw));
            door.Add<Mirror>();
            var shop = door.Add(new ClothingShop());
            door.Add(new StreetOffer
            {
                Title = ClothesTexts.Shop, Text = ClothesTexts.ComeIn, Start = ClothesTexts.LookAround, Icon = "shirt", Accepted = shop.Enter,
                IsOpen = static () => Serves, IsForNewcomers = true,
            });
        }
    }

    protected override void OnCreated()
    {
        _hologram = RoadMark.Build(Object, "shirt", "bougainvillea", 0.9f, height: 1.3f);
        Facts.Tell("wears", static () => string.Join(' ', SaveDataManager.SaveData.ClothesSaveData.m_CachedClothSaveDatas.Select(static piece => piece.ID)));
    }

    protected override void OnFrame()
    {
        // Not over the head of who is being served, or just stands there.
        var beckons = Serves && !_isVisited && !StreetOffer.IsAsking && !Get<StreetOffer>()!.IsRefused;
        if (_hologram.Active != beckons) _hologram.Active = beckons;
        // The house lies a little above the ground, and has a floor only while the hero is near.
        if (_isOnFloor || Vector3.DistanceSquared(Cameras.View.Position, Transform.Position) > FloorWithin * FloorWithin) return;
        _isOnFloor = PhysicsWorld.Raycast(Transform.Position + Vector3.UnitY * 2, -Vector3.UnitY, 4, out var floor, GameLayers.Solid);
        if (_isOnFloor) _hologram.Transform.Position = floor.Point + Vector3.UnitY * Carpet;
    }

    private void Enter()
    {
        if (!Get<Mirror>()!.Open(sells: true, Leave)) return;
        _isVisited = true;
        Events.Design.ClothingShop.FirstHasEnteredShop();
        Events.Design.ClothingShop.FirstHasEnteredHologram();
    }

    private void Leave()
    {
        _isVisited = false;
        if (SaveDataManager.SaveData.ClothingShopEvents_HasBoughtClothItem) Events.Design.ClothingShop.FirstHasExittedShop();
    }
}
