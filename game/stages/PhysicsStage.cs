/*
 * Builds a yard of fixed blocks, loose crates, a swinging gate and a car that drives itself in a
 * circle. Block is the base of the rest: a collider and a matching box model, which stays put
 * until a Rigidbody is added, as Crate does. The car gets its behaviour from Roundabout, which
 * makes the wheels once, sets steering and torque in each physics step and copies the wheel poses
 * to the model in each frame.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.Vehicles;

namespace Game.Stages;

/// <summary>A yard where things fall, roll, swing and get knocked about: a car goes round and round through it all.</summary>
public static class PhysicsStage
{
    public static void Build() => Scenes.Build(() =>
    {
        Block("yard", new(0, -0.5f, 0), new(120, 1, 120), "sand");
        // Each step grows by 0.2 and its middle rises by 0.1, so all of them rest on the ground.
        // The sixth is 1.2 high, level with the landing.
        for (var i = 0; i < 6; i++) Block("step", new(-14 + i * 0.5f, 0.1f + i * 0.1f, -6), new(0.5f, 0.2f + i * 0.2f, 4), "limewash");
        Block("landing", new(-9, 0.6f, -6), new(4, 1.2f, 4), "limewash");
        var ramp = Block("ramp", new(0, 0.12f, 19), new(3.4f, 0.4f, 5), "terracotta");
        // The right-hand rotation works first: the ramp is tilted by 7 degrees about its own width
        // and then turned.
        ramp.Transform.Rotation = Rotations.Yaw(-MathF.PI / 2) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, Rotations.Radians(7));

        // Stacks 6, 5, 4, 3, 2 and 1 crates, 21 in all. Each row shifts by half a space (0.42), so
        // a crate rests on two below, and the spare 0.04 and 0.01 keep them from starting inside
        // each other.
        for (var row = 0; row < 6; row++)
            for (var place = 0; place < 6 - row; place++)
                Crate(new(-2.5f + place * 0.84f + row * 0.42f, 0.4f + row * 0.81f, -10), 0.8f, row % 2 == 0 ? "wood_light" : "ui_gold");
        // A wall three wide and four high. The division is between whole numbers, so crate 7 is in
        // layer 2, place 1.
        for (var i = 0; i < 12; i++) Crate(new(0, 0.25f + i / 3 * 0.5f, -3.5f + i % 3 * 0.5f), 0.48f, "turquoise");

        Gate(new(-11, 0, 8));
        Car(new(11, 0, 8));
    });

    private static SceneObject Block(string name, Vector3 middle, Vector3 size, string colour)
    {
        var block = new SceneObject(name).At(middle);
        block.Add(new BoxCollider { Size = size, Surface = Surface.Stone });
        block.Add(new ModelRenderer(StageProps.Box(size, colour)));
        return block;
    }

    private static Rigidbody Crate(Vector3 at, float size, string colour)
    {
        var crate = Block("crate", at, new(size), colour);
        // Weight follows volume: a crate of 0.8 weighs about 20.5 and one of 0.48 about 4.4.
        return crate.Add(new Rigidbody { Mass = 40 * size * size * size });
    }

    private static void Gate(Vector3 at)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Block("post", at + new Vector3(side * 1.65f, 1, 0), new(0.2f, 2, 0.2f), "wood_dark");
            // The wing's origin sits beside its post, and collider and model are both shifted by
            // the same 0.74 towards the middle, so the wing turns about its edge and not its
            // centre.
            var wing = new SceneObject("wing").At(at + new Vector3(side * 1.5f, 0.9f, 0));
            var size = new Vector3(1.45f, 1.5f, 0.08f);
            var middle = new Vector3(-side * 0.74f, 0, 0);
            wing.Add(new BoxCollider { Size = size, Center = middle, Surface = Surface.Wood });
            wing.Add(new Rigidbody { Mass = 18, AngularDrag = 0.8f });
            wing.Add(new Hinge { From = -1.6f, To = 1.6f });
            wing.Add(new ModelRenderer(StageProps.Box(size, "teal")) { Offset = Matrix4x4.CreateTranslation(middle) });
        }
    }

    private static void Car(Vector3 at)
    {
        var car = new SceneObject("car").At(at);
        car.Add(new BoxCollider { Size = new(1.9f, 0.75f, 4.3f), Center = new(0, 0.65f, 0), Surface = Surface.Metal });
        car.Add(new BoxCollider { Size = new(1.5f, 0.5f, 2), Center = new(0, 1.25f, 0.2f), Surface = Surface.Metal });
        // The centre of mass lies below the middle of the lower box (0.65), which makes the car
        // harder to tip over.
        car.Add(new Rigidbody { Mass = 1350, CenterOfMass = new(0, 0.45f, 0) });
        var look = car.Add(new ModelRenderer("vehicles/saloon")).Look;
        (look.Paint, look.Gloss) = (Colours.Linear("bougainvillea"), 1);
        // Comes last because Roundabout looks up the ModelRenderer and the Rigidbody on the same
        // object.
        car.Add(new Roundabout());
    }

    /// <summary>Four wheels on the nodes of the car's model, and a driver who never looks ahead.</summary>
    private sealed class Roundabout : Component
    {
        private readonly List<(Wheel Wheel, int Node)> _wheels = [];

        protected override void OnCreated()
        {
            var file = Get<ModelRenderer>()!.Model.File;
            var rest = file.RestPoses();
            foreach (var name in CarFactory.WheelOrder)
            {
                var node = file.FindNode(name);
                var holder = new SceneObject(name, Object);
                holder.Transform.LocalPosition = rest[node].Translation;
                // The hub's height in the model serves as the radius, so a wheel reaches down to
                // the model's own zero height.
                _wheels.Add((holder.Add(new Wheel { Radius = rest[node].Translation.Y }), node));
            }
        }

        protected override void OnStep()
        {
            // The first two wheels steer and the other two drive, so WheelOrder must name the
            // steered pair first. Torque holds the speed near 9: at rest 2700 is cut to 700, at 9
            // it is 0, and above about 9.7 it stays at -200.
            var speed = Vector3.Dot(Get<Rigidbody>()!.Velocity, Transform.Forward);
            for (var i = 0; i < 4; i++)
            {
                _wheels[i].Wheel.SteerAngle = i < 2 ? 0.235f : 0;
                _wheels[i].Wheel.MotorTorque = i < 2 ? 0 : Math.Clamp((9 - speed) * 300, -200, 700);
            }
        }

        protected override void OnFrame()
        {
            var look = Get<ModelRenderer>()!.Look;
            foreach (var (wheel, node) in _wheels) look.SetNodePose(node, wheel.PoseInBody);
        }
    }
}
