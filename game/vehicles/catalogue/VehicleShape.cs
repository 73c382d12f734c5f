using System.Text.Json.Serialization;
using Engine.Rendering;
using Game.World;

namespace Game.Vehicles;

public enum VehicleKind { Car, Taxi, Police, Van, Bus, Lorry, Tank }

/// <summary>What the makers of a vehicle's model say about it. All places are in the vehicle's own space.</summary>
public sealed record VehicleShape
{
    /// <summary>The seat behind the two in front.</summary>
    private const int Bench = 2;

    public required string Name { get; init; }
    public required string Title { get; init; }
    public VehicleKind Kind { get; init; }
    public Vector3 Size { get; init; }
    /// <summary>The box of the body above its sill, without wheels.</summary>
    public Vector3 BodyMin { get; init; }
    public Vector3 BodyMax { get; init; }
    public float MassKg { get; init; }
    public float WheelRadius { get; init; }
    /// <summary>Hubs by the names of their nodes.</summary>
    public Dictionary<string, Vector3> Wheels { get; init; } = [];
    /// <summary>The driver's first.</summary>
    public Vector3[] Seats { get; init; } = [];
    /// <summary>Hinges by the names of their nodes; empty where no door opens.</summary>
    public Dictionary<string, Vector3> Doors { get; init; } = [];
    /// <summary>On the ground, left and right.</summary>
    public Vector3[] Exits { get; init; } = [];
    public Vector3 Roof { get; init; }
    public Vector3 Exhaust { get; init; }
    /// <summary>What a tank's turret turns about, what its barrel tilts about, and where its shells come out.</summary>
    public Vector3 Turret { get; init; }
    public Vector3 Barrel { get; init; }
    public Vector3 Muzzle { get; init; }
    public string Paint { get; init; } = "white";

    private bool HasRearDoors => Doors.ContainsKey("door_rl");
    [JsonIgnore] public string Model => $"vehicles/{Name}";
    [JsonIgnore] public Vector3 Middle => (BodyMin + BodyMax) / 2;

    /// <summary>What it hides: the body up to the windows, and the cabin, which most cars have in their middle.</summary>
    [JsonIgnore] public Bounds[] Bulk
    {
        get
        {
            var waist = BodyMin.Y + (BodyMax.Y - BodyMin.Y) * 0.6f;
            var cabin = Kind is VehicleKind.Bus or VehicleKind.Van ? 1 : 0.55f;
            return [new(BodyMin, BodyMax with { Y = waist }), new(new(BodyMin.X * 0.8f, waist, BodyMin.Z * cabin), new(BodyMax.X * 0.8f, BodyMax.Y, BodyMax.Z * cabin))];
        }
    }

    /// <summary>Gives an object its looks, wherever a car stands or drives.</summary>
    public ModelInstance ShowOn(SceneObject car)
    {
        var look = car.Add(new ModelRenderer(Model)).Look;
        car.Add(new ContactShadow { Spots = Contact });
        (look.Gloss, look.Bulk) = (1, Bulk);
        return look;
    }

    /// <summary>Dark under the whole body, darkest where the wheels stand.</summary>
    [JsonIgnore] public ContactShadow.Spot[] Contact =>
    [
        new(Middle, new((BodyMax.X - BodyMin.X) * 0.62f, (BodyMax.Z - BodyMin.Z) * 0.6f), 0.75f),
        .. Wheels.Values.Select(static wheel => new ContactShadow.Spot(wheel, new(0.28f, 0.5f), 0.7f)),
    ];

    /// <summary>Where it smokes. A tank's is at its side, out of the gunner's sight.</summary>
    [JsonIgnore] public Vector3 Engine => Kind == VehicleKind.Tank ? new(BodyMax.X * 0.9f, BodyMax.Y * 0.6f, BodyMax.Z * 0.5f) : new(0, BodyMax.Y * 0.6f, BodyMin.Z * 0.7f);

    /// <summary>From where one sees the road and the bonnet, if it has one: with a driver at the very front, from its front.</summary>
    [JsonIgnore] public Vector3 BeforeWindscreen
    {
        get
        {
            var onBonnet = BodyMin.Z * 0.35f;
            return Seats is [var driver, ..] && driver.Z - 0.3f < onBonnet ? new(0, driver.Y + 0.75f, BodyMin.Z) : new(0, BodyMax.Y * 0.82f, onBonnet);
        }
    }

    /// <summary>A bench behind with doors of its own, else the seat beside the driver.</summary>
    [JsonIgnore] public int PassengersSeat => HasRearDoors ? Bench : 1;

    /// <summary>Nobody gets to the seat beside the driver over the driver.</summary>
    public bool LeadsTo(int seat, DoorSide side) => seat != 1 || side == DoorSide.Right;

    /// <summary>The node of the door on that side through which one gets to a seat.</summary>
    public string DoorTo(int seat, DoorSide side) => (seat == Bench && HasRearDoors ? "door_r" : "door_") + (side == DoorSide.Left ? 'l' : 'r');

    /// <summary>On the ground, beside that door.</summary>
    public Vector3 ExitOf(int seat, DoorSide side)
    {
        const float besideHinge = 0.4f;
        var exit = Exits[(int)side];
        return seat == Bench && HasRearDoors ? exit with { Z = Doors[DoorTo(seat, side)].Z + besideHinge } : exit;
    }

    /// <summary>Where a person sits: in low cars he slides down until his hair is under the roof.</summary>
    public Vector3 PlaceOn(int seat)
    {
        const float headroom = 1.06f;
        var place = Seats[seat];
        return Kind == VehicleKind.Tank ? place : place with { Y = MathF.Min(place.Y, Roof.Y - headroom) };
    }

    /// <summary>The ground that it covers there.</summary>
    public Footprint FootprintAt(Vector3 position, Vector3 forward) =>
        Footprint.Of(position - forward * Middle.Z, forward, (BodyMax.Z - BodyMin.Z) / 2, BodyMax.X);

    /// <summary>As it comes to stand on uneven ground.</summary>
    public (Vector3 Position, Quaternion Rotation) OnWheels(Vector3 place, float yaw, CityPlan plan)
    {
        var turn = Rotations.Yaw(yaw);
        var (frontLeft, frontRight) = (Ground("wheel_fl"), Ground("wheel_fr"));
        var (rearLeft, rearRight) = (Ground("wheel_rl"), Ground("wheel_rr"));
        var ahead = frontLeft + frontRight - rearLeft - rearRight;
        var up = Vector3.Normalize(Vector3.Cross(frontRight + rearRight - frontLeft - rearLeft, ahead));
        var middle = (frontLeft + frontRight + rearLeft + rearRight) / 4;
        // The axles need not be as far before the car's middle as behind it.
        var offset = Vector3.Dot(place - middle, Vector3.Normalize(ahead));
        return (middle + Vector3.Normalize(ahead) * offset + Vector3.UnitY * 0.01f, Rotations.Looking(ahead, up));

        Vector3 Ground(string wheel)
        {
            var hub = place + Vector3.Transform(Wheels[wheel], turn);
            return hub with { Y = plan.HeightAt(hub.X, hub.Z) };
        }
    }
}
