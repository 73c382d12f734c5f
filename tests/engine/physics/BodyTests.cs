/*
 * Plays small scenes through the physics world and checks how bodies rest, turn, collide, sleep
 * and report contacts. Floor, Crate, Wall and Make set a scene up, Frames lets it run, 60 to the
 * second, and the assertions then read transforms and bodies. Expected values follow from plain
 * mechanics, with tolerances for the solver. Collision layers and the game loop are static, so
 * tests that change them put them back or reset them.
 */
using Engine.Physics;

namespace Tests.Engine.Physics;

public class BodyTests : PhysicsTest
{
    [Fact]
    public void A_stack_of_crates_comes_to_rest_and_sleeps()
    {
        Floor();
        // The crates are one metre high, so steps of 1.02 leave small gaps, and the stack has to
        // take up the landing before it can sleep.
        var crates = Enumerable.Range(0, 5).Select(i => Crate(new(0, 0.5f + i * 1.02f, 0))).ToArray();
        Frames(240);
        for (var i = 0; i < crates.Length; i++)
        {
            Assert.InRange(crates[i].Transform.Position.Y, i + 0.42f, i + 0.55f);
            Assert.True(crates[i].IsSleeping);
        }
    }

    [Fact]
    public void Off_centre_colliders_turn_about_their_common_middle()
    {
        // The body has no collider of its own; the child's box, 2 m to the side, alone decides the
        // centre of mass.
        var hammer = Make("hammer", new(0, 10, 0), new Rigidbody { Mass = 4, UseGravity = false, AngularDrag = 0 });
        var head = new SceneObject("head", hammer);
        head.Transform.LocalPosition = new(2, 0, 0);
        head.Add(new BoxCollider());
        var body = hammer.Get<Rigidbody>()!;

        Assert.Equal(2, body.WorldCenterOfMass.X, 3);
        // π a second for 60 frames is half a turn. The centre stays at X 2 and the hammer's origin
        // swings from 0 round to 4.
        body.AngularVelocity = new(0, MathF.PI, 0);
        Frames(60);

        Assert.Equal(2, body.WorldCenterOfMass.X, 2);
        Assert.Equal(4, hammer.Transform.Position.X, 1);
    }

    /// <summary>
    /// The mass is 2 and the push 1. As a force for a second it gives 1 / 2 = 0.5, as an
    /// acceleration 1; the last two act at once, with and without the mass.
    /// </summary>
    [Theory]
    [InlineData(ForceMode.Force, 60, 0.5f)]
    [InlineData(ForceMode.Acceleration, 60, 1f)]
    [InlineData(ForceMode.Impulse, 1, 0.5f)]
    [InlineData(ForceMode.VelocityChange, 1, 1f)]
    public void Pushes_follow_their_mode(ForceMode mode, int times, float speed)
    {
        var body = Crate(new(0, 50, 0), mass: 2);
        (body.UseGravity, body.Drag) = (false, 0);
        for (var i = 0; i < times; i++)
        {
            body.AddForce(Vector3.UnitX, mode);
            Frames(1);
        }
        Assert.Equal(speed, body.Velocity.X, 3);
    }

    [Fact]
    public void A_fast_ball_does_not_pass_a_thin_wall()
    {
        Wall(new(0, 2, 0), new(10, 10, 0.05f));
        var ball = Make("ball", new(0, 2, 20), new SphereCollider { Radius = 0.1f }, new Rigidbody { Continuous = true, UseGravity = false }).Get<Rigidbody>()!;
        // At 300 m/s the ball covers 5 m a frame, a hundred times the wall's thickness, so
        // checking places at the ends of frames would miss the wall.
        ball.Velocity = new(0, 0, -300);
        Frames(30);
        Assert.InRange(ball.Transform.Position.Z, 0, 20);
    }

    [Fact]
    public void A_kinematic_platform_carries_and_pushes_what_it_meets()
    {
        Floor();
        var crate = Crate(new(0, 0.5f, 0));
        var ram = Make("ram", new(-3, 0.5f, 0), new BoxCollider(), new Rigidbody { IsKinematic = true });
        for (var i = 0; i < 120; i++)
        {
            ram.Transform.Position += new Vector3(0.03f, 0, 0);
            Frames(1);
        }
        // 120 steps of 0.03 m lead from -3 to 0.6, and the crate must not hold the ram back. The
        // ram's face is then at 1.1, which puts the crate's middle near 1.6.
        Assert.Equal(0.6f, ram.Transform.Position.X, 3);
        Assert.InRange(crate.Transform.Position.X, 1.5f, 1.8f);
    }

