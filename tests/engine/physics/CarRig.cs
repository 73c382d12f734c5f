using Engine.Physics;

namespace Tests.Engine.Physics;

/// <summary>The least car that can be driven: four wheels, rear drive, a pull that ends at a top speed.</summary>
internal sealed class CarRig : Component
{
    public float Throttle { get; set; }
    public float Brake { get; set; }
    public float Steer { get; set; }
    public float Handbrake { get; set; }
    public float TopSpeed { get; set; } = 70;
    public float Torque { get; set; } = 2200;
    public float BrakeTorque { get; set; } = 2500;

    public Rigidbody Body { get; private set; } = null!;
    public Wheel[] Wheels { get; private set; } = [];
    public float Speed => Vector3.Dot(Body.Velocity, Transform.Forward);
    /// <summary>As far as a driver dares to turn the wheel at this speed.</summary>
    public float SafeSteer => MathF.Min(0.5f, 22 / MathF.Max(Speed * Speed, 1));
    public float Kmh => Body.Velocity.Length() * 3.6f;

    public static CarRig Build(Vector3 at, float yaw = 0, float mass = 1400) => Scenes.Build(() =>
    {
        var car = new SceneObject("car").At(at, yaw);
        car.Add(new BoxCollider { Size = new(1.8f, 0.6f, 4.2f), Center = new(0, 0.62f, 0), Surface = Surface.Metal });
        car.Add(new BoxCollider { Size = new(1.5f, 0.5f, 2f), Center = new(0, 1.15f, 0.2f), Surface = Surface.Metal });
        var rig = new CarRig { Body = car.Add(new Rigidbody { Mass = mass, CenterOfMass = new(0, 0.45f, 0) }) };
        rig.Wheels = [Place(-0.8f, -1.3f), Place(0.8f, -1.3f), Place(-0.8f, 1.3f), Place(0.8f, 1.3f)];
        // A tail that holds better than the nose runs straight at speed.
        rig.Wheels[2].SidewaysGrip = rig.Wheels[3].SidewaysGrip = 1.15f;
        return car.Add(rig);

        Wheel Place(float x, float z)
        {
            var holder = new SceneObject("wheel", car);
            holder.Transform.LocalPosition = new(x, 0.34f, z);
            return holder.Add(new Wheel());
        }
    });

    protected override void OnStep()
    {
        var pull = Throttle * Torque * Math.Clamp((TopSpeed - MathF.Abs(Speed)) / 8, 0, 1);
        for (var i = 0; i < 4; i++)
        {
            Wheels[i].SteerAngle = i < 2 ? Steer : 0;
            Wheels[i].MotorTorque = i < 2 ? 0 : pull / 2;
            Wheels[i].BrakeTorque = Brake * BrakeTorque + (i < 2 ? 0 : Handbrake * BrakeTorque * 2);
        }
    }
}
