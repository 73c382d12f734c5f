/*
 * Seats one passenger in a standing car and lets him out again. The callbacks count into moves, so
 * the totals also show that a refused call never runs its callback.
 */
using Game.Stages.OldJobs;
using Game.Vehicles;
using Tests.Game.Vehicles;

namespace Tests.Game.Stages;

public sealed class PassengerTests : CarTest
{
    [Fact]
    public void A_standing_car_takes_one_passenger()
    {
        var car = Driven("Corniche", at: default);
        var seats = car.Object.Add(new NPCEnterExitCar());
        var (npc, second) = (new SceneObject("npc").At(new(4, 0, 0)), new SceneObject("second"));
        var moves = 0;
        Assert.False(seats.ExitVehicle(() => moves++));
        Assert.True(seats.EnterVehicle(npc, 1, () => moves++, 0.5f));
        Assert.False(seats.EnterVehicle(second, 1, () => moves++, 0.5f));
        Seconds(1);
        var seat = car.Get<EnterExitVehicle>()!.Model.Shape.Seats[1];
        // One move, although three calls were made. The seat's height is left out; only X and Z
        // must match.
        Assert.Equal((1, seat.X, seat.Z), (moves, npc.Transform.LocalPosition.X, npc.Transform.LocalPosition.Z));
        var seated = npc.Transform.Position;
        Assert.True(seats.ExitVehicle(() => moves++));
        Seconds(1);
        Assert.Equal(2, moves);
        Assert.Null(npc.Transform.Parent);
        // He is set down beside the car, measured from where he sat and not from where he came
        // from.
        Assert.InRange(Vector3.Distance(seated, npc.Transform.Position), 1.5f, 2.1f);
    }
}
