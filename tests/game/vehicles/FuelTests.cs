/*
 * Checks how a car's fuel is burnt, bought, run dry and read back from the save. Arrive starts a
 * car at the origin with its engine on and burns part of a full tank of 100, while Station sets a
 * pump at z = 5. The tests then let time pass with Seconds and compare coins, fuel or speed. Save
 * is shared state, so coins and vehicle data are set before the car is built.
 */
using Game.City;
using Game.Content;
using Game.Vehicles;

namespace Tests.Game.Vehicles;

public class FuelTests : CarTest
{
    private static GasStationController Station() => new SceneObject("station").At(new(0, 0, 5)).Add(new GasStationController());

    private static VehicleFuelController Arrive(float burnt)
    {
        var car = CarFactory.Build(Cars.Corniche, default);
        car.SetEngine(true);
        car.SetCanControl(true);
        var tank = car.Get<VehicleFuelController>()!;
        tank.Burn(burnt);
        return tank;
    }

    /// <summary>
    /// In the second case the tank starts at 40: 31 coins buy 15 points for 30, which leaves 1 coin
    /// and 55 fuel.
    /// </summary>
    [Theory]
    [InlineData(1000, 60, 1000 - 120, 100)] // two coins a point
    [InlineData(31, 60, 1, 55)] // as far as the coins go, and none below nothing
    [InlineData(1000, 0.4f, 1000, 99.6f)] // a full tank costs nothing, however long he stays
    public void A_pump_takes_what_it_gives(uint coins, float burnt, uint left, float fuel)
    {
        Save.Coins = coins;
        Station();
        var tank = Arrive(burnt);
        Seconds(12);
        Assert.Equal((left, fuel), (Save.Coins, MathF.Round(tank.CurrentFuel, 1)));
    }

    [Fact]
    public void Nobody_pays_for_driving_through_or_for_a_car_that_is_not_his()
    {
        Save.Coins = 1000;
        Station();
        var tank = Arrive(60);
        tank.Car.SetExternalControl(true);
        Seconds(2, () => tank.Car.Body.Velocity = new(0, 0, -4));
        Assert.Equal(1000u, Save.Coins);
        tank.Car.SetCanControl(false);
        tank.Car.Body.Place(new(0, 0.1f, 0), Quaternion.Identity);
        Seconds(3);
        Assert.Equal(1000u, Save.Coins);
    }

    /// <summary>
    /// Only 0.01 is left in the tank, so the throttle soon empties it. The event is static: without
    /// the unsubscribing, Count would stay attached after the test.
    /// </summary>
    [Fact]
    public void An_empty_car_crawls_to_the_pump_and_runs_again()
    {
        var emptied = 0;
        void Count() => emptied++;
        VehicleFuelController.OnFuelEmpty += Count;
        var tank = Arrive(99.99f);
        tank.Car.SetExternalControl(true);
        Seconds(12, () => tank.Car.throttleInput = 1);
        Assert.InRange(tank.Car.speed, 15, 45);
        tank.Refill(10);
        Seconds(10, () => tank.Car.throttleInput = 1);
        Assert.InRange(tank.Car.speed, 90, 200);
        VehicleFuelController.OnFuelEmpty -= Count;
        Assert.Equal(1, emptied);
    }

    /// <summary>
    /// A share of 0.4 becomes 40 points. Shares of 7 or NaN give a full tank, and colours 99 and -1
    /// fall back to 0.
    /// </summary>
    [Theory]
    [InlineData(0.4f, 3, 40, 3)]
    [InlineData(7, 99, 100, 0)]
    [InlineData(float.NaN, -1, 100, 0)]
    public void A_car_keeps_its_fuel_and_colour_if_they_make_sense(float share, int colour, float fuel, int shown)
    {
        var data = Save.vehicleDataContainer.GenerateEntityData("mine");
        data.Purchase();
        (data.fuelShare, data.PaintColorIndex) = (share, colour);
        var car = CarFactory.Build(Cars.Falcon, default, id: "mine");
        Assert.Equal((fuel, shown), (car.Get<VehicleFuelController>()!.CurrentFuel, car.Get<DynamicVehicleColor>()!.CurrentPaintColorIndex));
    }
}
