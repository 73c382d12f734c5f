/*
 * Asks the physics world directly through rays, sweeps and overlaps, and compares the answers with
 * distances worked out by hand. Most scenes run no frames at all, so a query must see colliders as
 * they were just built, moved or switched off. The later cases cover ground made from height
 * grids, including ground prepared before it has an object.
 */
using Engine.Physics;

namespace Tests.Engine.Physics;

public class QueryTests : PhysicsTest
{
    private static readonly Vector3 Down = -Vector3.UnitY;

    [Fact]
    public void A_collider_built_and_placed_in_this_frame_is_seen_while_paused()
    {
        // Serves as the key for the pause: the same object has to be given back in the finally
        // block, or later tests would run in a paused world.
        var pause = new object();
        TimeControl.Pause.Take(pause);
        try
        {
            var thing = new SceneObject("late");
            thing.Add(new BoxCollider { Surface = Surface.Metal });
            // Moved only after the collider was added at the origin. The ray at x = 7 must find
            // it, and the one at x = 0 must no longer do so.
            thing.At(new(7, 0, 0));
            Assert.True(PhysicsWorld.Raycast(new(7, 5, 0), Down, 10, out var hit));
            Assert.Equal((thing, Surface.Metal), (hit.Object, hit.Surface));
            // The box is 1 high, so its top is at 0.5 and a ray from 5 travels 4.5.
            Assert.Equal(4.5f, hit.Distance, 3);
            Assert.Equal(Vector3.UnitY, hit.Normal);
            Assert.False(PhysicsWorld.Raycast(new(0, 5, 0), Down, 10, out _));
        }
        finally
        {
            TimeControl.Pause.Release(pause);
        }
    }

    [Fact]
    public void Masks_triggers_and_the_asker_are_respected()
    {
        // From above, the ray meets the crate at 5, the zone at 3 and the floor at 0. Each
        // question leaves out some of them, and the nearest one left must answer.
        Floor().Layer = 1;
        Make("zone", new(0, 3, 0), new BoxCollider { IsTrigger = true });
        var self = Crate(new(0, 5, 0));

        Assert.Equal(self, Look(Looking.ForSolids)!.Value.Rigidbody);
        Assert.Equal("floor", Look(new Looking(LayerMask.All, Ignore: self))!.Value.Object.Name);
        // Differs from the line before only in asking for triggers, which brings the zone in ahead
        // of the floor.
        Assert.Equal("zone", Look(new Looking(LayerMask.All, Triggers: true, Ignore: self))!.Value.Object.Name);
        Assert.Equal("floor", Look(LayerMask.Of(1))!.Value.Object.Name);
        // Nothing here is on layer 9, so the ray must come back empty although it crosses all
        // three.
        Assert.Null(Look(LayerMask.Of(9)));

        static Hit? Look(Looking looking) => PhysicsWorld.Raycast(new(0, 10, 0), Down, 20, out var hit, looking) ? hit : null;
    }

    [Fact]
    public void Overlaps_and_sweeps_go_by_the_real_shape()
    {
        var ball = Make("ball", Vector3.Zero, new SphereCollider { Radius = 1 }).Get<SphereCollider>()!;
        var found = new List<Collider>();
        // Inside the ball's box, but past its round corner.
        Assert.Equal(0, PhysicsWorld.OverlapSphere(new(0.9f, 0.9f, 0), 0.2f, found));
        // Now the distance is 1.06 and only 0.06 remains, so the two touch.
        Assert.Equal(1, PhysicsWorld.OverlapSphere(new(0.75f, 0.75f, 0), 0.2f, found));
        Assert.True(PhysicsWorld.SphereCast(new(0, 10, 0), 0.5f, Down, 20, out var hit));
        // The swept sphere stops when the centres are 1 + 0.5 apart: 10 - 1.5 = 8.5.
        Assert.Equal(8.5f, hit.Distance, 2);
        Assert.True(hit.Normal.Y > 0.99f);
        Assert.True(Vector3.Distance(new(0, 1, 0), ball.ClosestPoint(new(0, 4, 0))) < 0.01f);
        // A point already inside comes back unchanged instead of being pushed out to the surface.
        Assert.Equal(new(0.2f, 0, 0), ball.ClosestPoint(new(0.2f, 0, 0)));
    }

