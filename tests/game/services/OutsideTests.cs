using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.Platform;
using Engine.Storage;
using Game.Services;

namespace Tests.Game.Services;

/// <summary>What comes from outside may be anything.</summary>
public sealed class OutsideTests : GameTest
{
    private readonly List<string> _log = [];

    public OutsideTests() => Log.Written += Note;

    [Theory]
    [InlineData(200, "{\"result\":\"whales\"}", "whales")]
    [InlineData(200, "{\"result\":\"whales\"} and more", "whales")]
    [InlineData(200, "{\"result\": \"whales\"}", null)]
    [InlineData(200, "<html>", null)]
    [InlineData(200, "{}", null)]
    [InlineData(200, "", null)]
    [InlineData(404, "", "other")]
    [InlineData(500, "{\"result\":\"whales\"}", "other")]
    public void A_segment_is_taken_only_as_agreed(int status, string body, string? expected)
    {
        using var server = new LocalServer(status, body);
        Assert.Equal(expected, AskForSegment(server.Address, patience: expected is null ? 0.5 : 10));
        Assert.EndsWith(AppServicesManager.Instance.Analytics_InstanceID, server.Asked[0]);
        Assert.DoesNotContain(_log, line => line.Contains(AppServicesManager.Instance.Analytics_InstanceID));
    }

    [Theory]
    [InlineData("http://example.com/")]
    [InlineData("file:///etc/passwd?")]
    [InlineData("no address ")]
    [InlineData("http://127.0.0.1:1/")]
    public void Addresses_that_may_not_or_cannot_be_asked_give_other(string prefix) => Assert.Equal("other", AskForSegment(prefix));

    [Fact]
    public async Task A_document_that_is_too_long_is_refused()
    {
        using var server = new LocalServer(_ => (200, new byte[8 * 1024 * 1024]));
        Assert.Null(await Web.GetBytes(server.Address));
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("[]", 0)]
    [InlineData("null", 0)]
    [InlineData("""{"data": null}""", 0)]
    [InlineData("""{"data": [null, {}, {"title_EN": "News"}]}""", 1)]
    public void News_lose_what_makes_no_sense(string document, int items) => Assert.Equal(items, UpdateNoticeController.Read(document).Count);

    [Fact]
    public void Remote_values_come_from_an_address_and_are_kept_for_bad_days()
    {
        var server = new LocalServer(200, """{"cycle_ads": 90, "trigger_ads": -5, "unknown": 1, "copcar_speed": [3]}""");
        Environment.SetEnvironmentVariable(RemoteValuesFile.AddressSetting, server.Address);
        try
        {
            Fetch();
            Assert.Equal(90, RemoteConfigs.GetNumber(Configs.cycle_ads, static n => n > 0));
            Assert.Equal(420, RemoteConfigs.GetNumber(Configs.trigger_ads, static n => n > 0));
            Assert.Equal(new ConfigValue(RemoteConfigs.GetDefault(Configs.copcar_speed)).DoubleValue, RemoteConfigs.GetNumber(Configs.copcar_speed));
            server.Dispose();
            Fetch();
            Assert.Equal(90, RemoteConfigs.GetNumber(Configs.cycle_ads));
        }
        finally
        {
            Environment.SetEnvironmentVariable(RemoteValuesFile.AddressSetting, null);
        }
    }

    private static void Fetch()
    {
        RemoteConfigs.Reset();
        var done = false;
        RemoteConfigs.OnFetchData += Finish;
        RemoteConfigs.Initialize();
        WaitFor(() => done);
        RemoteConfigs.OnFetchData -= Finish;

        void Finish() => done = true;
    }

    private static string? AskForSegment(string prefix, double patience = 10)
    {
        Directory.CreateDirectory(Preferences.Folder);
        var list = JsonSerializer.Serialize(new { DataCordaAPIIDs = new Dictionary<string, string> { ["spender"] = prefix } });
        File.WriteAllText(Path.Combine(Preferences.Folder, "remote-values.json"), JsonSerializer.Serialize(new { DataCordaAPI = list }));
        string? segment = null;
        EventLog.Recorded += Remember;
        AppServicesManager.Instance.Init();
        RemoteConfigs.Initialize();
        DataCordaManager.Instance.InitDataCorda();
        WaitFor(() => segment is not null, patience);
        EventLog.Recorded -= Remember;
        return segment;

        void Remember(string line, JsonObject record)
        {
            if (line == "property spender") segment = (string?)record["value"];
        }
    }

    private static void WaitFor(Func<bool> condition, double seconds = 10)
    {
        for (var clock = Stopwatch.StartNew(); !condition() && clock.Elapsed.TotalSeconds < seconds; Thread.Sleep(5)) Frames(1);
    }

    private void Note(LogLevel level, string text) => _log.Add(text);

    public override void Dispose()
    {
        Log.Written -= Note;
        RemoteConfigs.Reset();
        base.Dispose();
    }
}
