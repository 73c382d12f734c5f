/*
 * Reads the vehicles' shapes from a JSON list when All or Find first needs them, and keeps them by
 * name for later calls. A failed read is kept too: Lazy throws the same exception again at each
 * use.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine.Platform;

namespace Game.Vehicles;

/// <summary>All vehicles that have a model, as listed beside the models.</summary>
public static class VehicleCatalogue
{
    private static readonly Lazy<Dictionary<string, VehicleShape>> Shapes = new(Read);

    public static IReadOnlyCollection<VehicleShape> All => Shapes.Value.Values;

    /// <summary>
    /// Upper and lower case must match.
    /// </summary>
    public static VehicleShape Find(string name) =>
        Shapes.Value.TryGetValue(name, out var shape) ? shape : throw new ArgumentException($"There is no vehicle '{name}'; there are {string.Join(", ", Shapes.Value.Keys)}.");

    private static Dictionary<string, VehicleShape> Read()
    {
        var options = new JsonSerializerOptions(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter(), new PointReader() } };
        var list = JsonSerializer.Deserialize<VehicleList>(File.ReadAllBytes(AssetFolder.PathOf("models/vehicles/catalogue.json")), options)!;
        // Two vehicles of the same name make this throw.
        return list.Vehicles.ToDictionary(static shape => shape.Name);
    }

    private sealed record VehicleList(VehicleShape[] Vehicles);

    private sealed class PointReader : JsonConverter<Vector3>
    {
        public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            Span<float> numbers = stackalloc float[3];
            for (var i = 0; i < 3; i++)
            {
                reader.Read();
                numbers[i] = reader.GetSingle();
            }
            // Steps onto the closing bracket, where a converter has to stop. For [1, 2, 3] the
            // reader came in on the opening bracket and has taken three numbers; a fourth would
            // make the serializer throw.
            reader.Read();
            return new Vector3(numbers);
        }

        public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
