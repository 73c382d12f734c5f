using Engine.Physics;
using Engine.Rendering;

namespace Game.Vehicles;

/// <summary>For whom a car is built.</summary>
public enum CarUse { Player, Traffic, Police }

/// <summary>Builds whole cars, ready to be driven. They stand with the brake on until a driver gets in.</summary>
public static class CarFactory
{
    public const float AngularDrag = 0.3f;

    /// <summary>Bodywork that glances off a wall instead of biting into it.</summary>
    private static readonly Surface Bodywork = new("metal", Friction: 0.12f, Bounce: 0.1f);

    /// <summary>More grip than in life, and little lost in a slide.</summary>
    internal static readonly Tyre Tyre = new(Grip: 1.6f, Sliding: 0.75f);

    internal static readonly string[] WheelOrder = ["wheel_fl", "wheel_fr", "wheel_rl", "wheel_rr"];

    /// <param name="at">On the ground.</param>
    /// <param name="id">The name by which saved games remember it; a car without one is forgotten.</param>
    /// <param name="use">Cars of others can be wrecked; the player's wears out, but always gets him home.</param>
    /// <param name="boarding">How one gets in, where there are no doors.</param>
    public static RaceCarPhysics Build(CarDesign design, Vector3 at, float yaw = 0, EntityId? id = null, CarUse use = CarUse.Player, CarEnterExitHandlerBase? boarding = null) => Scenes.Build(() =>
    {
        var shape = design.Shape;
        var car = new SceneObject(shape.Name) { Tag = "Car", Layer = GameLayers.Vehicle }.At(at + Vector3.UnitY * 0.02f, yaw);
        foreach (var part in BodyOf(shape)) car.Add(part);
        var body = car.Add(new Rigidbody { Mass = shape.MassKg, CenterOfMass = new(0, shape.WheelRadius * 1.15f, 0), AngularDrag = AngularDrag });
        var look = shape.ShowOn(car);

        var physics = car.Add(new RaceCarPhysics
        {
            Body = body,
            Wheels = [.. WheelOrder.Select(name => WheelOf(car, shape, design, name))],
            wheelTypeChoise = design.Drive,
            Steering = new CarSteering { Wheelbase = shape.Wheels["wheel_rl"].Z - shape.Wheels["wheel_fl"].Z },
        });
        car.Add(new CarSharedValuesController { Stats = design.Stats });
        var model = car.Add(new CarModel { Car = physics, Shape = shape, Look = look });
        car.Add(new CarJumpStabilizer { Car = physics });
        car.Add(new CarRecovery { Car = physics });
        if (use == CarUse.Player)
        {
            car.Add(new PlayerVehicleHealthController());
            // No single crash takes it from spotless to a heap: first it smokes a little, then a lot.
            car.Add(new HealthSteppedProcessor { Steps = [new("smokes", 59), new("smokes badly", 30)] });
            // One crash is one blow, though several corners of the car touch; people get off with a fright, unless it rolls over them.
            car.Add(new DamageDelayProcessor { DamageDelay = 0.4f });
            car.Add(new IgnoreLayerRotationBasedDamageProcessor { CollisionIgnoreLayers = LayerMask.Of(GameLayers.Character) });
            car.Add(new PlayerVehicleDamageController { CollisionDamage = true });
            car.Add(new CrashWear { Car = physics });
            car.Add(new CrashDrama { Crashes = car.Add(new HighSpeedCollisionDetection { Car = physics }) });
        }
        else car.Add(new DestructableVehicleHealthController { ShareOfCars = use == CarUse.Police ? 0.7f : 0 });
        CarEffects.Fit(car, physics, design, look);
        var entity = car.Add(new VehicleEntity { id = id ?? new EntityId(), Design = design, vehicleName = design.Name, PriceCoins = design.PriceCoins });
        car.Add(new EnterExitVehicle
        {
            Car = physics, Model = model, Entity = entity,
            Doors = car.Add(new VehicleDoors { Car = physics, Shape = shape }),
            EnterExitHandler = car.Add(boarding ?? new CarEnterExitHandler_Animated()),
        });
        car.Add(new DynamicVehicleColor { Entity = entity, Design = design, Look = look });
        car.Add(new VehicleFuelController { Car = physics, Entity = entity });
        return physics;
    });

    /// <summary>What others touch of a car.</summary>
    internal static IEnumerable<Collider> BodyOf(VehicleShape shape)
    {
        var (low, high) = (shape.BodyMin, shape.BodyMax);
        // Clear of kerbs, and with corners cut off so that it slides along what it touches.
        var floor = low.Y + 0.06f;
        var waist = MathF.Min(high.Y, floor + MathF.Min(0.65f, (high.Y - floor) * 0.6f));
        float x = high.X * 0.97f, corner = x * 0.35f;
        var outline = new List<Vector3>();
        foreach (var height in new[] { floor, waist })
        {
            foreach (var side in new[] { -1, 1 })
            {
                outline.Add(new(side * (x - corner), height, low.Z));
                outline.Add(new(side * x, height, low.Z + corner * 1.4f));
                outline.Add(new(side * x, height, high.Z - corner));
                outline.Add(new(side * (x - corner), height, high.Z));
            }
        }
        yield return new ConvexCollider { Points = [.. outline], Surface = Bodywork };
        if (high.Y - waist < 0.1f) yield break;
        var length = shape.Kind is VehicleKind.Bus or VehicleKind.Van ? high.Z - low.Z : (high.Z - low.Z) * 0.5f;
        yield return new BoxCollider
        {
            Size = new(x * 1.6f, high.Y - waist, length), Center = new(0, (high.Y + waist) / 2, (high.Z + low.Z) / 2 + (high.Z - low.Z - length) * 0.1f),
            Surface = Bodywork,
        };
    }

    private static Wheel WheelOf(SceneObject car, VehicleShape shape, CarDesign design, string name)
    {
        var holder = new SceneObject(name, car);
        holder.Transform.LocalPosition = shape.Wheels[name];
        return holder.Add(new Wheel
        {
            Radius = shape.WheelRadius, Tyre = Tyre,
            // Pulling lifts the nose: driven front wheels would only spin.
            ForwardGrip = design.Drive == WheelType.FWD ? 1.7f : 1.1f, Frequency = design.SpringFrequency,
            // Lets the car lean, dive and squat for all to see.
            TipResistance = 0.1f, AntiRoll = 0.12f, PitchResistance = -1,
        });
    }
}
