using Game.Foundation;
using Game.Services;

namespace Game.Missions;

// The delivery jobs. What they share is in their base; here is what each tells others.

public sealed class Mission_Taxi : DeliveryMissionBase
{
    /// <summary>A customer was brought to where he wanted to go.</summary>
    public static event Action? OnTaxiEnd;

    protected override string SuccessText => "Taxi Mission Ended";

    public override void Setup()
    {
        base.Setup();
        var pay = ResourcesContainerAsset.Instance;
        (Settings.CoinsMin, Settings.CoinsMax) = (pay.taxiMissionMinCoinsRewards, pay.taxiMissionMaxCoinsRewards);
        (Settings.ExperienceMin, Settings.ExperienceMax) = (pay.taxiMissionMinExpRewards, pay.taxiMissionMaxExpRewards);
    }

    protected override void Started(string car) => Events.Design.Missions.StartTaxi(car);

    protected override void Cancelled(string car)
    {
        Events.Design.Missions.CancelTaxi(car);
        Events.Design.Missions.EndTaxi(car);
    }

    protected override void Delivered(string car, bool wasItFast)
    {
        Events.Design.Game.MissionCompleted("Taxi");
        OnTaxiEnd?.Invoke();
        Events.Design.Missions.EndTaxi(car);
        Events.Design.Missions.WinTaxi(wasItFast, car);
    }
}
