using System.Numerics;
using Engine;
using Game.Services;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>What a task is about, and from where it is shown best.</summary>
public sealed record FTUETask(Transform Target, float Height, Vector3 CameraOffset);

/// <summary>Finds in the town what each of a newcomer's tasks is about.</summary>
public static class FTUETasks
{
    public static FTUETask? Find(EposideType kind) => kind switch
    {
        EposideType.FirstDefaultCarEntered when FakeCarsHandler.Instance.AllFakeCar is [var car, ..] =>
            new(car.orignalVehicle.Transform, car.orignalVehicle.Model.Shape.Size.Y, new(5, 3.5f, 5)),
        _ => null,
    };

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
