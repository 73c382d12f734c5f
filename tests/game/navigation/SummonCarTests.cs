/*
 * Checks where a summoned car appears around the hero, and that the quick actions list holds its
 * model stage only while it is open. The first test puts the hero on a road, sets thin walls
 * around him and summons the first of the fake cars. The place of the car is then read in the
 * hero's own coordinates, so the direction of the road doesn't matter.
 */
using Engine.Physics;
using Engine.UI;
using Game;
using Game.Avatar;
using Game.Foundation;
using Game.Navigation;
using Game.Vehicles;
using Tests.Game.World;

namespace Tests.Game.Navigation;

public sealed class SummonCarTests : GameTest
{
    /// <summary>Walls so many metres before, right of, behind and left of the hero; 0 is none.</summary>
    [Theory]
    [InlineData(5, 12, 0, 0, "right")]
    [InlineData(9, 6, 9, 6, "ahead")]
    [InlineData(6, 6, 20, 6, "behind")]
    [InlineData(0, 0, 0, 4, "left")]
    [InlineData(0, 0, 0, 0, "ahead")]
    [InlineData(2, 2, 2, 2, "nowhere")]
    public void A_summoned_car_comes_to_the_roomiest_side(float ahead, float right, float behind, float left, string expected)
    {
        var plan = CityPlanTests.Plan;
        var (road, way) = plan.Roads.Curve("market").At(200);
        FakeCarsHandler.Furnish(plan, Scenes.Active);
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        hero.Motor.SetPose(plan.OnGround(road.X, road.Y), Rotations.Yaw(Rotations.YawOf(way)));
        Frames(1);
        Save.playerData ??= new();
        (string Name, Vector3 Way, float Away)[] sides =
            [("ahead", -Vector3.UnitZ, ahead), ("right", Vector3.UnitX, right), ("behind", Vector3.UnitZ, behind), ("left", -Vector3.UnitX, left)];
        // The wall is 0.2 m thick and its centre lies 0.1 m further out, so its near face is at
        // the distance given in the row.
        foreach (var side in sides)
            if (side.Away > 0) new SceneObject("wall").At(hero.Transform.ToWorld(side.Way * (side.Away + 0.1f)), hero.Transform.Yaw).Add(new BoxCollider { Size = new(0.2f, 4, 0.2f) });

        var car = FakeCarsHandler.Instance.AllFakeCar[0];
        // Equal distances go to the side ahead, as in the row 9, 6, 9, 6. Walls 2 m away all round
        // leave no room, and the call returns false.
        Assert.Equal(expected != "nowhere", SummonCar.AttempToSpawnFakeCarNearby(car));
        if (expected == "nowhere") return;
        // Tomorrow it is the one with which he comes home.
        Assert.Equal(car.orignalVehicle.Entity.id, Save.playerData!.m_ActiveCar);
        var place = hero.Transform.ToLocal(car.orignalVehicle.Transform.Position);
        // The car should stand about 2 m from him, so the side whose point at 2 m is nearest names
        // the direction. Height is left out.
        Assert.Equal(expected, sides.MinBy(side => Vector3.Distance(side.Way * 2, place with { Y = 0 })).Name);
        Assert.InRange((place with { Y = 0 }).Length(), 1.9f, 2.1f);
    }

    [Fact]
    public void The_list_pictures_his_cars_for_as_long_as_it_is_open()
    {
        FakeCarsHandler.Furnish(CityPlanTests.Plan, Scenes.Active);
        var list = new QuickActionsScreen();
        GameWindow.Canvas.Open(list);
        // The button for his cars is the last child beside the front tab.
        var myCars = (PressableWidget)list.Find<Tabs>()!.Front.Parent!.Children[^1];
        myCars.Click();
        GameWindow.Canvas.Update(1);
        Assert.NotNull(list.Find<ModelStage>());

        list.Close();
        GameWindow.Canvas.Update(1);
        Assert.Null(list.Find<ModelStage>());
    }
}
