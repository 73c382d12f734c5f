/*
 * Checks which door a passenger uses and the path he takes into and out of the seat. FindWayTo
 * picks the side and fills a list with the way to the door, Board seats the comer from the end of
 * that way, and GetOut hands back an Arrival whose way leads to the wanted place. The tests follow
 * this order on cars made by Driven.
 */
using Game.Content;
using Game.Foundation;
using Game.Vehicles;

namespace Tests.Game.Vehicles;

public sealed class PassengerSeatTests : CarTest
{
    public static TheoryData<string> CarsWithRoom => [.. DataAssets.OfType<CarDesign>().Where(static design => design.Shape.Seats.Length > 1).Select(static design => design.Name)];

    /// <summary>Two-door cars have only one that doesn't lead to the driver's seat.</summary>
    [Theory]
    [InlineData("Corniche", -6, false, DoorSide.Left)]
    [InlineData("Corniche", 6, false, DoorSide.Right)]
    [InlineData("Corniche", 6, true, DoorSide.Left)]
    [InlineData("Porter", -6, false, DoorSide.Right)]
    [InlineData("Porter", 6, true, DoorSide.Right)]
    public void He_takes_the_nearest_door_that_leads_to_his_seat(string name, float aside, bool hasWall, DoorSide expected)
    {
        var car = Driven(name).Get<EnterExitVehicle>()!;
        // CopySign puts the wall 1.5 to the comer's own side, so the near door is blocked: at 6 it
        // stands at x = 1.5.
        if (hasWall) Block("wall", car.Transform.ToWorld(new(MathF.CopySign(1.5f, aside), 1, 0)), new(0.4f, 2, 7));
        Frames(2);
        var there = car.Transform.ToWorld(new(aside, 0, 0));
        Assert.Equal(expected, PassengerSeat.FindWayTo(car, there, []));
        // The place for getting out must agree with the door chosen for getting in; in the car's
        // own space a negative X is left.
        var place = car.Transform.ToLocal(car.Doors.OutPosPassenger(there, out _));
        Assert.Equal(expected, place.X < 0 ? DoorSide.Left : DoorSide.Right);
    }

    [Theory, MemberData(nameof(CarsWithRoom))]
    public void From_whichever_side_he_comes_he_never_passes_through_the_driver(string name)
    {
        var car = Driven(name).Get<EnterExitVehicle>()!;
        foreach (var aside in (ReadOnlySpan<float>)[-6, 6])
        {
            var there = car.Transform.ToWorld(new(aside, 0, 1));
            var way = new List<Vector3>();
            var side = PassengerSeat.FindWayTo(car, there, way);
            var isSeated = false;
            var seat = PassengerSeat.Board(car, side, new SceneObject("comer").At(way[^1]).Transform, Townsperson.All[0].Wears, () => isSeated = true);
            // Starts at infinity, so the range below also fails if Measure never ran. It isn't
            // reset between boarding and getting out, and thus covers both.
            var nearest = float.PositiveInfinity;
            Seconds(1.4f, Measure);
            Assert.True(isSeated);
            Arrival? arrival = null;
            seat.GetOut(there, place => arrival = place);
            Seconds(1.4f, Measure);
            Assert.InRange(nearest, 0.6f, 2);
            Assert.Equal(there, arrival!.Value.Way[^1]);

            void Measure()
            {
                // The seat may be destroyed before the time is up, and then has no position worth
                // measuring. Height is ignored, so climbing over the driver counts as passing
                // through him.
                if (seat.IsDestroyed) return;
                var away = seat.Transform.LocalPosition - car.Model.Shape.Seats[0];
                nearest = MathF.Min(nearest, new Vector2(away.X, away.Z).Length());
            }
        }
    }
}
