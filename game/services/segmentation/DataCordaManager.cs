using System.Text.Json;
using Engine.Platform;

namespace Game.Services;

/// <summary>
/// Asks an outside service to which segments the player belongs, one question a user property, so that events can be
/// sorted by them. The game doesn't wait for the answers.
/// </summary>
public sealed class DataCordaManager : SceneSingleton<DataCordaManager>
{
    private const string Unknown = "other";
    private const int LongestResult = 100;

    private sealed record DataCordaData(Dictionary<string, string>? DataCordaAPIIDs);
    private sealed record DataCordaResult(string? result);

    /// <summary>The questions are on their way, or there was none to ask.</summary>
    public static Signal OnInit { get; set; } = new();

    public void InitDataCorda()
    {
        var id = AppServicesManager.Instance.Analytics_InstanceID;
        if (id.Length > 0)
            foreach (var (property, prefix) in ReadQuestions()) Run(Ask(property, prefix + Uri.EscapeDataString(id)));
        OnInit.Invoke();
    }

    /// <summary>Only looks what a service answers: the log tells it, and the player's segments stay as they are.</summary>
    public void SendAnAPIRequist(string address) => Run(LogAnswer(address));

    /// <summary>Asks all questions once more, for the log.</summary>
    public void AskForTheLog()
    {
        foreach (var (_, prefix) in ReadQuestions()) SendAnAPIRequist(prefix + Uri.EscapeDataString(AppServicesManager.Instance.Analytics_InstanceID));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
    }

    private static IEnumerable<KeyValuePair<string, string>> ReadQuestions()
    {
        try
        {
            var document = RemoteConfigs.GetConfigValue(Configs.DataCordaAPI).StringValue;
            return RemoteDocuments.Read<DataCordaData>(document).DataCordaAPIIDs?.Where(static pair => pair.Value is not null) ?? [];
        }
        catch (JsonException e)
        {
            RemoteConfigs.LogError($"The list of segments can't be read: {e.Message}");
            return [];
        }
    }

    private static IEnumerable<Wait> Ask(string property, string address)
    {
        var answer = Web.GetText(address);
        yield return Wait.Until(() => answer.IsCompleted);
        if (answer.Result is not { } body) EventLog.UserProperty(property, Unknown);
        else if (ReadSegment(body) is { } segment) EventLog.UserProperty(property, segment);
    }

    private static IEnumerable<Wait> LogAnswer(string address)
    {
        var answer = Web.GetText(address);
        yield return Wait.Until(() => answer.IsCompleted);
        if (answer.Result is { } body) Log.Info($"The Http Requist result Data is : {ReadSegment(body) ?? "none"}");
    }

    /// <summary>Only the first word of the answer counts; none when that is no result.</summary>
    private static string? ReadSegment(string body)
    {
        try
        {
            var first = body.Split(' ', StringSplitOptions.RemoveEmptyEntries).FirstOrDefault("");
            return RemoteDocuments.Read<DataCordaResult>(first).result is { Length: <= LongestResult } result ? result : null;
        }
        catch (JsonException)
        {
            Log.Warn("A segment came in a form that can't be read.");
            return null;
        }
    }
}
