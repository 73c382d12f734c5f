using Engine.Rendering;
using Game.City;
using Game.Saves;
using Game.Services;
using Game.World;

namespace Game.Missions;

public abstract class MissionStateDeliveryBase(DeliveryMissionBase context) : MissionStateBase<DeliveryMissionBase>(context);

/// <summary>The steps of one delivery job, each made when it is first needed.</summary>
public sealed class MissionDeliveryStatesFactory(DeliveryMissionBase _Context)
{
    public MissionState_Delivery_SpawningDeliveryItems SpawningDeliveryItems => field ??= new(_Context);
    public MissionState_Delivery_Idle Idle => field ??= new(_Context);
    public MissionState_Delivery_PickingUp PickingUp => field ??= new(_Context);
    public MissionState_Delivery_Delivering Delivering => field ??= new(_Context);
    public MissionState_Delivery_DroppingOff DroppingOff => field ??= new(_Context);
}

/// <summary>Fills up what waits in each open part of the map, as soon as it is known whether the job is offered at all.</summary>
public sealed class MissionState_Delivery_SpawningDeliveryItems(DeliveryMissionBase context) : MissionStateDeliveryBase(context)
{
    private const float Near = 110, Beside = 15, FromGarages = 20, BetweenTries = 1;

    /// <summary>The player hasn't seen the town before that, so customers may stand anywhere but beside him: who gets into his car there isn't thought to mean them.</summary>
    private bool _isTownPeopled;
    private double _nextTry;

    public override void OnEnterState()
    {
        _nextTry = 0;
        Spawn();
    }

    public override void OnProcessState() => Spawn();

    private void Spawn()
    {
        if (Clock.Now < _nextTry) return;
        _nextTry = Clock.Now + BetweenTries;
        if (_Context.Feature is not null && !FeaturesManager.Instance.finishedInit) return;
        if (_Context.Feature is not { } feature || FeaturesManager.Instance.IsActive(feature))
        {
            if (!FillUp()) return;
            _isTownPeopled = true;
        }
        _Context.StateMachine.SetState(_Context.Factory.Idle);
    }

    /// <summary>False while a customer is missing because the player would see him appear.</summary>
    private bool FillUp()
    {
        var settings = _Context.Settings;
        var isFull = true;
        var arrival = CityFeatures.ArrivalPlace(CityScene.Plan);
        foreach (var area in Enum.GetValues<Area>())
        {
            if (!OpenAreas.IsOpen(area)) continue;
            for (var missing = settings.CountIn(area) - settings.PickupLocations.GetReservedOrientationsCount(area); missing > 0; missing--)
            {
                var free = settings.PickupLocations.GetSpawnPositionByArea(area, IsGood, spot => HasElbowRoom(spot) && (_isTownPeopled ? IsFar(spot) : Vector3.Distance(spot.Position, arrival) > Beside));
                if (free is { } spot) Place(settings.DeliveryItemPrefabs.GetRandomItem()(spot), spot);
                else isFull &= !_isTownPeopled;
            }
        }
        return isFull;
    }

    private static bool IsFar(Orientation spot) => Vector3.Distance(spot.Position, Cameras.View.Position) > Near;

    /// <summary>Who stops for one customer doesn't get another one's job.</summary>
    private static bool HasElbowRoom(Orientation spot) => !MissionsManager.Instance.IsCrowded(spot.Position, 14);

    /// <summary>Neither before the player's eyes, nor beside another customer who waits, nor before a garage.</summary>
    private static bool IsGood(Orientation spot) =>
        IsFar(spot) && !MissionsManager.Instance.IsCrowded(spot.Position)
        && CityScene.Plan.All(PlaceKind.HouseGarage).All(garage => Vector3.Distance(garage.Position, spot.Position) > FromGarages);

    private void Place(DeliveryItem item, Orientation spot) => Scenes.Build(() =>
    {
        var thing = new SceneObject(_Context.Name, _Context.SpawnedItemsHolder);
        thing.Transform.Place(spot.Position, spot.Rotation);
        item.Mission = _Context;
        _Context.SpawnedDeliveryItems.Add(thing.Add(item));
    });
}

/// <summary>A customer waits for the player.</summary>
public sealed class MissionState_Delivery_Idle(DeliveryMissionBase context) : MissionStateDeliveryBase(context);

/// <summary>The customer comes to the car, or the goods are loaded.</summary>
public sealed class MissionState_Delivery_PickingUp(DeliveryMissionBase context) : MissionStateDeliveryBase(context)
{
    public override void OnEnterState()
    {
        var item = _Context.PickedUpItem!;
        item.TakeAlong();
        MissionsSharedEvents.RaiseOnMissionStarted(_Context);
        // Beginners see at once where it goes.
        if (!SaveDataManager.SaveData.FTUEFinished) _Context.ShowDestination();
        item.StartPickup(_Context.Car!, () =>
        {
            CarStop.Release(_Context.Car);
            _Context.StateMachine.SetState(_Context.Factory.Delivering);
        });
    }
}

/// <summary>On the way.</summary>
public sealed class MissionState_Delivery_Delivering(DeliveryMissionBase context) : MissionStateDeliveryBase(context)
{
    public override void OnEnterState() => _Context.ShowDestination();
}

/// <summary>The customer gets out, or the goods are handed over. Then the job is done.</summary>
public sealed class MissionState_Delivery_DroppingOff(DeliveryMissionBase context) : MissionStateDeliveryBase(context)
{
    public override void OnEnterState() =>
        _Context.PickedUpItem!.StartDropOff(_Context.Car!, _Context.DropOffPosition, () => _Context.Finish());
}
