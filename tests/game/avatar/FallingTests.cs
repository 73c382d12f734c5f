/*
 * Checks how the hero copes with falling out of the world, being floored in the middle of a move,
 * and wading. Each test takes a hero from HeroOnFloor, forces a pose, state or input on him, and
 * reads the result after some frames.
 */
using Engine.Animation;
using Engine.Physics;
using Game;
using Game.Avatar;

namespace Tests.Game.Avatar;

public class FallingTests : GameTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(200)]
    public void Whoever_drops_out_of_the_world_is_back_where_he_was_safe(int framesBefore)
    {
        var hero = HeroOnFloor();
        Frames(framesBefore);
        // The floor is 1 thick, so at -5 he is well beneath it and can only return by being put
        // back. With one frame before, there has hardly been time to note a place.
        hero.Motor.SetPose(new(0, -5, 0), Quaternion.Identity);
        Frames(180);
        Assert.InRange(hero.Transform.Position.Y, -0.1f, 0.3f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_floored_lies_down_whatever_he_was_doing(bool dashes)
    {
        var hero = HeroOnFloor();
        Frames(30);
        hero.DashVector = Vector3.UnitX;
        hero.TransitionToState(dashes ? hero.States.Dash : hero.States.Jump);
        Frames(8);
        hero.TransitionToState(hero.States.Fallflat);
        Frames(30);
        Assert.Equal("Fall Flat", hero.Object.GetInChildren<Animator>()!.State());
    }

    [Theory]
    [InlineData(0, 7, 9)]
    [InlineData(-1.2f, 2, 3.5f)]
    public void Deep_water_slows_him_down(float depth, float least, float most)
    {
        var hero = HeroOnFloor(depth);
        PlayerActions.Move.Up.Positive.ScreenValue = 1;
        Frames(90);
        // Let go before the check, so that a failure doesn't leave the shared input pressed. No
        // frame runs in between, so the velocity is still that of walking.
        PlayerActions.Move.Up.Positive.ScreenValue = 0;
        Assert.InRange(hero.Motor.Velocity.Length(), least, most);
    }

    private static PlayerController HeroOnFloor(float height = 0)
    {
        // Half the thickness is taken off, so the top of the floor lies exactly at the given
        // height.
        new SceneObject("floor").At(new(0, height - 0.5f, 0)).Add(new BoxCollider { Size = new(100, 1, 100) });
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        hero.Motor.SetPose(new(0, height + 0.05f, 0), Quaternion.Identity);
        hero.TransitionToState(hero.States.Idle);
        return hero;
    }
}
