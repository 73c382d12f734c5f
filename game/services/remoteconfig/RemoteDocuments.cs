using System.Text.Json;

namespace Game.Services;

/// <summary>JSON from outside: members may be missing or unknown, but a document that is nothing at all is refused.</summary>
public static class RemoteDocuments
{
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true, AllowTrailingCommas = true, MaxDepth = 16 };

    public static T Read<T>(string json) where T : class =>
        JsonSerializer.Deserialize<T>(json, Options) ?? throw new JsonException("It is empty.");

    /// <summary>What the game has, in the form in which it could come from outside.</summary>
    public static string Write<T>(T document) => JsonSerializer.Serialize(document, Options);

    /// <summary>A draft for whoever writes such a document.</summary>
    public static void Print<T>(T document) => Log.Info(Write(document));
}
