using System.Numerics;
using Engine;
using Game.Avatar;
using Game.Missions;
using Game.Services;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>What a task is about, and from where it is shown best, as the thing itself looks at the world.</summary>
public sealed record FTUETask(Transform Target, float Height, Vector3 CameraOffset);

/// <summary>Finds in the town what each of a newcomer's tasks is about.</summary>
public static class FTUETasks
{
    private static readonly Vector3 FromTheFront = new(3, 3, -6);

    public static FTUETask? Find(EposideType kind) => kind switch
    {
        EposideType.FirstDefaultCarEntered when FakeCarsHandler.Instance.AllFakeCar is [var car, ..] =>
            new(car.orignalVehicle.Transform, car.orignalVehicle.Model.Shape.Size.Y, FromTheFront),
        EposideType.FirstTaxiDelivery => Nearest<Mission_Taxi>(),
        EposideType.FirstPizzaDelivery => Nearest<Mission_Pizza>(),
        _ => null,
    };

    /// <summary>One thing at a time: other jobs wait until he knows this one.</summary>
    private static FTUETask? Nearest<TJob>() where TJob : DeliveryMissionBase
    {
        var jobs = MissionsManager.Instance;
        var job = jobs.Job<TJob>();
        foreach (var taught in (DeliveryMissionBase[])[jobs.Job<Mission_Taxi>(), jobs.Job<Mission_Pizza>()]) taught.OfferAlone(taught == job);
        var hero = PlayerController.Instance?.Transform.Position ?? default;
        if (job.SpawnedDeliveryItems.MinBy(item => Vector3.DistanceSquared(item.Transform.Position, hero)) is not { } offer) return null;
        MiniMapNavArrow.Instance?.StartNavigationArrow(offer.Transform);
        return new(offer.Transform, 1.75f, FromTheFront);
    }

    public static void Report(EposideType kind)
    {
        switch (kind)
        {
            case EposideType.FirstDefaultCarEntered: Events.Design.FTUESystem.FTUE_CarEnter(); break;
            case EposideType.FirstPizzaDelivery: Events.Design.FTUESystem.FTUE_Pizza(); break;
            case EposideType.FirstTaxiDelivery: Events.Design.FTUESystem.FTUE_Taxi(); break;
            case EposideType.FirstCarBought: Events.Design.FTUESystem.FTUE_CarBuy(); break;
            case EposideType.FirstBuyHouse: Events.Design.FTUESystem.FTUE_House(); break;
        }
    }
}
