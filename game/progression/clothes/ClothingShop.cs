using System.Numerics;
using Engine;
using Engine.Physics;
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
    private const float MirrorDistance = 2.7f, MirrorHeight = 0.98f, Aside = 0.8f;
    private const float RoundTime = 1.5f, RadiansAPixel = 0.008f;
    private const float FloorWithin = 40, Carpet = 0.06f;
    private const float LongestVisit = 1200;

    private SceneObject _hologram = null!;
    private VirtualCamera _mirror = null!;
    private Cutscene? _visit;
    private Tween? _round;
    private bool _isOnFloor;
    /// <summary>The mirror hangs a little aside.</summary>
    private float _turn, _facing;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        if (ClothDataAssetsContainer.Instance is null) return;
        foreach (var place in plan.All(PlaceKind.ClothesShop))
        {
            // In the middle of the shop floor, where everybody sees it from the street.
            var door = new SceneObject(place.Name);
            door.Transform.Place(plan.OnGround(place.Position.X, place.Position.Z), Rotations.Yaw(place.Yaw));
            var shop = door.Add(new ClothingShop());
            door.Add(new StreetOffer
            {
                Title = ClothesTexts.Shop, Text = ClothesTexts.ComeIn, Start = ClothesTexts.LookAround, Icon = "shirt", Accepted = shop.Enter,
                IsOpen = static () => CopSystemStateController.Instance.CurrentStars == 0,
            });
        }
    }

    protected override void OnCreated()
    {
        _mirror = new SceneObject("Mirror", Object) { Active = false }.Add(new VirtualCamera { Priority = 400, BlendTime = 0 });
        _hologram = RoadMark.Build(Object, "shirt", "bougainvillea", 0.9f, height: 1.3f);
    }

    private static PlayerSkinController? Skin => PlayerController.Instance?.Get<PlayerSkinController>();

    protected override void OnFrame()
    {
        if (!_isOnFloor) PutOnFloor();
        var look = GameWindow.Input.Look.X;
        if (_visit.Alive() is null || look == 0) return;
        _round?.Kill();
        Turn(_turn + look * RadiansAPixel);
    }

    /// <summary>The house lies a little above the ground, and has a floor only while somebody is near.</summary>
    private void PutOnFloor()
    {
        if (Vector3.DistanceSquared(Cameras.View.Position, Transform.Position) > FloorWithin * FloorWithin) return;
        _isOnFloor = PhysicsWorld.Raycast(Transform.Position + Vector3.UnitY * 2, -Vector3.UnitY, 4, out var floor, GameLayers.Solid);
        if (_isOnFloor) _hologram.Transform.Position = floor.Point + Vector3.UnitY * Carpet;
    }

    private void Enter()
    {
        if (PlayerController.Instance is not { } hero || (_visit = Cutscene.Begin(this, LongestVisit)) is null) return;
        Events.Design.ClothingShop.FirstHasEnteredShop();
        Events.Design.ClothingShop.FirstHasEnteredHologram();
        hero.Motor.SetPose(Transform.Position with { Y = hero.Transform.Position.Y }, Transform.Rotation);
        var ahead = Vector3.Transform(-Vector3.UnitZ, Transform.Rotation);
        // He stands beside the list, on whichever side that is.
        var side = GameWindow.Canvas.RightToLeft ? -Aside : Aside;
        var middle = hero.Transform.Position + Vector3.UnitY * MirrorHeight + Vector3.Transform(-Vector3.UnitX, Transform.Rotation) * side;
        var view = CameraView.Looking(middle + ahead * MirrorDistance, middle);
        _mirror.Transform.Place(view.Position, view.Rotation);
        _hologram.Active = false;
        _facing = MathF.Atan2(side, MirrorDistance);
        Turn(0);
        _visit.FlyTo(_mirror, FlightTime, () => ClothingPanel.Open(TryOn, Leave));
    }

    private void TryOn(CharacterClothPrefabDataAsset? item)
    {
        Skin?.Dress(item is null ? Wardrobe.Worn : Wardrobe.With(item));
        if (item is null) return;
        // Once round, so that he sees the back as well.
        _round?.Kill();
        var front = MathF.Round(_turn / MathF.Tau) * MathF.Tau;
        _round = Tween.To(_turn, front + MathF.Tau, RoundTime, Turn).With(Eases.InOutSine).For(this);
    }

    private void Turn(float angle)
    {
        _turn = angle;
        PlayerController.Instance?.MeshRoot.LocalRotation = Rotations.Yaw(angle + _facing);
    }

    private void Leave()
    {
        TryOn(null);
        _round?.Kill();
        _facing = 0;
        _hologram.Active = true;
        Turn(0);
        if (SaveDataManager.SaveData.ClothingShopEvents_HasBoughtClothItem) Events.Design.ClothingShop.FirstHasExittedShop();
        _visit.Alive()?.End(WayBack);
    }
}
