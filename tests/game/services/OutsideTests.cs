/*
 * Feeds the game odd answers, addresses, news and remote values and checks that it takes only what
 * it can use. AskForSegment and Fetch each run a whole request through the game's own managers and
 * wait in real time for its outcome; other tests call Web or the news reader directly. Most
 * servers are LocalServers, and bare TCP listeners play those that must not be asked or never
 * answer. Log lines are gathered in _log to see what is told about a request.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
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

    /// <summary>
    /// The agreed text is matched as written: more may follow it, but a space after the colon
    /// already spoils it. With status 200 and another text nothing is recorded, hence null; any of
    /// the other statuses gives "other", even with a good body.
    /// </summary>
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
        // Where nothing is expected, the wait can only run out, so half a second has to do.
        Assert.Equal(expected, AskForSegment(server.Address, patience: expected is null ? 0.5 : 10));
        Assert.EndsWith(AppServicesManager.Instance.Analytics_InstanceID, server.Asked[0]);
        // The id goes to the server at the end of the address but must not show up in the log.
        Assert.DoesNotContain(_log, line => line.Contains(AppServicesManager.Instance.Analytics_InstanceID));
    }

    /// <summary>
    /// In turn: a foreign host without encryption, a scheme that is not HTTP, a text that is no
    /// address, and a port on this machine where no answer is expected.
    /// </summary>
    [Theory]
    [InlineData("http://example.com/")]
    [InlineData("file:///etc/passwd?")]
    [InlineData("no address ")]
    [InlineData("http://127.0.0.1:1/")]
    public void Addresses_that_may_not_or_cannot_be_asked_give_other(string prefix) => Assert.Equal("other", AskForSegment(prefix));

    [Fact]
    public async Task A_redirect_leads_to_no_address_that_would_not_be_asked()
    {
        // This machine under a name that does not say so.
        using var elsewhere = new TcpListener(IPAddress.Parse("127.0.0.2"), 0);
        elsewhere.Start();
        // Answers with "here" should anyone ask, so null below means that the redirect was not
        // followed.
        _ = Answer();
        using var server = new LocalServer(302, $"http://[::ffff:127.0.0.2]:{((IPEndPoint)elsewhere.LocalEndpoint).Port}/");
        Assert.Null(await Web.GetText(server.Address));

        async Task Answer()
        {
            using var asker = await elsewhere.AcceptTcpClientAsync();
            await asker.GetStream().WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nhere"u8.ToArray());
        }
    }

    [Fact]
    public async Task A_document_that_is_too_long_is_refused()
    {
        // 8 MiB have to give null, not a shortened document.
        using var server = new LocalServer(_ => (200, new byte[8 * 1024 * 1024]));
        Assert.Null(await Web.GetBytes(server.Address));
    }

    /// <summary>
    /// Entries without a usable title fall out while the rest stay: of null, {} and "News" one
    /// remains. The last title is half a surrogate pair, which is no valid text.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("[]", 0)]
    [InlineData("null", 0)]
    [InlineData("""{"data": null}""", 0)]
    [InlineData("""{"data": [null, {}, {"title_EN": "News"}]}""", 1)]
    [InlineData("""{"data": [{"title_EN": "\ud83d"}]}""", 0)]
    public void News_lose_what_makes_no_sense(string document, int items) => Assert.Equal(items, UpdateNoticeController.Read(document).Count);

    [Fact]
    public void News_without_end_are_cut()
    {
        var news = UpdateNoticeController.Read($$"""{"data": [{"title_EN": "{{new string('a', 1000)}}", "content_EN": "{{new string('b', 1000)}}", "content_AR": "b\n\nb"}]}""").Single();
        // Titles are cut at 80 characters and contents at 400. Each line break becomes one space,
        // so two of them leave two.
        Assert.Equal((80, 400, "b  b"), (news.title_EN!.Length, news.content_EN!.Length, news.content_AR));
    }

    [Fact]
    public void Remote_values_come_from_an_address_and_are_kept_for_bad_days()
    {
        // One good value among bad ones: a negative number, an unknown key, a list in place of a
        // number and half a surrogate pair. None of them may cost the 90.
        var server = new LocalServer(200, """{"cycle_ads": 90, "trigger_ads": -5, "unknown": 1, "copcar_speed": [3], "tbt": "\ud83d"}""");
        Environment.SetEnvironmentVariable(RemoteValuesFile.AddressSetting, server.Address);
        try
        {
            Fetch();
            Assert.Equal(90, RemoteConfigs.GetNumber(Configs.cycle_ads, static n => n > 0));
            // The condition refuses -5, so the default of 420 is given.
            Assert.Equal(420, RemoteConfigs.GetNumber(Configs.trigger_ads, static n => n > 0));
            Assert.Equal(new ConfigValue(RemoteConfigs.GetDefault(Configs.copcar_speed)).DoubleValue, RemoteConfigs.GetNumber(Configs.copcar_speed));
            server.Dispose();
            // The server is gone, so the 90 has to come from the copy kept by the first fetch.
            Fetch();
            Assert.Equal(90, RemoteConfigs.GetNumber(Configs.cycle_ads));

            // A server that takes the question and never answers, half a day later.
            File.SetLastWriteTimeUtc(Path.Combine(Preferences.Folder, "RemoteValuesCache.txt"), WallClock.UtcNow.AddHours(-13));
            // Connections are made, but no answer follows. Fetch has to give up on its own within
            // its 8 s and fall back on the old copy.
            using var silent = new TcpListener(IPAddress.Loopback, 0);
            silent.Start();
            Environment.SetEnvironmentVariable(RemoteValuesFile.AddressSetting, $"http://{silent.LocalEndpoint}/");
            Fetch();
            Assert.Equal(90, RemoteConfigs.GetNumber(Configs.cycle_ads));
        }
        finally
        {
            // The variable belongs to the whole process and would send other tests to this
            // address.
            Environment.SetEnvironmentVariable(RemoteValuesFile.AddressSetting, null);
        }
    }

    private static void Fetch()
    {
        RemoteConfigs.Reset();
        var done = false;
        // Listens before Initialize, so that an end reached during that call is not missed.
        RemoteConfigs.OnFetchData += Finish;
        RemoteConfigs.Initialize();
        WaitFor(() => done, seconds: 8);
        Assert.True(done, "A server holds the player up.");
        RemoteConfigs.OnFetchData -= Finish;

        void Finish() => done = true;
    }

    /// <summary>
    /// The address travels as the game gets it: a JSON text inside the remote values file, written
    /// before RemoteConfigs reads it. The segment comes back as the recorded property "spender";
    /// null means that none was recorded before patience ran out.
    /// </summary>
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
        // Runs frames so that the game can take in answers, and sleeps 5 ms between them to leave
        // the network real time. The condition is asked first, so one already met costs no frame.
        for (var clock = Stopwatch.StartNew(); !condition() && clock.Elapsed.TotalSeconds < seconds; Thread.Sleep(5)) Frames(1);
    }

    private void Note(LogLevel level, string text) => _log.Add(text);

    /// <summary>
    /// The log and the remote values are static: without this the listener and the values would
    /// reach into the next test.
    /// </summary>
    public override void Dispose()
    {
        Log.Written -= Note;
        RemoteConfigs.Reset();
        base.Dispose();
    }
}
