using Game.Saves;
using Game.Services;

namespace Game.Vehicles;

/// <summary>A car's tank. It empties while the player drives; a car without fuel crawls, so that he still reaches a pump.</summary>
public sealed class VehicleFuelController : Component
{
    /// <summary>Idling in traffic is free.</summary>
    private const float StandingKmh = 1;

    private float _maxFuelAmount = 100;
    private float _fuelConsumption;
    private float _carSpeedWithoutFuelMultiplier = 0.25f;
    private bool _fuelFinished;
    private float _savedLevel;

    /// <summary>Carries the new level from 0 to 1.</summary>
    public static Signal<float> OnFuelRefilled { get; set; } = new();
    public static Signal OnFuelEmpty { get; set; } = new();

    /// <summary>That of the car which the player drives.</summary>
    public static VehicleFuelController? Driven => RaceCarPhysics.PlayerCar?.Get<VehicleFuelController>();

    public required RaceCarPhysics Car { get; init; }
    public required VehicleEntity Entity { get; init; }

    /// <summary>Off in races: a driver loses none at the pump.</summary>
    public bool useFuel
    {
        get;
        set
        {
            field = value;
            LimitSpeed();
        }
    } = true;

    /// <summary>There is something to watch and to refill.</summary>
    public bool BurnsFuel => useFuel && _fuelConsumption > 0;
    public float MaxFuel => _maxFuelAmount;
    public float CurrentFuel { get; private set; }
    public float Level => CurrentFuel / _maxFuelAmount;

    /// <summary>Only his own cars are as he left them.</summary>
    private VehicleData? Record => SaveDataManager.SaveData.vehicleDataContainer.GetEntityData(Entity.id) is { isPurchased: true } own ? own : null;

    public void Refill(float points)
    {
        if (points <= 0) return;
        _fuelFinished = false;
        Set(CurrentFuel + points);
        OnFuelRefilled.Invoke(Level);
        if (CurrentFuel >= _maxFuelAmount) Events.Design.Game.FuelRefilled();
    }

    /// <summary>Its owner sees to that, unseen and unpaid.</summary>
    public void FillUp()
    {
        _fuelFinished = false;
        Set(_maxFuelAmount);
    }

    protected override void OnCreated()
    {
        _maxFuelAmount = (float)RemoteConfigs.GetNumber(Configs.fuel_maxfuelamount, static amount => amount > 0);
        _fuelConsumption = RemoteConfigs.GetSwitch(Configs.fuel_enabled) ? (float)RemoteConfigs.GetNumber(Configs.fuel_fuelconsumption, static rate => rate is >= 0 and <= 10) : 0;
        _carSpeedWithoutFuelMultiplier = (float)RemoteConfigs.GetNumber(Configs.fuel_carspeedwithoutfuelmultiplier, static share => share is > 0 and <= 1);
        CurrentFuel = _maxFuelAmount * SavedShare();
        LimitSpeed();
    }

    protected override void OnFrame()
    {
        if (!BurnsFuel || !Car.canControl || Car.speed < StandingKmh) return;
        Burn(Car.engineRPM / 10000 * _fuelConsumption * Clock.FrameTime);
    }

    public void Burn(float points)
    {
        Set(CurrentFuel - points);
        if (CurrentFuel > 0 || _fuelFinished) return;
        _fuelFinished = true;
        OnFuelEmpty.Invoke();
        Events.Design.Game.FuelFinished();
    }

    private void Set(float amount)
    {
        var wasEmpty = CurrentFuel <= 0;
        CurrentFuel = Math.Clamp(amount, 0, _maxFuelAmount);
        if (wasEmpty != CurrentFuel <= 0) LimitSpeed();
        // The gauge shows no less, and looking the record up is not free.
        if (MathF.Abs(Level - _savedLevel) < 0.002f && CurrentFuel > 0 && CurrentFuel < _maxFuelAmount) return;
        _savedLevel = Level;
        if (Record is { } record) record.fuelShare = Level;
    }

    private void LimitSpeed() => Car.MaxSpeedMultiplier = BurnsFuel && CurrentFuel <= 0 ? _carSpeedWithoutFuelMultiplier : 1;

    private float SavedShare()
    {
        if (Record is not { } record) return 1;
        if (record.fuelShare is >= 0 and <= 1) return record.fuelShare;
        Log.Warn($"The saved game says that the tank of '{Entity.id}' is {record.fuelShare} full; it is taken as full.");
        return record.fuelShare = 1;
    }
}