    [Fact]
    public void Placing_a_body_by_its_transform_is_seen_at_once_and_keeps_it_there()
    {
        Floor();
        var crate = Crate(new(0, 0.5f, 0));
        Frames(120);
        crate.Transform.Place(new(30, 5, 0), Quaternion.Identity);
        // No frame runs between the move and the ray, so the query itself must see the new place.
        Assert.True(PhysicsWorld.Raycast(new(30, 20, 0), -Vector3.UnitY, 50, out var hit));
        Assert.Equal(crate, hit.Rigidbody);
        // A body that kept its old place would spring back to X 0 now; this one falls from 5 m to
        // the floor at X 30.
        Frames(120);
        Assert.Equal(30, crate.Transform.Position.X, 2);
        Assert.Equal(0.5f, crate.Transform.Position.Y, 1);
    }

    public enum Loss { Hidden, Destroyed, SlidAway }

    [Theory]
    [InlineData(Loss.Hidden)]
    [InlineData(Loss.Destroyed)]
    [InlineData(Loss.SlidAway)]
    public void What_sleeps_on_something_falls_when_that_goes(Loss loss)
    {
        var shelf = Make("shelf", new(0, 5, 0), new BoxCollider { Size = new(20, 1, 20), Surface = Surface.Asphalt });
        // A shelf that slides needs a kinematic body; in the other cases it is a bare collider.
        // Waking the sleepers has to work for both.
        if (loss == Loss.SlidAway) shelf.Add(new Rigidbody { IsKinematic = true });
        var (crate, car) = (Crate(new(-5, 6, 0)), CarRig.Build(new(3, 5.5f, 0)));
        // Holds the car still, so that it can fall asleep.
        car.Handbrake = 1;
        Frames(240);
        Assert.True(crate.IsSleeping && car.Body.IsSleeping);
        switch (loss)
        {
            case Loss.Hidden: shelf.Active = false; break;
            case Loss.Destroyed: shelf.Destroy(); break;
            case Loss.SlidAway: shelf.Transform.Place(new(100, 5, 0), Quaternion.Identity); break;
        }
        // A second of free fall is about 4.9 m, from near 6 down to about 1, well below the limit
        // of 3.
        Frames(60);
        Assert.True(crate.Transform.Position.Y < 3, "the crate hangs in the air");
        Assert.True(car.Transform.Position.Y < 3, "the car hangs in the air");
    }

    [Fact]
    public void Layers_that_ignore_each_other_pass_through()
    {
        var floor = Floor();
        floor.Layer = 3;
        var (ghost, crate) = (Crate(new(0, 1, 0)), Crate(new(5, 1, 0)));
        ghost.Object.Layer = 4;
        // The layer table is shared by the whole world, so the finally block restores it for later
        // tests. The second crate keeps its layer and shows that the floor still carries others.
        PhysicsWorld.Layers.Set(3, 4, false);
        try
        {
            Frames(90);
            Assert.True(ghost.Transform.Position.Y < -2);
            Assert.Equal(0.5f, crate.Transform.Position.Y, 1);
        }
        finally
        {
            PhysicsWorld.Layers.Set(3, 4, true);
        }
    }

    [Fact]
    public void A_contact_tells_both_sides_where_and_how_fast()
    {
        var floor = Floor(surface: Surface.Sand);
        var (below, above) = (floor.Add(new Witness()), new Witness());
        Crate(new(0, 5.5f, 0)).Object.Add(above);
        Frames(120);
        Assert.Equal((1, 1), (below.Hits, above.Hits));
        // The crate's middle falls from 5.5 to 0.5, and √(2 * 9.81 * 5) is about 9.9 m/s.
        Assert.InRange(above.LastHit.ImpactSpeed, 9, 10.5f);
        // Each side gets the normal that points towards itself: up for the crate, down for the
        // floor.
        Assert.True(above.LastHit.Normal.Y > 0.99f && below.LastHit.Normal.Y < -0.99f);
        Assert.Equal(0, above.LastHit.Point.Y, 1);
        Assert.Equal(Surface.Sand, above.LastHit.Other.Surface);
        // Destroying one partner must still tell the other that the contact is over.
        above.Object.Destroy();
        Frames(2);
        Assert.Equal(1, below.HitEnds);
    }

    [Fact]
    public void The_same_scene_plays_out_the_same()
    {
        var first = Tumble();
        // Clears the first run away; otherwise its crates would lie in the path of the second.
        GameLoop.Reset();
        Frames(1);
        Assert.Equal(first, Tumble());

        static string Tumble()
        {
            Floor();
            var random = new Random(5);
            var crates = Enumerable.Range(0, 40).Select(i => Crate(new(random.NextSingle() * 4, 2 + i * 0.7f, random.NextSingle() * 4))).ToArray();
            Frames(300);
            // "R" writes floats so that they can be read back exactly, so even a difference in the
            // last digit fails the test.
            return string.Join("\n", crates.Select(c => c.Transform.Position.ToString("R")));
        }
    }
}
