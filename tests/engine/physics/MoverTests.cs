/*
 * Drives a capsule mover through scenes built from boxes and height grids, and checks where it
 * ends up. A small controller turns a wished direction into velocity whenever the mover asks, so a
 * test steers by setting Direction or Speed and then letting frames run. Distances and frame
 * counts go together at 60 frames to the second: at the usual speed of 5, a walker covers 5 m in
 * 60 frames. Heading is along -Z, and the ground's top is mostly at height 0. Scenes are built
 * first, then the walker, and positions are read only after frames have passed.
 */
using Engine.Physics;

namespace Tests.Engine.Physics;

public class MoverTests : PhysicsTest
{
    /// <summary>Walks as the hero does: along the ground on it, by gravity off it.</summary>
    private sealed class Walker : IMoverController
    {
        /// <summary>
        /// Null until Hero fills it in: the mover needs its controller when it is made, and the
        /// controller needs the mover to ask about the ground, so one of the two must come second.
        /// </summary>
        public CapsuleMover Mover = null!;
        public Vector3 Direction;
        public float Speed = 5;
        /// <summary>
        /// Counts the obstacles the mover reports, so a test can tell being stopped by a wall from
        /// never having reached it.
        /// </summary>
        public int Hits;

        public void UpdateVelocity(ref Vector3 velocity, float time)
        {
            // The tangent gives the course along the slope, and the length of Direction scales the
            // speed, so a half-length direction walks at half speed. On the ground the old
            // velocity is replaced, not added to; in the air Direction has no say and only gravity
            // of 20 builds up.
            if (Mover.IsOnStableGround) velocity = Mover.TangentTo(Mover.GroundNormal, Direction) * (Direction.Length() * Speed);
            else velocity += new Vector3(0, -20, 0) * time;
            // Replaces the result above when he stands without a wish: he still asks for one
            // frame's worth of falling, about 0.33 down at 60 frames a second. The mover has to
            // swallow that itself for the slope test to read a velocity of zero.
            if (Direction == default && Mover.IsOnStableGround) velocity = new(0, -20 * time, 0);
        }

        public void OnMovementHit(in Hit hit) => Hits++;
    }

    /// <summary>
    /// Builds the walker first, hands it to the mover as controller, and then stores the mover back
    /// in it. No frame may run in between, as UpdateVelocity reads Mover.
    /// </summary>
    private static Walker Hero(Vector3 at, Vector3 direction = default)
    {
        var walker = new Walker { Direction = direction };
        walker.Mover = new SceneObject("hero").At(at).Add(new CapsuleMover { Controller = walker });
        return walker;
    }

