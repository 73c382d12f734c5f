using Game.Navigation;
using Game.Services;

namespace Game.Missions;

// What the deliveries share is in their base; here is what each pays and tells others.

public sealed class Mission_Taxi : DeliveryMissionBase
{
    /// <summary>A customer was brought to where he wanted to go.</summary>
    public static Signal OnTaxiEnd { get; set; } = new();

    protected override string ReportName => "Taxi";
    protected override string SuccessText => "Taxi Mission Ended";
    protected override EposideType? Deed => EposideType.FirstTaxiDelivery;

    protected override void Started(string car) => Events.Design.Missions.StartTaxi(car);

    protected override void Cancelled(string car)
    {
        Events.Design.Missions.CancelTaxi(car);
        Events.Design.Missions.EndTaxi(car);
    }

    protected override void Delivered(string car, bool wasItFast)
    {
        OnTaxiEnd.Invoke();
        Events.Design.Missions.EndTaxi(car);
        Events.Design.Missions.WinTaxi(wasItFast, car);
    }
}

public sealed class Mission_Pizza : DeliveryMissionBase
{
    /// <summary>A pizza has arrived.</summary>
    public static Signal OnDeliveryEnd { get; set; } = new();

    protected override string ReportName => "Pizza";
    protected override string SuccessText => "Pizza Delivery Mission Ended";
    protected override EposideType? Deed => EposideType.FirstPizzaDelivery;

    protected override void Started(string car) => Events.Design.Missions.StartDelivery(car);
    protected override void Cancelled(string car) => Events.Design.Missions.CancelDelivery(car);

    protected override void Delivered(string car, bool wasItFast)
    {
        Events.Design.Missions.EndDelivery(car);
        OnDeliveryEnd.Invoke();
        Events.Design.Missions.WinDelivery(wasItFast, car);
    }
}

/// <summary>Sweets for a neighbour's feast.</summary>
public sealed class Mission_Gatayef : DeliveryMissionBase
{
    /// <summary>A feast needs many boxes, and a bus has a large roof.</summary>
    public override bool TakesAnyCar => true;
    protected override string ReportName => "Gatayef";
    protected override string SuccessText => "Gatayef Delivery Mission Ended";
    protected override EposideType? Deed => EposideType.SweetsDelivered;
}

/// <summary>Barrels from the harbour, with something in them that had better not spill.</summary>
public sealed class Mission_Chemical : DeliveryMissionBase
{
    protected override string ReportName => "Chemical";
    protected override string SuccessText => "Chemical Delivery Mission Ended";
    protected override EposideType? Deed => EposideType.BarrelDelivered;

    protected override void Started(string car) => Events.Design.Missions.StartChemicalDelivery(car);
    protected override void Cancelled(string car) => Events.Design.Missions.CancelChemicalDelivery(car);

    protected override void Delivered(string car, bool wasItFast)
    {
        Events.Design.Missions.EndChemicalDelivery(car);
        Events.Design.Missions.WinChemicalDelivery(wasItFast, car);
    }
}