    [Fact]
    public void Ground_from_heights_is_where_the_heights_say()
    {
        var heights = new float[30 * 20];
        for (var i = 0; i < heights.Length; i++) heights[i] = i % 30 * 0.1f + i / 30 * 0.2f;
        var ground = new SceneObject("ground").At(new(100, 1, 50));
        ground.Add(MeshCollider.FromHeights(heights, 30, 2));
        Assert.True(PhysicsWorld.Raycast(new(111, 50, 63), Down, 100, out var hit));
        // With a spacing of 2, the ray falls at column (111 - 100) / 2 = 5.5 and row (63 - 50) / 2
        // = 6.5. The object's own height adds 1, which makes 2.85. The heights form a flat plane,
        // so it does not matter how a cell is cut into triangles.
        Assert.Equal(1 + 5.5f * 0.1f + 6.5f * 0.2f, hit.Point.Y, 3);
        Assert.True(hit.Normal.Y > 0.9f);
    }

    [Fact]
    public void Rays_at_edges_and_corners_of_the_ground_do_not_fall_through()
    {
        new SceneObject("ground").At(new(-20, 0, -20)).Add(MeshCollider.FromHeights(new float[21 * 21], 21, 2));
        // The grid points are 2 apart, so whole numbers hit points, edge middles and cell centres
        // in turn, just where neighbouring triangles meet.
        for (var x = -19; x < 19; x++)
        {
            for (var z = -19; z < 19; z++)
            {
                Assert.True(PhysicsWorld.Raycast(new(x, 5, z), Down, 10, out _), $"fell through at {x}, {z}");
                var slant = Vector3.Normalize(new(1, -5, -2));
                // Starts 7 m back along the slanted ray, so that it meets the ground exactly at
                // (x, 0, z).
                Assert.True(PhysicsWorld.Raycast(new Vector3(x, 0, z) - slant * 7, slant, 10, out _), $"fell through at {x}, {z}");
            }
        }
        // From below the ground is not hit: it has one side only.
        Assert.False(PhysicsWorld.Raycast(new(0.5f, -5, 0.2f), Vector3.UnitY, 10, out _));
    }

    [Fact]
    public void Scale_parents_and_turns_shape_a_collider()
    {
        var parent = new SceneObject("parent").At(new(10, 0, 0), MathF.PI / 2);
        var child = new SceneObject("child", parent);
        child.Transform.LocalPosition = new(0, 0, -5);
        child.Transform.LocalScale = new(2, 1, 1);
        child.Add(new BoxCollider { Center = new(1, 0, 0) });
        // Turned left by a quarter, the child lies towards -X and its own right is towards -Z.
        var bounds = child.Get<BoxCollider>()!.Bounds;
        // From the parent at x = 10 the child lies 5 towards -X. The collider's centre of 1 is
        // doubled by the scale and points to -Z, hence (5, 0, -2); the doubled width likewise ends
        // up along Z.
        Assert.Equal(new Vector3(5, 0, -2), Round(bounds.Centre));
        Assert.Equal(new Vector3(1, 1, 2), Round(bounds.Size));
        // A quarter turn leaves tiny remainders in the floats, which would spoil an exact
        // comparison.
        static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 1), MathF.Round(v.Y, 1), MathF.Round(v.Z, 1));
    }

    /// <summary>Ground may be made ready beforehand, which must not pin it to the origin.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(60, 3)]
    public void Prepared_ground_lies_where_its_object_stands(float x, float y)
    {
        // A flat patch of 10 by 10 at height 1, reaching from its object towards +X and +Z. That
        // is why a ray at x + 4 hits and one at x - 4 misses.
        var ground = MeshCollider.FromHeights([1, 1, 1, 1], 2, 10);
        ground.Prepare();
        Make("ground", new(x, y, 0), ground);
        Frames(1);
        Assert.True(PhysicsWorld.Raycast(new(x + 4, y + 20, 4), -Vector3.UnitY, 50, out var hit));
        Assert.Equal(y + 1, hit.Point.Y, 3);
        Assert.False(PhysicsWorld.Raycast(new(x - 4, y + 20, 4), -Vector3.UnitY, 50, out _));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ground_prepared_elsewhere_stands_until_it_is_taken_away(bool amongOthers)
    {
        // Lets the ground also join a world that already holds a collider; at x = 50 the house is
        // far from the ray.
        if (amongOthers) new SceneObject("House").Add(new BoxCollider { Center = new(50, 0, 0) });
        var ground = MeshCollider.FromHeights([0, 0, 0, 0], 2, 10);
        ground.Prepare();
        // The order matters here: the ground enters the world in prepared form before an object
        // owns it, and must afterwards still follow that object's Active switch.
        PhysicsWorld.Enter(PhysicsWorld.Prepare([ground]));
        var land = new SceneObject("Land");
        land.Add(ground);

        Assert.True(IsThere());
        land.Active = false;
        Assert.False(IsThere());
        land.Active = true;
        Assert.True(IsThere());

        static bool IsThere() => PhysicsWorld.Raycast(new(3, 5, 4), Down, 10, out _);
    }
}
