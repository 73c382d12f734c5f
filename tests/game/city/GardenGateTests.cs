/*
 * Puts up a gate at the origin and sees when it opens and shuts. The constructor lays the floor
 * and builds an idle hero; each test puts up its own gate, moves people about and runs frames.
 * IsShut then gives the answer by probing the physics world, not by asking the gate.
 */
using Engine.Physics;
using Game;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.World;

namespace Tests.Game.City;

/// <summary>A wall along z = 0 with a gate in it, to whose south the hero stands.</summary>
public class GardenGateTests : GameTest
{
    private readonly PlayerController _hero;

    public GardenGateTests()
    {
        new SceneObject("floor").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(100, 1, 100) });
        _hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        _hero.TransitionToState(_hero.States.Idle);
    }

    private static bool IsShut => PhysicsWorld.Blocked(new(0.4f, 1, 1), new(0.4f, 1, -1));

    private static void PutUp(float yaw = 0) => GardenGate.PutUp(PartCatalogue.Read().Find("wall_garden_gate")!, new Prop("", Vector3.Zero, yaw), Scenes.Active);

    private void Place(float z, int frames)
    {
        _hero.Motor.SetPose(new(0, 0.05f, z), Quaternion.Identity);
        Frames(frames);
    }

    [Theory, InlineData(0), InlineData(MathF.PI)]
    public void The_hero_runs_through_from_either_side_and_it_shuts_behind_him(float yaw)
    {
        PutUp(yaw);
        Place(7, frames: 60);
        Assert.True(IsShut);
        // Holds the move action forward for 110 frames. It is static, so it must be let go again.
        PlayerActions.Move.Up.Positive.ScreenValue = 1;
        Frames(110);
        PlayerActions.Move.Up.Positive.ScreenValue = 0;
        Assert.InRange(_hero.Transform.Position.Z, -9, -4);
        Frames(60);
        Assert.True(IsShut);
    }

    [Fact]
    public void It_opens_for_nobody_else_and_shuts_on_nobody()
    {
        PutUp();
        var person = Scenes.Build(static () => NPC_Controller.Build(Townsperson.All[0])).Get<NPC_Controller>()!;
        person.Transform.Place(new(0, 0, 1), Quaternion.Identity);
        Place(20, frames: 60);
        Assert.True(IsShut);
        Place(2.5f, frames: 60);
        // The hero's coming opened the gate. Now the person stands in the gateway, which keeps it
        // open although the hero is 20 m off.
        person.Transform.Place(new(0, 0, -0.5f), Quaternion.Identity);
        Place(20, frames: 120);
        Assert.False(IsShut);
        person.Transform.Place(new(0, 0, -8), Quaternion.Identity);
        Frames(90);
        Assert.True(IsShut);
    }

    [Fact]
    public void It_stays_shut_before_who_walks_past()
    {
        PutUp();
        // He is nearer than the 2.5 m that opened it above, but turned a quarter aside.
        _hero.Motor.SetPose(new(0, 0.05f, 1.5f), Rotations.Yaw(MathF.PI / 2));
        Frames(60);
        Assert.True(IsShut);
    }

    [Fact]
    public void Thrown_down_in_the_gateway_he_gets_up_again()
    {
        PutUp();
        Place(2, frames: 60);
        Place(-0.1f, frames: 10);
        _hero.TransitionToState(_hero.States.Tumbling);
        Frames(200);
        Assert.NotEqual(_hero.States.Tumbling, _hero.CurrentState);
    }
}
