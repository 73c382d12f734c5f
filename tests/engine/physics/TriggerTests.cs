/*
 * Checks that a trigger zone reports one enter and one exit per visit, however the visit ends.
 * Witnesses on the zone, and often on the visitor, count the calls while frames run. A few frames
 * go by before something is changed, so that the enter has been told first.
 */
using Engine.Physics;

namespace Tests.Engine.Physics;

public class TriggerTests : PhysicsTest
{
    /// <summary>
    /// A cube of 4 m without a body, so it reaches 2 m from its centre to each side.
    /// </summary>
    private static Witness Zone(Vector3 at) =>
        Make("zone", at, new BoxCollider { IsTrigger = true, Size = new(4) }, new Witness()).Get<Witness>()!;

    [Fact]
    public void A_sleeping_body_stays_inside()
    {
        Floor();
        var zone = Zone(Vector3.Zero);
        var crate = Crate(new(0, 0.5f, 0));
        Frames(300);
        Assert.True(crate.IsSleeping);
        Assert.Equal((1, 0), (zone.Enters, zone.Exits));
        // One stay for nearly each of the 300 frames. A sleeping body must go on being counted,
        // with a few frames left open for the start.
        Assert.InRange(zone.Stays, 295, 300);
    }

    /// <summary>
    /// Public because the public theory below takes it as a parameter, which C# demands.
    /// </summary>
    public enum Parting { Moves, Hides, IsDestroyed, ZoneHides, ColliderIsOff }

    [Theory]
    [InlineData(Parting.Moves)]
    [InlineData(Parting.Hides)]
    [InlineData(Parting.IsDestroyed)]
    [InlineData(Parting.ColliderIsOff)]
    [InlineData(Parting.ZoneHides)]
    public void Every_way_to_part_is_one_exit(Parting way)
    {
        var zone = Zone(Vector3.Zero);
        // Without gravity it floats at the zone's centre, so only the chosen way of parting can
        // end the visit.
        var thing = Make("thing", default, new SphereCollider(), new Rigidbody { UseGravity = false }, new Witness());
        Frames(3);
        switch (way)
        {
            case Parting.Moves: thing.Transform.Place(new(50, 0, 0), Quaternion.Identity); break;
            case Parting.Hides: thing.Active = false; break;
            case Parting.IsDestroyed: thing.Destroy(); break;
            case Parting.ColliderIsOff: thing.Get<SphereCollider>()!.Enabled = false; break;
            case Parting.ZoneHides: zone.Object.Active = false; break;
        }
        // More frames than one exit needs, so that a second, wrong one would show up in the count.
        Frames(4);
        Assert.Equal((1, 1), (zone.Enters, zone.Exits));
        // Both sides must hear of it. A destroyed thing is left out, as its components can no
        // longer be asked.
        if (way != Parting.IsDestroyed) Assert.Equal(1, thing.Get<Witness>()!.Exits);
    }

    [Fact]
    public void The_unload_of_a_scene_is_no_exit()
    {
        // Made outside the visiting scene, so it outlives the unload and can still be read.
        var keeper = Make("zone", default, new BoxCollider { IsTrigger = true, Size = new(4) }, new Witness()).Get<Witness>()!;
        var scene = Scenes.LoadNow(new SceneRecipe("visit", 1, Visit));
        Frames(3);
        Assert.Equal(1, keeper.Enters);
        Scenes.Unload(scene);
        Frames(4);
        Assert.Equal(0, keeper.Exits);

        // Written with global:: because inside this namespace Engine would mean Tests.Engine.
        static IEnumerable<float> Visit(global::Engine.Scene scene)
        {
            var thing = new SceneObject("visitor", null, scene);
            thing.Add(new SphereCollider());
            thing.Add(new Rigidbody { UseGravity = false });
            yield return 1;
        }
    }

    [Fact]
    public void A_zone_carried_about_finds_still_things_and_other_zones()
    {
        Wall(new(10, 0, 0), Vector3.One);
        var post = Zone(new(20, 0, 0));
        var feeler = Make("feeler", default, new SphereCollider { IsTrigger = true }, new Rigidbody { IsKinematic = true }, new Witness());
        // Moves 0.1 a frame and so 30 m in all, passing right through the wall at 10 and the zone
        // at 20. That makes two enters and two exits for the feeler, and one of each for the post.
        for (var i = 0; i < 300; i++)
        {
            feeler.Transform.Position += new Vector3(0.1f, 0, 0);
            Frames(1);
        }
        var witness = feeler.Get<Witness>()!;
        Assert.Equal((2, 2), (witness.Enters, witness.Exits));
        Assert.Equal((1, 1), (post.Enters, post.Exits));
    }

    [Fact]
    public void Nothing_bounces_off_a_trigger()
    {
        Zone(Vector3.Zero);
        var crate = Crate(new(0, 6, 0));
        Frames(120);
        // There is no floor, so two seconds of free fall lead far below the zone, which ends at
        // -2. Had the zone held the crate up, it would still be above.
        Assert.True(crate.Transform.Position.Y < -5);
    }
}
