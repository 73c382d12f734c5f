/*
 * Moves bodies in and out of a trigger zone, or drops a ball on a floor, and checks what the
 * handlers report. Listen wires a handler to the zone and notes its events in _heard as "in" and
 * "out"; Drive then puts a thing at one place after another and lets physics frames pass at each.
 * Listen has to come before Drive, or the first events go unheard. Two further tests look at the
 * search for a component near a collider and at the pause needed between counted hits.
 */
using Engine.Physics;
using Game.Foundation;
using Tests.Engine.Physics;

namespace Tests.Game.Foundation;

public class TriggerTests : PhysicsTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void A_thing_of_two_parts_enters_with_the_first_and_leaves_with_the_last()
    {
        // The second box sits 2 ahead of the first. At z 0 the first is in the zone, at -1 the
        // second joins it, and at -2 the first is out while the second is at the centre. So "in"
        // comes once for each part, but "out" waits for the last.
        var car = Mover("car", "Car");
        car.Add(new BoxCollider { Center = new(0, 0, 2) });
        Listen(Zone(), new TagSpecificConditionalTriggerHandler(), "Car");
        Drive(car, new(20, 0, 0), new(0, 0, 0), new(0, 0, -1), new(0, 0, -2), new(20, 0, 0));
        Assert.Equal(["in", "in", "out"], _heard);
    }

    [Fact]
    public void What_does_not_belong_changes_nothing()
    {
        var zone = Zone();
        var handler = Listen(zone, new TagSpecificConditionalTriggerHandler(), "Car");
        Drive(Mover("crate", "Crate"), new(20, 0, 0), default, new(20, 0, 0));
        Assert.Empty(_heard);
        // The crate must not be kept in the handler's list either, where it would count as
        // something still inside.
        Assert.Empty(handler.colliders);
    }

    [Fact]
    public void A_hidden_car_is_gone()
    {
        var car = Mover("car", "Car");
        Listen(Zone(), new TypeSpecificConditionalTriggerHandler { type = typeof(Rigidbody) });
        Drive(car, new(20, 0, 0), default);
        // The car is switched off in the middle of the zone and never moves out, so the "out" has
        // to come from its vanishing.
        car.Active = false;
        Frames(5);
        Assert.Equal(["in", "out"], _heard);
    }

    [Theory]
    [InlineData(ScriptHolder.parent_child_sceneobject, true, true)]
    [InlineData(ScriptHolder.parent, true, false)]
    [InlineData(ScriptHolder.sceneObject, false, false)]
    [InlineData(ScriptHolder.child, false, false)]
    public void A_component_is_looked_for_above_or_below(ScriptHolder holder, bool above, bool below)
    {
        // The collider is on the middle object; 0 puts the entity on its parent and 2 on its
        // child. Each call builds a new family, so the two searches can't find each other's
        // entity.
        Assert.Equal(above, Finds(0));
        Assert.Equal(below, Finds(2));

        bool Finds(int entityOn)
        {
            var top = new SceneObject("top");
            var middle = new SceneObject("middle", top);
            SceneObject[] things = [top, middle, new("bottom", middle)];
            var entity = things[entityOn].Add(new SimpleEntity());
            return new TypeCondition(typeof(SimpleEntity), holder).Find(middle.Add(new BoxCollider())) == entity;
        }
    }

    [Fact]
    public void The_next_hit_counts_only_when_the_first_has_let_go_for_a_while()
    {
        Floor();
        var ball = Ball();
        var hits = 0;
        // With a time of 1, the landing after 0.2 seconds in the air is not counted, and the one
        // after 1.2 seconds is.
        var controller = ball.Add(new SeparateHitColliderController { time = 1 });
        controller.Enable((state, _) => hits += state == CollisionState.Enter ? 1 : 0);
        Bounce(0.5f);
        Assert.Equal(1, hits);
        Bounce(0.2f);
        Assert.Equal(1, hits);
        Bounce(1.2f);
        Assert.Equal(2, hits);

        void Bounce(float secondsInTheAir)
        {
            ball.Transform.Place(new Vector3(0, 60, 0), Quaternion.Identity);
            // Without gravity or speed the ball hangs high above the floor for the time asked, at
            // 60 frames a second: 0.2 seconds are 12 frames. Then it is set just above the floor
            // and has half a second to land.
            ball.Get<Rigidbody>()!.UseGravity = false;
            ball.Get<Rigidbody>()!.Velocity = default;
            Frames((int)(secondsInTheAir * 60));
            ball.Transform.Place(new Vector3(0, 0.6f, 0), Quaternion.Identity);
            ball.Get<Rigidbody>()!.UseGravity = true;
            Frames(30);
        }
    }

    private static SceneObject Ball()
    {
        var ball = new SceneObject("ball");
        ball.Add(new SphereCollider { Radius = 0.5f });
        ball.Add(new Rigidbody());
        return ball;
    }

    private static SceneObject Zone()
    {
        var zone = new SceneObject("zone");
        zone.Add(new BoxCollider { Size = new(2, 2, 2), IsTrigger = true });
        return zone;
    }

    private static SceneObject Mover(string name, string tag)
    {
        var thing = new SceneObject(name) { Tag = tag };
        thing.Transform.Position = new(20, 0, 0);
        thing.Add(new BoxCollider());
        // Being kinematic, it neither falls nor is pushed, and stays where Drive puts it.
        thing.Add(new Rigidbody { IsKinematic = true });
        return thing;
    }

    private T Listen<T>(SceneObject zone, T handler, string tag = "") where T : ConditionalTriggerHandler
    {
        zone.Tag = tag;
        // The controller and both listeners are in place before the handler joins the zone, so
        // nothing it reports from then on is missed. The tag to look for goes on the zone, not on
        // the visitor.
        handler.triggerController = zone.Add(new DefaultTriggerController());
        handler.OnStateChangeEnter += () => _heard.Add("in");
        handler.OnStateChangeExit += () => _heard.Add("out");
        return zone.Add(handler);
    }

    private void Drive(SceneObject thing, params Vector3[] places)
    {
        foreach (var place in places)
        {
            thing.Transform.Place(place, Quaternion.Identity);
            // A place is a jump, not a path; the frames give the physics time to notice what
            // overlaps there.
            Frames(3);
        }
    }
}
