using Engine.Storage;

namespace Tests.Engine.Storage;

public sealed class SafeFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private string SavePath => Path.Combine(_folder, "save.txt");

    private static string Good(string text) => text.StartsWith("good") ? text : throw new FormatException("not good");

    [Fact]
    public void An_unreadable_file_is_set_aside_and_the_previous_copy_serves()
    {
        SafeFile.Write(SavePath, "good 1");
        SafeFile.Write(SavePath, "good 2");
        File.WriteAllText(SavePath, "goo");
        Assert.Equal("good 1", SafeFile.Read(SavePath, Good));
        Assert.Equal("goo", File.ReadAllText(Directory.GetFiles(_folder, "*unreadable*").Single()));
    }

    [Theory]
    [InlineData("save.txt.new", "trunc")]
    [InlineData("save.txt.new", "good 2")]
    public void A_crash_between_the_two_moves_loses_at_most_the_last_write(string leftover, string text)
    {
        SafeFile.Write(SavePath, "good 1");
        File.Move(SavePath, SavePath + ".previous");
        File.WriteAllText(Path.Combine(_folder, leftover), text);
        Assert.Equal("good 1", SafeFile.Read(SavePath, Good));
    }

    [Fact]
    public void A_refused_write_is_reported_and_keeps_what_was_there()
    {
        SafeFile.Write(SavePath, "good 1");
        Directory.CreateDirectory(SavePath + ".new");
        Assert.False(SafeFile.Write(SavePath, "good 2"));
        Assert.Equal("good 1", SafeFile.Read(SavePath, Good));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
