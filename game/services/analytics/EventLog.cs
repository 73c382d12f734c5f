using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.Storage;

namespace Game.Services;

/// <summary>
/// Takes the game's events and keeps them on this machine, one JSON object a line. A real analytics service
/// takes its place by listening to <see cref="Recorded"/>.
/// </summary>
public static class EventLog
{
    private const string FileName = "events.jsonl";
    private const int Remembered = 40;
    private const long LargestFile = 4 * 1024 * 1024;

    private static readonly List<string> Pending = [];
    private static readonly Queue<string> Latest = [];
    private static readonly string[] Dimensions = ["", "", ""];
    private static readonly string[][] Allowed = [[], [], []];
    private static double _nextWrite;
    private static bool _isOpen;

    /// <summary>The last events as short lines, the newest last.</summary>
    public static IReadOnlyCollection<string> Recent => Latest;

    /// <summary>Each event: its short line and its whole record.</summary>
    public static event Action<string, JsonObject>? Recorded;

    /// <summary>An id made of words joined with ":".</summary>
    public static void Design(string id) => Record("design", id, []);

    /// <summary>A name with up to a dozen parameters: texts, whole numbers or decimals.</summary>
    public static void Named(string name, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        var values = new JsonObject();
        foreach (var (key, value) in parameters) values[key] = ToNode(value);
        Record("named", name, new JsonObject { ["parameters"] = values });
    }

    public static void Resource(string flow, string currency, float amount, string itemType, string itemId) =>
        Record("resource", flow, new JsonObject { ["currency"] = currency, ["amount"] = ToNode(amount), ["itemType"] = itemType, ["itemId"] = itemId });

    public static void Business(string currency, int amount, string itemType, string itemId, string cartType) =>
        Record("business", itemId, new JsonObject { ["currency"] = currency, ["amount"] = amount, ["itemType"] = itemType, ["cartType"] = cartType });

    /// <summary>One of three texts that stand beside every event from now on.</summary>
    public static void Dimension(int number, string value)
    {
        if (Dimensions[number - 1] == value) return;
        if (value.Length > 0 && !Allowed[number - 1].Contains(value)) Log.Warn($"'{value}' was not declared as a value of dimension {number}.");
        Dimensions[number - 1] = value;
        Record($"dimension{number}", value, []);
    }

    /// <summary>Declares the values that a dimension may take.</summary>
    public static void Allow(int number, string[] values) => Allowed[number - 1] = values;

    /// <summary>Something lasting about this player, such as the group that he is in.</summary>
    public static void UserProperty(string name, string value) => Record("property", name, new JsonObject { ["value"] = value });

    /// <summary>Writes down what was recorded, once the player has agreed to that.</summary>
    public static void Flush()
    {
        if (Pending.Count == 0 || !DGPRPanel.DidConsent()) return;
        var path = Path.Combine(Preferences.Folder, FileName);
        try
        {
            Directory.CreateDirectory(Preferences.Folder);
            if (new FileInfo(path) is { Exists: true, Length: > LargestFile }) File.Move(path, path + ".old", overwrite: true);
            File.AppendAllLines(path, Pending);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"Events could not be written: {e.Message}");
        }
        Pending.Clear();
    }

    private static void Record(string kind, string id, JsonObject rest)
    {
        Open();
        rest.Insert(0, "time", WallClock.UtcNow.ToString("O"));
        rest.Insert(1, "kind", kind);
        rest.Insert(2, "id", id);
        rest["dimensions"] = new JsonArray([.. Dimensions.Select(static value => (JsonNode)value)]);
        Pending.Add(rest.ToJsonString());
        var line = $"{kind} {id}";
        Latest.Enqueue(line);
        if (Latest.Count > Remembered) Latest.Dequeue();
        Recorded?.Invoke(line, rest);
    }

    private static void Open()
    {
        if (_isOpen) return;
        _isOpen = true;
        App.Leaving += Flush;
        GameLoop.FrameEnds += () =>
        {
            if (Clock.RealNow < _nextWrite && Clock.RealNow > _nextWrite - 10) return;
            _nextWrite = Clock.RealNow + 5;
            Flush();
        };
    }

    private static JsonNode? ToNode(object value) => value switch
    {
        float or double when !double.IsFinite(Convert.ToDouble(value)) => "not a number",
        _ => JsonSerializer.SerializeToNode(value),
    };
}