    [Fact]
    public void Stands_still_on_a_slope_with_a_velocity_of_exactly_nothing()
    {
        var slope = Floor();
        // The floor turns about its own middle, half a metre below its top, so under the hero the
        // surface stays near height 0.1 and he drops a little less than a metre.
        slope.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Rotations.Radians(35));
        var hero = Hero(new(0, 1, 0));
        Frames(60);
        // Taken after a second, when the fall is over. The comparison below has no tolerance, so
        // even the slightest creep in the next 300 frames fails.
        var rested = hero.Mover.Transform.Position;
        Frames(300);
        Assert.True(hero.Mover.IsOnStableGround);
        Assert.Equal(Vector3.Zero, hero.Mover.Velocity);
        Assert.Equal(rested, hero.Mover.Transform.Position);
    }

    [Theory]
    [InlineData(0.15f, 0.3f)]
    [InlineData(0.2f, 0.25f)]
    [InlineData(0.34f, 0.5f)]
    public void Walks_up_stairs_and_down_again_without_losing_the_ground(float rise, float run)
    {
        Floor();
        // Each step is a block standing on the floor, its centre at half its height, so its top is
        // at rise * (i + 1). With a rise of 0.15 the tops go from 0.15 to 1.2, and the first front
        // edge is at z = -2.
        for (var i = 0; i < 8; i++) Wall(new(0, rise * (i + 1) / 2, -2 - run * (i + 0.5f)), new(4, rise * (i + 1), run));
        // A landing as high as the last step and 10 m deep, so that he has level ground to arrive
        // on.
        Wall(new(0, rise * 8 / 2, -2 - run * 8 - 5), new(4, rise * 8, 10));
        var hero = Hero(new(0, 0.1f, 0), -Vector3.UnitZ);
        Frames(5);
        // Way divided by speed, times 60: 2 m to the stairs, eight runs, and 4 m of landing. For a
        // run of 0.3 that is 8.4 / 5 * 60, cut to 100 frames. The check below asks for only 1.5 m
        // of landing, which leaves room for time lost on the steps.
        Frames((int)((2 + run * 8 + 4) / 5 * 60));
        Assert.Equal(rise * 8, hero.Mover.Transform.Position.Y, 1);
        Assert.True(hero.Mover.Transform.Position.Z < -2 - run * 8 - 1.5f, $"only got to {hero.Mover.Transform.Position}");

        hero.Direction = Vector3.UnitZ;
        var steps = 0;
        // The limit of 200 ends the loop if he gets stuck, and the range check after it then
        // fails, since 200 lies outside 1 to 199. A count of zero would mean that he never left
        // the start.
        for (; hero.Mover.Transform.Position.Z < 1 && steps < 200; steps++)
        {
            Frames(1);
            Assert.True(hero.Mover.IsOnStableGround, $"in the air at {hero.Mover.Transform.Position}");
        }
        Assert.InRange(steps, 1, 199);
        Assert.Equal(0, hero.Mover.Transform.Position.Y, 1);
    }

    /// <summary>
    /// A rise of 0.34 is climbed in the stairs test, while 0.5 must already hold him; the expected
    /// height of 0 means he stays on the floor.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(2f, 0)]
    public void A_wall_too_high_to_step_on_holds(float height, float expected)
    {
        Floor();
        Wall(new(0, height / 2, -5), new(10, height, 2));
        var hero = Hero(Vector3.Zero, -Vector3.UnitZ);
        Frames(180);
        // The wall is 2 deep around z = -5, so its face is at -4. His middle must stop 0.28 to
        // 0.35 before it, neither inside the wall nor held off at a distance.
        Assert.InRange(hero.Mover.Transform.Position.Z, -3.72f, -3.65f);
        Assert.Equal(expected, hero.Mover.Transform.Position.Y, 1);
        Assert.True(hero.Hits > 0);
    }

    [Fact]
    public void Slides_along_a_wall_and_stops_in_a_corner_of_any_angle()
    {
        Floor();
        Wall(new(0, 2, -5), new(40, 4, 1));
        var slider = Hero(new(-8, 0, 0), Vector3.Normalize(new(1, 0, -1)));
        Frames(240);
        // On the diagonal his share along X is 5 * 0.707, about 3.5 a second. Four seconds from -8
        // lead to about 6, so the wall may take his speed into it but not his speed along it.
        Assert.InRange(slider.Mover.Transform.Position.X, 4, 8);

        foreach (var degrees in (float[])[30, 60, 90, 140])
        {
            // Shifts each corner by its angle, to x = 50, 80, 110 and 160, so that the walls of
            // one do not reach into the next.
            var middle = new Vector3(20 + degrees, 0, 0);
            foreach (var side in (int[])[-1, 1])
            {
                // Each wall is turned by half the angle to its own side, and its box runs from the
                // corner 12 m towards the local +Z. For 60 degrees they stand at +30 and -30 and
                // open towards +Z, where the hero starts.
                var wall = new SceneObject("corner").At(middle, side * Rotations.Radians(degrees / 2));
                wall.Add(new BoxCollider { Size = new(0.4f, 4, 12), Center = new(side * -0.2f, 2, 6) });
            }
            var hero = Hero(middle + new Vector3(0, 0, 4), -Vector3.UnitZ);
            Frames(200);
            var wedged = hero.Mover.Transform.Position;
            // Two more seconds of pushing into the corner: being thrown from wall to wall would
            // show as a shift of 2 cm or more.
            Frames(120);
            Assert.True(Vector3.Distance(wedged, hero.Mover.Transform.Position) < 0.02f, $"trembles in a corner of {degrees} degrees");
            Assert.True(wedged.Z > middle.Z, $"left a corner of {degrees} degrees by {wedged - middle}");
            hero.Direction = Vector3.UnitZ;
            Frames(60);
            Assert.True(hero.Mover.Transform.Position.Z > wedged.Z + 3, $"stuck in a corner of {degrees} degrees");
        }
    }

    [Fact]
    public void Neither_speed_nor_a_thin_wall_lets_him_through()
    {
        Floor();
        Wall(new(0, 2, -20), new(40, 4, 0.02f));
        // At a speed of 200 he moves about 3.3 m in a frame, over 160 times the wall's thickness,
        // so looking only at the end of each move would miss the wall.
        var hero = Hero(Vector3.Zero, -Vector3.UnitZ);
        hero.Speed = 200;
        Frames(60);
        Assert.InRange(hero.Mover.Transform.Position.Z, -20, -19);

        // With gravity of 20, a fall of 900 m takes about 9.5 s, or 570 frames, and ends near 190
        // m/s; 900 frames leave time to come to rest on the floor.
        var faller = Hero(new(10, 900, 0));
        Frames(900);
        Assert.Equal(0, faller.Mover.Transform.Position.Y, 1);
    }

    [Fact]
    public void Slides_off_what_is_too_steep_and_cannot_climb_it()
    {
        Floor();
        var slope = Wall(new(0, 0, -10), new(20, 1, 20));
        // Turning about X by a positive angle lifts the -Z end, so the slope rises ahead of the
        // hero. It comes out of the floor near z = -9.4, well within the 20 m he could walk in 240
        // frames.
        slope.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Rotations.Radians(60));
        var hero = Hero(Vector3.Zero, -Vector3.UnitZ);
        Frames(240);
        Assert.True(hero.Mover.Transform.Position.Y < 0.5f, $"climbed to {hero.Mover.Transform.Position.Y}");
        // Starts above the slope, whose surface is about 4.5 high at z = -12, so he lands on it
        // and has to slide down to get below 0.5.
        var dropped = Hero(new(3, 8, -12));
        Frames(240);
        Assert.True(dropped.Mover.Transform.Position.Y < 0.5f);
    }

    [Fact]
    public void Jumps_only_when_he_lets_go_of_the_ground()
    {
        Floor();
        var hero = Hero(Vector3.Zero);
        Frames(10);
        hero.Mover.Velocity = new(0, 6, 0);
        // Without this the walker would still count as grounded, and his next UpdateVelocity would
        // overwrite the upward speed just set.
        hero.Mover.ForceUnground();
        Frames(1);
        Assert.False(hero.Mover.IsOnAnyGround);
        Frames(15);
        // After 16 frames, 6 * 0.267 less 10 * 0.267 squared gives about 0.89, close to the top of
        // the jump.
        Assert.True(hero.Mover.Transform.Position.Y > 0.7f);
        Frames(60);
        Assert.True(hero.Mover.IsOnStableGround);
    }

    [Fact]
    public void Rides_a_platform_that_moves_turns_and_lifts()
    {
        // There is no floor here, so whoever loses the platform falls and cannot be mistaken for a
        // rider.
        var platform = Make("lift", new(0, -0.5f, 0), new BoxCollider { Size = new(6, 1, 6) }, new Rigidbody { IsKinematic = true });
        var hero = Hero(new(2, 0.02f, 0));
        Frames(5);
        for (var i = 0; i < 120; i++)
        {
            // Goes 3 m/s sideways while rising 1.8 m in the first 60 frames and sinking back in
            // the next 60. The descent matters too, as the ground then drops away under his feet.
            platform.Transform.Position += new Vector3(0.05f, i < 60 ? 0.03f : -0.03f, 0);
            platform.Transform.Rotation = Rotations.Yaw((i + 1) / 120f * MathF.PI / 2);
            Frames(1);
            Assert.True(hero.Mover.IsOnStableGround, $"lost it after {i} steps");
        }
        var aboard = hero.Mover.Transform.Position - platform.Transform.Position;
        // He boarded 2 m along the platform's +X. A quarter turn to the left brings that to -Z,
        // and 0.5 is the platform's top above its centre.
        Assert.True(Vector3.Distance(aboard, new(0, 0.5f, -2)) < 0.15f, $"at {aboard}");
        Assert.Equal(MathF.PI / 2, hero.Mover.Transform.Yaw, 1);
    }

    [Fact]
    public void Pushes_a_crate_but_not_a_car()
    {
        Floor();
        var crate = Crate(new(0, 0.4f, -2), 0.8f, 8);
        var car = Crate(new(10, 1, -2.5f), 2, 1500);
        // Two walkers at once, one behind each box. The first is not kept, because the crate's own
        // position tells whether he pushed it.
        var (_, leaner) = (Hero(Vector3.Zero, -Vector3.UnitZ), Hero(new(10, 0, 0), -Vector3.UnitZ));
        Frames(180);
        Assert.True(crate.Transform.Position.Z < -5, $"crate at {crate.Transform.Position.Z}");
        Assert.InRange(car.Transform.Position.Z, -2.7f, -2.4f);
        // The car's near face is at z = -1.5, so he must still be in front of it.
        Assert.True(leaner.Mover.Transform.Position.Z > -1.4f);
    }

    [Fact]
    public void A_car_that_runs_into_him_pushes_him_on_and_tells()
    {
        Floor();
        Wall(new(0, 2, -9), new(10, 4, 1));
        var hero = Hero(Vector3.Zero);
        var witness = hero.Mover.Object.Add(new Witness());
        var car = Crate(new(0, 0.8f, 8), 1.5f, 1200);
        Frames(20);
        car.Velocity = new(0, 0, -15);
        Frames(45);
        // The car stays against him for a while, yet the contact must be reported as one beginning
        // and not once a frame.
        Assert.Equal(1, witness.Hits);
        Assert.InRange(witness.LastHit.ImpactSpeed, 10, 16);
        Frames(200);
        // The wall's near face is at -8.5. Caught between wall and car, he may be squeezed, but
        // neither through the wall nor into the floor.
        Assert.True(hero.Mover.Transform.Position.Z > -8.5f, $"pressed through the wall to {hero.Mover.Transform.Position}");
        Assert.True(hero.Mover.Transform.Position.Y > -0.05f);
    }

    [Fact]
    public void Walks_rolling_triangle_ground_without_a_hop()
    {
        const int Columns = 60;
        var heights = new float[Columns * Columns];
        // The column is i % Columns and the row i / Columns, a whole-number division made before
        // the multiplication. The two waves together are never steeper than about 24 degrees, less
        // than the 35 he can stand on.
        for (var i = 0; i < heights.Length; i++) heights[i] = MathF.Sin(i % Columns * 0.4f) * 0.8f + MathF.Cos(i / Columns * 0.3f);
        new SceneObject("hills").At(new(-30, 0, -30)).Add(MeshCollider.FromHeights(heights, Columns, 1));
        var hero = Hero(new(-25, 3, -25), Vector3.Normalize(new(1, 0, 0.8f)));
        Frames(60);
        for (var i = 0; i < 400; i++)
        {
            Frames(1);
            Assert.True(hero.Mover.IsOnStableGround, $"in the air at {hero.Mover.Transform.Position}");
        }
        Assert.True(hero.Mover.Transform.Position.X > 0);
    }

    [Fact]
    public void Wanderers_in_a_cluttered_yard_never_sink_or_stick()
    {
        const float Half = 25;
        // A fixed seed gives the same yard and the same walks on each run, so a failure can be
        // repeated.
        var random = new Random(11);
        var heights = new float[26 * 26];
        for (var i = 0; i < heights.Length; i++) heights[i] = random.NextSingle() * 0.8f;
        new SceneObject("ground").At(new(-Half, 0, -Half)).Add(MeshCollider.FromHeights(heights, 26, 2));
        // Four walls with their middles 24 m out. The axis on which a wall is shifted gets the
        // thickness of 1 and the other a length of 60, so they overlap at the corners.
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, 0), (1, 0), (0, -1), (0, 1)])
            Wall(new(x * (Half - 1), 5, z * (Half - 1)), new(x == 0 ? 60 : 1, 12, z == 0 ? 60 : 1));
        for (var i = 0; i < 220; i++)
        {
            var block = Wall(new((random.NextSingle() - 0.5f) * 44, 0.4f, (random.NextSingle() - 0.5f) * 44),
                new(0.3f + random.NextSingle() * 2, random.NextSingle() * 3, 0.3f + random.NextSingle() * 2));
            block.Transform.Rotation = Quaternion.CreateFromYawPitchRoll(random.NextSingle() * 6, (random.NextSingle() - 0.5f) * 0.8f, 0);
        }
        // Six columns 7 m apart and five rows 8 m apart, dropped from a height of 6: number 0
        // starts at x = -17.5, z = -16.
        var crowd = Enumerable.Range(0, 30).Select(i => Hero(new((i % 6 - 2.5f) * 7, 6, (i / 6 - 2) * 8))).ToArray();
        var was = crowd.Select(h => h.Mover.Transform.Position).ToArray();
        var idle = new int[crowd.Length];
        for (var round = 0; round < 120; round++)
        {
            foreach (var hero in crowd)
            {
                var angle = random.NextSingle() * MathF.Tau;
                hero.Direction = new(MathF.Cos(angle), 0, MathF.Sin(angle));
                // One in four jumps, and only from stable ground. Anyone in the air keeps his old
                // course until he lands.
                if (random.Next(4) > 0 || !hero.Mover.IsOnStableGround) continue;
                hero.Mover.Velocity += new Vector3(0, 7, 0);
                hero.Mover.ForceUnground();
            }
            Frames(30);
            for (var i = 0; i < crowd.Length; i++)
            {
                var at = crowd[i].Mover.Transform.Position;
                Assert.True(at.Y > -0.3f && MathF.Abs(at.X) < Half && MathF.Abs(at.Z) < Half, $"number {i} left the yard at {at} in round {round}");
                // Counts rounds in a row with less than 5 cm of movement, and one real move sets
                // it back to 0. Twelve such rounds of 30 frames are six seconds of new directions
                // without getting away, so a single unlucky direction is forgiven.
                idle[i] = Vector3.Distance(at, was[i]) < 0.05f ? idle[i] + 1 : 0;
                Assert.True(idle[i] < 12, $"number {i} is stuck at {at}");
                was[i] = at;
            }
        }
    }
}
