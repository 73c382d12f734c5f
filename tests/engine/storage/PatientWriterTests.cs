/*
 * Checks that PatientWriter writes in the background and keeps only the newest waiting text for
 * each path. Background.AtOnce is shared, so it is switched off for each test and on again
 * afterwards.
 */
using Engine.Platform;
using Engine.Storage;

namespace Tests.Engine.Storage;

public sealed class PatientWriterTests : IDisposable
{
    public PatientWriterTests() => Background.AtOnce = false;

    public void Dispose() => Background.AtOnce = true;

    [Fact]
    public void A_slow_disk_holds_nobody_up_and_gets_only_the_newest_text()
    {
        using ManualResetEventSlim begins = new(), mayGoOn = new();
        var written = new List<string>();
        var writer = new PatientWriter((path, text) =>
        {
            begins.Set();
            mayGoOn.Wait();
            written.Add($"{path}: {text}");
            return true;
        });

        writer.Write("a", "1");
        // Without this wait, "1" might be replaced before its writing began, and "a: 1" would be
        // missing below.
        begins.Wait();
        for (var i = 2; i < 100; i++) writer.Write("a", $"{i}");
        writer.Write("b", "other");
        Assert.Equal("99", writer.Waiting("a"));
        Assert.Empty(written);

        mayGoOn.Set();
        // Waits for the writing thread, after which the list can be read without a race.
        writer.Finish();
        Assert.Equal(["a: 1", "a: 99", "b: other"], written);
        Assert.Null(writer.Waiting("a"));
    }

    [Fact]
    public void A_text_that_can_not_be_written_does_not_stop_the_next()
    {
        var writer = new PatientWriter(static (_, text) => text == "good" ? true : throw new NotSupportedException("on purpose"));
        writer.Write("a", "bad");
        writer.Finish();
        // The refusal is remembered for the path until a later text is written.
        Assert.True(writer.WasRefused("a"));
        writer.Write("a", "good");
        writer.Finish();
        Assert.False(writer.WasRefused("a"));
    }
}
