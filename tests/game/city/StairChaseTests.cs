/*
 * Plays a whole chase on foot in the built town: an officer leaves his car, climbs to a hero on a
 * roof or terrace, and walks back once the chase goes on by car. The constructor sets up the town,
 * then a crowd whose path finder knows the stairways, then the police spawner with its own paths
 * for cars. The test switches the chase type through the shared events, and its local Run steps
 * crowd and world until a condition holds or time is up.
 */
using Engine.Navigation;
using Game;
using Game.Avatar;
using Game.City;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.City;

/// <summary>In the finished city: a hero who climbs stairs is followed, and whoever followed him walks back to his car.</summary>
public sealed class StairChaseTests : GameTest
{
    private readonly CityPlan _plan = CityPlanTests.Plan;

    public StairChaseTests()
    {
        CityPlanTests.BuildTown();
        Crowd.Current = new Crowd(new PathFinder(CityPlanTests.Walks()) { Stairways = _plan.Stairways });
        new SceneObject("police").Add(new CopSystemEntitySpawner { Paths = new PathFinder(CityPlanTests.Drives()) });
    }

    public override void Dispose()
    {
        // The crowd is held in a static property and would otherwise outlive the town it belongs
        // to.
        Crowd.Current = null;
        base.Dispose();
    }

    /// <summary>Metres right and ahead of the place; the last is where he stands on the far wall of the fort.</summary>
    [Theory]
    [InlineData("sea-terrace", 2, -4)]
    [InlineData("weavers-roof", -3, 0.5f)]
    [InlineData("roof-garden", -3, 0.5f)]
    [InlineData("hill-fort", -6, -14.6f)]
    public void An_officer_climbs_after_him_and_finds_back(string name, float right, float ahead)
    {
        var place = _plan.Find(name)!;
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        // He is set 3.6 m above the reference height of the place and has 30 frames to drop onto
        // whatever floor is there.
        hero.Motor.SetPose(place.Position + place.Right * right + place.Forward * ahead + Vector3.UnitY * 3.6f, Quaternion.Identity);
        hero.TransitionToState(hero.States.Idle);
        Frames(30);
        CopSystemController.Instance.AddCriminalScore(100);
        CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.foot);
        var road = _plan.Routes.Nearest(place.Entrance);
        var car = CopSystemEntitySpawner.Instance!.Send(road.Position, Rotations.Looking(road.Direction))!;
        // Only height is compared: the officer counts as having climbed when he is at most 0.3 m
        // lower than the hero.
        Run(seconds: 60, () => car.Character is { Object.Active: true } officer && officer.Transform.Position.Y > hero.Transform.Position.Y - 0.3f);

        // He has jumped down on the other side, and drives off.
        CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.vehicle);
        var before = car.Character!.Transform.Position;
        // The condition is asked once before each frame, so it also serves to watch the way back:
        // a move of half a metre or more in one frame would be a jump, not a walk.
        Run(seconds: 40, () =>
        {
            var now = car.Character.Transform.Position;
            Assert.True(Vector3.Distance(before, now) < 0.5f, $"from {before:0.0} to {now:0.0} at once");
            before = now;
            return car.CurrentState == CopVehicleState.InChase;
        });
        Assert.False(car.Character.Object.Active);

        void Run(float seconds, Func<bool> isDone)
        {
            for (var left = seconds; !isDone(); left -= Clock.StepTime)
            {
                Crowd.Current!.Step(Clock.StepTime);
                Frames(1);
                Assert.True(left > 0, $"after {seconds} s {car}, officer at {car.Character?.Transform.Position - place.Position:0.0}, hero at {hero.Transform.Position - place.Position:0.0}");
            }
        }
    }
}
