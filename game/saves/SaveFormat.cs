using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;

namespace Game.Saves;

/// <summary>How records are written: by field name, vectors as x, y, z, enumerations as numbers.</summary>
public static partial class SaveFormat
{
    /// <summary>A record with more wrong values than this is no record of ours.</summary>
    private const int MostWrongValues = 20;

    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        // One place that went wrong in space must not cost the player the whole save.
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new VectorConverter(), new RotationConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFreshParts } },
    };

    /// <summary>How to read and write a kind of record is worked out at its first use, which takes a while: better while the player doesn't wait.</summary>
    public static void Learn<T>() where T : class, new() => Read<T>(Write(new T()));

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    /// <summary>A value that makes no sense begins anew, and the rest is kept.</summary>
    public static T Read<T>(string text) where T : class
    {
        JsonNode? record = null;
        for (var wrong = 0; ; wrong++)
        {
            try
            {
                return (record is null ? JsonSerializer.Deserialize<T>(text, Options) : record.Deserialize<T>(Options))
                    ?? throw new JsonException("It holds no record.");
            }
            catch (JsonException e) when (e.Path is not null && wrong < MostWrongValues)
            {
                record ??= JsonNode.Parse(text);
                if (!Remove(record, e.Path)) throw;
                Log.Warn($"The saved value {e.Path} makes no sense and is left out.");
            }
        }
    }

    [GeneratedRegex(@"\.(?<name>\w+)|\['(?<name>.*?)'\]|\[(?<place>\d+)\]")]
    private static partial Regex Step();

    /// <summary>Takes out what a path such as $.cars[2].fuel leads to.</summary>
    private static bool Remove(JsonNode? record, string path)
    {
        var steps = Step().Matches(path);
        for (var i = 0; i < steps.Count; i++)
        {
            var (name, isLast) = (steps[i].Groups["name"].Value, i == steps.Count - 1);
            if (record is JsonObject part && part.ContainsKey(name))
            {
                if (isLast) return part.Remove(name);
                record = part[name];
            }
            else if (record is JsonArray list && int.TryParse(steps[i].Groups["place"].Value, out var place) && place < list.Count)
            {
                if (!isLast) record = list[place];
                else list.RemoveAt(place);
            }
            else return false;
        }
        return steps.Count > 0;
    }

    /// <summary>The game doesn't look whether a part of a record is there, so what was lost from it, at any depth, begins anew.</summary>
    private static void KeepFreshParts(JsonTypeInfo record)
    {
        foreach (var part in record.Properties)
        {
            if (part is not { Set: { } set, Get: { } get } || part.PropertyType.IsValueType) continue;
            part.Set = (owner, value) =>
            {
                if (value is IList { IsFixedSize: false } list)
                    for (var i = list.Count - 1; i >= 0; i--) if (list[i] is null) list.RemoveAt(i);
                if (value is not null || get(owner) is null) set(owner, value);
            };
        }
    }

    private static float Number(JsonElement element, string name) =>
        element.TryGetProperty(name, out var member) && member.ValueKind == JsonValueKind.Number && float.IsFinite(member.GetSingle())
            ? member.GetSingle()
            : 0;

    private static void WriteNumber(Utf8JsonWriter writer, string name, float value) =>
        writer.WriteNumber(name, float.IsFinite(value) ? value : 0);

    private sealed class VectorConverter : JsonConverter<Vector3>
    {
        public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var element = JsonElement.ParseValue(ref reader);
            return new Vector3(Number(element, "x"), Number(element, "y"), Number(element, "z"));
        }

        public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            WriteNumber(writer, "x", value.X);
            WriteNumber(writer, "y", value.Y);
            WriteNumber(writer, "z", value.Z);
            writer.WriteEndObject();
        }
    }

    private sealed class RotationConverter : JsonConverter<Quaternion>
    {
        public override Quaternion Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var element = JsonElement.ParseValue(ref reader);
            return new Quaternion(Number(element, "x"), Number(element, "y"), Number(element, "z"), Number(element, "w"));
        }

        public override void Write(Utf8JsonWriter writer, Quaternion value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            WriteNumber(writer, "x", value.X);
            WriteNumber(writer, "y", value.Y);
            WriteNumber(writer, "z", value.Z);
            WriteNumber(writer, "w", value.W);
            writer.WriteEndObject();
        }
    }
}
