/*
 * Sells fuel to the car the player drives while it stands under the station's roof. OnFrame
 * watches the driven tank: Welcome opens a visit, Connect starts the pump, and Pour takes coins
 * and adds fuel at fixed intervals. Finish ends the pouring but keeps the visit, so that it does
 * not start anew in the next frame; Leave ends the visit itself. Prices and pace are read once, in
 * OnCreated.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Progression;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// A gas station: a car that stops under its roof is filled up, drop by drop, and each drop is paid as it flows.
/// It stops when the tank is full, the coins are gone, or the car drives on.
/// </summary>
public sealed class GasStationController : Component
{
    private const float StandingKmh = 4;

    /// <summary>Where the pumps stand on their islands, and the ground under the roof, seen from the station's front.</summary>
    private static readonly Vector3[] Pumps = [new(-3, 0.17f, -5), new(3, 0.17f, -5)];
    private static readonly Vector3 RoofMiddle = new(0, 2, -5), RoofHalf = new(6.6f, 3, 4.4f);

    private readonly SoundSource _flow = new() { Clip = Sounds.FuelPump, Loop = true, SpatialBlend = 1, MinDistance = 4, MaxDistance = 25, Group = SoundsManager.Machines };
    private readonly Label _said = new("", TextStyle.Hud);
    private readonly Widget _sign;
    private int _pricePerPoint;
    private int _refillAmountEachIteration;
    private float _refillSpeed;
    private float _time;
    /// <summary>
    /// Coins paid since the visit began or pouring resumed, for the sign and the closing message.
    /// </summary>
    private uint _paid;
    /// <summary>
    /// Set when the tank is full or the coins are gone, while the car still stands here.
    /// </summary>
    private bool _isDone;
    private StringLocalized? _shown;
    private VehicleFuelController? _targetVehicle;

    public GasStationController() => _sign = new Panel(BoxStyle.Chip) { new Row(10) { new Icon("fuel", 38), _said } };

    public static void Furnish(CityPlan plan, Scene scene)
    {
        foreach (var place in plan.All(PlaceKind.GasStation))
        {
            var station = new SceneObject(place.Name);
            station.Transform.Place(place.Position + place.Forward * (PlaceBuildings.Of(place)?.Ahead ?? 0), Rotations.Yaw(place.Yaw));
            station.Add(new GasStationController());
            foreach (var pump in Pumps) AddPump(station, pump);
        }
        Facts.Tell("fuel", static () => VehicleFuelController.Driven is { } tank ? MathF.Round(tank.Level * 100, 1) : null);
    }

    /// <summary>
    /// Tests in the station's own axes, so its yaw does not matter. The box reaches from -6.6 to
    /// 6.6 in X, -1 to 5 in Y and -9.4 to -0.6 in Z, with the borders outside.
    /// </summary>
    public bool Contains(Vector3 point)
    {
        var away = Vector3.Abs(Transform.ToLocal(point) - RoofMiddle);
        return away.X < RoofHalf.X && away.Y < RoofHalf.Y && away.Z < RoofHalf.Z;
    }

    /// <summary>Coins for the next drop; what no longer fills a whole point is a present.</summary>
    public uint GetRefillCost(VehicleFuelController tank) =>
        (uint)(_pricePerPoint * (int)MathF.Min(tank.MaxFuel - tank.CurrentFuel, _refillAmountEachIteration));

    protected override void OnCreated()
    {
        _pricePerPoint = (int)RemoteConfigs.GetNumber(Configs.fuel_priceperunit, static price => price is >= 0 and < 100_000);
        // OnFrame takes this interval off the waiting time for each drop. At zero a whole tank
        // would be poured within one frame.
        _refillSpeed = (float)RemoteConfigs.GetNumber(Configs.fuel_refillspeed, static seconds => seconds > 0.001);
        _refillAmountEachIteration = (int)RemoteConfigs.GetNumber(Configs.fuel_refillamounteachiteration, static points => points is >= 1 and < 100_000);
    }

    protected override void OnDeactivated() => Leave();

    protected override void OnFrame()
    {
        var tank = VehicleFuelController.Driven;
        if (tank is not { BurnsFuel: true } || !Contains(tank.Transform.Position))
        {
            if (_targetVehicle is not null) Leave();
            return;
        }
        if (_targetVehicle != tank) Welcome(tank);
        // Pouring resumes only if a whole point is missing and the next drop can be paid. The
        // first test is needed because a smaller gap costs nothing and would pass the second at
        // once.
        if (_isDone)
        {
            // He may have got some coins since they ran out.
            if (tank.MaxFuel - tank.CurrentFuel < 1 || EconomySystem.Coins < GetRefillCost(tank)) return;
            (_isDone, _paid) = (false, 0);
        }
        // A rolling car only pauses the flow. The visit and the sum paid so far are kept.
        if (tank.Car.speed > StandingKmh)
        {
            _flow.Stop();
            Say(GarageTexts.StopToRefuel);
            return;
        }
        // The running sound doubles as the mark that the nozzle is connected, so Connect runs at
        // the start and after each pause.
        if (!_flow.IsPlaying) Connect();
        // Pours as many drops as the frame has time for and carries the rest over. With an
        // interval of 0.1 and a frame of 0.25 seconds, two drops flow and 0.05 stays in the
        // account.
        for (_time += Clock.FrameTime; _time >= _refillSpeed && !_isDone; _time -= _refillSpeed) Pour(tank);
    }

    private void Pour(VehicleFuelController tank)
    {
        // Must be asked before Refill, as it depends on the room left. At a price of 3 and 5
        // points a drop, a tank lacking 2.7 points pays for 2, so 6 coins.
        var cost = GetRefillCost(tank);
        if (!EconomySystem.SubtractCoins(cost))
        {
            Finish(Sounds.Refused, new(GarageTexts.NoCoinsForFuel, GarageTexts.Paid.With(RewardTexts.Coins.Counted(_paid)), "coin"));
            return;
        }
        _paid += cost;
        tank.Refill(_refillAmountEachIteration);
        Say(GarageTexts.Refuelling);
        if (tank.CurrentFuel >= tank.MaxFuel) Finish(Sounds.FuelNozzle, new(GarageTexts.TankFull, GarageTexts.Paid.With(RewardTexts.Coins.Counted(_paid)), "fuel"));
    }

    private void Welcome(VehicleFuelController tank)
    {
        (_targetVehicle, _paid, _time) = (tank, 0, 0);
        // A car that arrives with less than a point missing counts as done at once and sees
        // neither sign nor sound.
        _isDone = tank.MaxFuel - tank.CurrentFuel < 1;
    }

    private void Connect()
    {
        _flow.Position = Transform.ToWorld(RoofMiddle);
        _flow.Play();
        Mixer.Main.PlayOnceAt(Sounds.FuelNozzle, _flow.Position);
    }

    private void Finish(Clip sound, SnackBarData message)
    {
        _isDone = true;
        _flow.Stop();
        _sign.Remove();
        _shown = null;
        Mixer.Main.PlayOnce(sound);
        SnackBar.I?.Show(message);
    }

    private void Leave()
    {
        _targetVehicle = null;
        _flow.Stop();
        _sign.Remove();
        _shown = null;
    }

    private void Say(StringLocalized text)
    {
        // The sign is put up only when the text changes, but the label is written on each call
        // because the sum paid grows under the same text.
        if (_shown != text)
        {
            _shown = text;
            GameHud.Instance?[HudPlace.Prompt].Add(_sign);
        }
        _said.Text = text == GarageTexts.Refuelling ? text.With(RewardTexts.Coins.Counted(_paid)) : text;
    }

    private static void AddPump(SceneObject station, Vector3 at)
    {
        var pump = new SceneObject("Pump", station) { Layer = GameLayers.Prop };
        pump.Transform.LocalPosition = at;
        pump.Transform.LocalRotation = Rotations.Yaw(MathF.PI / 2);
        pump.Add(new BoxCollider { Size = new(1.8f, 2, 0.7f), Center = new(0, 1, 0) });
        var look = pump.Add(new ModelRenderer("goods/gas_pump")).Look;
        (look.Still, look.Bulk) = (true, [look.Model.Bounds]);
    }
}
