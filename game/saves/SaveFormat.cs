using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Game.Saves;

/// <summary>How records are written: by field name, vectors as x, y, z, enumerations as numbers.</summary>
public static class SaveFormat
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        // One place that went wrong in space must not cost the player the whole save.
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new VectorConverter(), new RotationConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFreshParts } },
    };

    /// <summary>How to read and write a kind of record is worked out at its first use, which takes a while: better while nobody waits.</summary>
    public static void Learn<T>() where T : class, new() => Read<T>(Write(new T()));

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    public static T Read<T>(string text) where T : class =>
        JsonSerializer.Deserialize<T>(text, Options) ?? throw new JsonException("It holds no record.");

    /// <summary>Nobody looks whether a part of a record is there, so what was lost from it, at any depth, begins anew.</summary>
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
