/*
 * Tests the slingshot from the flight of the rock to the player who draws it. Some tests shoot a
 * projectile directly and look at what it struck or frightened; others arm a SlingshotController
 * on a spawned player and draw by setting the static action's ScreenValue. The constructor lays a
 * flat square with its top at height 0, builds the controller of breakable things and sets up a
 * camera. Each test then runs frames until flight, camera or player state has had time to change.
 */
using Engine.Physics;
using Game;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.World;

namespace Tests.Game.City;

public sealed class SlingshotTests : GameTest
{
    private readonly DestructibleCheckController _things;

    public SlingshotTests()
    {
        new SceneObject("square").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300), Surface = Surface.Asphalt });
        _things = DestructibleCheckController.Build(Scenes.Active);
        new SceneObject("eye").At(new(0, 2, 3)).Add(new global::Engine.Rendering.VirtualCamera());
        Frames(2);
    }

    [Theory]
    [InlineData(24, 6)]
    [InlineData(24, 25)]
    [InlineData(52, 25)]
    [InlineData(52, 56)]  // where nothing is solid before somebody shoots at it
    public void A_rock_hits_what_it_was_aimed_at(float speed, float away)
    {
        var pot = _things.PutUp(new Prop("pot_flowers", new(0, 0, -away), 0));
        // The hero stands aside and behind the point of the shot, out of the rock's way.
        PlayerSpawnerTemplate.Build().Get<PlayerController>()!.Motor.SetPose(new(1, 0, 2), Quaternion.Identity);
        Frames(30);
        SlingshotProjectile.Shoot(new(0, 1.4f, 0), new(0, 0.4f, -away), speed);
        // A second and a half at 60 frames a second is enough for the longest flights: 25 m at 24
        // m/s and 56 m at 52 m/s both take a little over one second.
        Frames(90);
        Assert.True(pot.Real?.IsHit() == true);
        // The rock flies towards negative Z, so a smaller Z means the pot went on in the direction
        // of the shot, and by more than half a metre.
        Assert.True(pot.Look.Pose.Translation.Z < -away - 0.5f, "it was knocked away");
    }

    /// <summary>As with a thumb on a stick: the view need only be roughly right, and he may run.</summary>
    [Fact]
    public void A_rock_finds_a_target_that_moves_on()
    {
        var chicken = new SceneObject("target") { Layer = GameLayers.Character }.At(new(0, 0.5f, -20));
        var collider = chicken.Add(new SphereCollider { Radius = 0.4f });
        var struck = chicken.Add(new Struck());
        SlingshotProjectile.Shoot(new(0, 1.4f, 0), collider.Bounds.Centre, 24).Target = collider;
        for (var i = 0; i < 90 && struck.Times == 0; i++)
        {
            // At 3.6 m/s the target moves about 3 m while the rock covers 20 m at 24 m/s. Its
            // radius is 0.4 m, so a rock that kept to its first aim would miss.
            chicken.Transform.Position += Vector3.UnitX * 0.06f;
            Frames(1);
        }
        Assert.Equal(1, struck.Times);
    }

    [Theory]
    [InlineData(0, -10, "seen")]
    [InlineData(1.5f, -8, "seen")]
    [InlineData(0, -1.2f, null)]  // at his feet
    [InlineData(0, 2.5f, null)]   // behind him
    [InlineData(12, -8, null)]    // far from the middle of the picture
    [InlineData(0, -45, null)]    // too far away
    public void Who_aims_with_a_thumb_gets_what_is_before_him(float x, float z, string? expected)
    {
        var hero = new SceneObject("hero").Transform;
        var target = new SceneObject("seen") { Layer = GameLayers.Character }.At(new(x, 1, z));
        target.Add(new SphereCollider { Radius = 0.4f });
        target.Add(new Struck());
        Frames(2);
        var view = global::Engine.Rendering.CameraView.Looking(new(0, 2, 4), new(0, 1.5f, -5));
        // The last argument bounds the distance: with 35, a target 8 m away is found and one 45 m
        // away is not. The name of the found object is compared, and null means that nothing was
        // chosen.
        Assert.Equal(expected, SlingshotTargetSelector.FindTarget(hero, view, 35)?.Object.Name);
    }

    [Fact]
    public void Drawing_keeps_what_was_in_the_middle_of_the_picture()
    {
        var input = PlayerSpawnerTemplate.Build().Get<PlayerInputController>()!;
        var camera = new SceneObject("camera").Add(new ThirdPersonCameraFollow());
        input.SetCamera(camera);
        var slingshot = SlingshotController.Arm(input);
        // The wall is wide and flat, with its near face at z = -8.5, so that the points before and
        // after drawing fall on the same surface and can be compared.
        new SceneObject("wall").At(new(0, 5, -9)).Add(new BoxCollider { Size = new(60, 10, 1) });
        // The camera gets a second to come to rest, or its own movement would be measured as a
        // shift of the aim.
        Frames(60);
        var before = slingshot.PointAhead(camera.Transform);
        PlayerActions.Slingshot.ScreenValue = 1;
        Frames(40);
        Assert.True(slingshot.IsPulling && Vector3.Distance(before, slingshot.AimPoint) < 0.25f, $"{before} became {slingshot.AimPoint}");
        // The action is static and would stay drawn for whichever test comes next.
        PlayerActions.Slingshot.ScreenValue = 0;
    }

    /// <summary>
    /// Counts the hits. The interface method is implemented explicitly because a C# class can't
    /// have an ordinary member with its own name.
    /// </summary>
    private sealed class Struck : Component, ISlingshotTarget
    {
        public int Times { get; private set; }
        void ISlingshotTarget.Struck(Vector3 direction) => Times++;
    }

    [Fact]
    public void Somebody_next_to_whom_it_strikes_leaps_away()
    {
        var person = Scenes.Build(static () => NPC_Controller.Build(Townsperson.All[0])).Get<NPC_Controller>()!;
        // He stands 0.8 m beside the spot on the ground where the rock lands, so it is the strike
        // nearby that moves him and not a hit.
        person.Transform.Place(new(0.8f, 0, -12), Quaternion.Identity);
        Frames(10);
        var leapt = false;
        NPC_Controller.OnNPCStateChanged += See;
        SlingshotProjectile.Shoot(new(0, 1.4f, 0), new(0, 0, -12), 40);
        Frames(40);
        // The event is static, so the listener goes before the assertion, which might throw.
        NPC_Controller.OnNPCStateChanged -= See;
        Assert.True(leapt);
        // Once true it stays true, since he may have left the leaping state again when the frames
        // are over.
        void See(NPC_Controller who, NPC_StateBase? before, NPC_StateBase? now) => leapt |= now is NPC_State_CarAvoid;
    }

    [Fact]
    public void Whatever_tears_him_from_aiming_he_can_move_again()
    {
        var hero = PlayerSpawnerTemplate.Build();
        var input = hero.Get<PlayerInputController>()!;
        input.SetCamera(new SceneObject("camera").Add(new ThirdPersonCameraFollow()));
        var slingshot = SlingshotController.Arm(input);
        var player = input.Player;
        player.TransitionToState(player.States.Idle);
        Frames(40);
        PlayerActions.Slingshot.ScreenValue = 1;
        Frames(40);
        Assert.True(slingshot.IsPulling);
        // The action stays at 1 all the while. Taking the hands off must therefore end the aiming
        // by itself, and after the release the same held value must start it again.
        input.HandsOff.Take(this);
        Frames(5);
        Assert.Equal(player.States.Idle, player.CurrentState);
        input.HandsOff.Release(this);
        Frames(40);
        Assert.True(slingshot.IsPulling);
        player.Tumble(Vector3.UnitX * 3);
        // Ten seconds for the tumble and for getting up, before the action is let go and he has to
        // be idle again.
        Frames(600);
        PlayerActions.Slingshot.ScreenValue = 0;
        Frames(2);
        Assert.Equal(player.States.Idle, player.CurrentState);
    }
}
