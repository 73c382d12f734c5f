/*
 * Shoots the hero out of the cannon over the town built from the city plan and checks that he can
 * walk again where he ends. The constructor builds the town, the crowd with its paths, the cannon
 * and an idle hero beside it. Tests then enter, aim and fire, or set his pose by hand, run frames,
 * and let AssertFree judge the landing. That check needs Crowd.Current, which is static and
 * therefore cleared in Dispose.
 */
using Engine.Navigation;
using Game;
using Game.Avatar;
using Game.City;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.City;

/// <summary>In the finished city: whoever is shot out of the cannon, wherever to, can walk home.</summary>
public sealed class CannonTests : GameTest
{
    private readonly CityPlan _plan = CityPlanTests.Plan;
    private readonly PlayerController _hero;
    private readonly RamadanCannon _cannon;

    public CannonTests()
    {
        CityPlanTests.BuildTown();
        Crowd.Current = new Crowd(new PathFinder(CityPlanTests.Walks()));
        var place = _plan.First(PlaceKind.Cannon);
        _cannon = RamadanCannon.Build(place.Position, place.Yaw);
        _hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        _hero.TransitionToState(_hero.States.Idle);
        GoToCannon();
    }

    public override void Dispose()
    {
        Crowd.Current = null;
        base.Dispose();
    }

    [Fact]
    public void He_climbs_in_and_out_again_and_can_walk()
    {
        _cannon.Enter();
        Frames(30);
        Assert.True(_cannon.IsOccupied);
        Assert.False(_hero.MeshRoot.Object.Active);
        var shots = 0;
        RamadanCannon.OnPlayerFired += () => shots++;
        _cannon.ClimbOut();
        Frames(30);
        AssertFree("beside the cannon");
        Assert.Equal(0, shots);
        _cannon.Enter();
        _cannon.Fire();
        Assert.Equal(1, shots);
    }

    /// <summary>Where the plan of ways has no cell of its own, as along walls and at their corners, he needs no help; on a roof he does.</summary>
    [Theory]
    [InlineData(-65.06f, 112.05f, 0, true)]
    [InlineData(-252.6f, 208.11f, 0, true)]
    [InlineData(-65.06f, 112.05f, 6, false)]
    public void Only_who_cannot_walk_away_is_stranded(float x, float z, float above, bool leadsHome) =>
        Assert.Equal(leadsHome, WayBack.LeadsHome(new(x, _plan.HeightAt(x, z) + above, z)));

    [Fact]
    public void Wherever_he_is_shot_he_gets_home()
    {
        var flights = 0;
        var furthest = 0f;
        // Eleven yaws by three pitches give the 33 flights counted below. The bound lies a little
        // above 1.75 so that rounding in the repeated sum does not lose the last yaw.
        for (var yaw = -1.75f; yaw <= 1.76f; yaw += 0.35f)
            foreach (var pitch in (ReadOnlySpan<float>)[0.3f, 0.75f, 1.2f])
            {
                GoToCannon();
                _cannon.Enter();
                Assert.True(_cannon.IsOccupied);
                // Aim takes steps, not angles. The first, large one drives the barrel to the end
                // of its range, and the second counts from there: yaw 0 and pitch 0.75 become a
                // step of -1.75 and 0.45.
                _cannon.Aim(new(10, -10));
                _cannon.Aim(new(-(yaw + 1.75f), pitch - 0.3f));
                _cannon.Fire();
                Frames(30);
                Assert.Equal(_hero.States.Eject, _hero.CurrentState);
                for (var i = 0; i < 20 && _hero.CurrentState != _hero.States.Idle; i++) Frames(60);
                Frames(60);
                furthest = MathF.Max(furthest, Vector3.Distance(_hero.Transform.Position, _cannon.Transform.Position));
                var way = WayBack.Of(_hero);
                // He may come down where no way leads home, such as a roof; then HelpDown has to
                // free him before the check.
                if (way.IsStranded)
                {
                    way.HelpDown();
                    Frames(120);
                }
                AssertFree($"shot at {yaw:0.00}, {pitch:0.00}");
                flights++;
            }
        Assert.Equal(33, flights);
        Assert.True(furthest > 40, $"only {furthest:0} m");
    }

    [Fact]
    public void However_high_he_flies_nobody_takes_him_for_lost()
    {
        _hero.Motor.SetPose(_cannon.Transform.Position + new Vector3(4, 60, 0), Quaternion.Identity);
        Frames(65);
        Assert.InRange(_hero.Transform.Position.Y, 15, 60);
    }

    [Theory]
    [InlineData(-330, 420)]
    [InlineData(-900, 300)]
    public void The_sea_and_the_world_beyond_give_him_back(float x, float z)
    {
        // Firing first puts him in flight, so he comes to the far spot as one who was shot and not
        // as a walker.
        _cannon.Enter();
        _cannon.Fire();
        Frames(5);
        _hero.Motor.SetPose(new(x, 4, z), Quaternion.Identity);
        Frames(600);
        AssertFree("washed ashore");
    }

    /// <summary>
    /// Sets him 2.2 m beside the cannon and gives him 70 frames to settle, also between shots, so
    /// that each starts from the same place.
    /// </summary>
    private void GoToCannon()
    {
        _hero.Motor.SetPose(_cannon.Transform.Position + new Vector3(2.2f, 0.1f, 0), Quaternion.Identity);
        Frames(70);
    }

    private void AssertFree(string where)
    {
        var at = _hero.Transform.Position;
        Assert.True(_hero.CurrentState == _hero.States.Idle, $"{where}: {_hero.CurrentState.GetType().Name} at {at:0.0}");
        Assert.True(_hero.MeshRoot.Object.Active, where);
        Assert.True(MathF.Abs(at.Y - _plan.HeightAt(at.X, at.Z)) < 1.1f, $"{where}: in the air at {at:0.0}");
        // Only whether a way exists counts here, so the list that receives it is thrown away.
        Assert.True(Crowd.Current!.Paths.Find(at, _cannon.Transform.Position, []), $"{where}: no way from {at:0.0}");
        Assert.True(_hero.Get<PlayerInputController>()!.CanControl, $"{where}: his hands are tied");
    }
}
