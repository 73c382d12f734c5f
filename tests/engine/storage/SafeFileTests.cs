/*
 * Checks that SafeFile gives back a whole save after damage, a crash, a refused write or a lock.
 * Each test has its own temporary folder, and Good plays the parser, whose exception marks a text
 * as unreadable. Beside the save there may be a ".new" file, a ".previous" one and copies set
 * aside with "unreadable" in their names.
 */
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
    [InlineData("trunc", "good 1")]
    [InlineData("good 2", "good 2")]
    public void A_crash_between_the_two_moves_loses_nothing_that_is_whole(string written, string read)
    {
        SafeFile.Write(SavePath, "good 1");
        // Rebuilds the moment when the old save has been moved away and the new one is not yet in
        // its place. A whole ".new" wins, otherwise ".previous" serves.
        File.Move(SavePath, SavePath + ".previous");
        File.WriteAllText(SavePath + ".new", written);
        Assert.Equal(read, SafeFile.Read(SavePath, Good));
        Assert.Null(SafeFile.SetAsideAs(SavePath));
    }

    [Fact]
    public void A_refused_write_is_reported_and_keeps_what_was_there()
    {
        SafeFile.Write(SavePath, "good 1");
        // A folder of that name stops the new file from being created.
        Directory.CreateDirectory(SavePath + ".new");
        Assert.False(SafeFile.Write(SavePath, "good 2"));
        Assert.Equal("good 1", SafeFile.Read(SavePath, Good));
    }

    [Fact]
    public void What_another_program_holds_for_a_moment_is_read_all_the_same()
    {
        SafeFile.Write(SavePath, "good 1");
        var held = Hold(SavePath);
        // Lets go after 300 ms, so Read has to try again until then.
        using var soon = new Timer(_ => held.Dispose(), null, 300, Timeout.Infinite);
        Assert.Equal("good 1", SafeFile.Read(SavePath, Good));
    }

    [Fact]
    public void What_could_not_be_opened_is_kept_whatever_is_written_later()
    {
        SafeFile.Write(SavePath, "good 1");
        SafeFile.Write(SavePath, "good 2");
        using (Hold(SavePath))
        using (Hold(SavePath + ".previous"))
            Assert.Null(SafeFile.Read(SavePath, Good));
        // Repeated writing would push both older texts out, had they not been set aside.
        for (var i = 0; i < 3; i++) SafeFile.Write(SavePath, "good anew");
        Assert.Equal(["good 1", "good 2"], Directory.GetFiles(_folder, "*unreadable*").Select(File.ReadAllText).Order());
        Assert.Contains("unreadable", SafeFile.SetAsideAs(SavePath));
    }

    [Fact]
    public void A_folder_is_kept_for_one_game_until_that_one_ends()
    {
        using (var first = FolderLock.Take(_folder))
        {
            Assert.NotNull(first);
            // Even the same process can't take the folder twice.
            Assert.Null(FolderLock.Take(_folder));
        }
        using var next = FolderLock.Take(_folder);
        Assert.NotNull(next);
    }

    /// <summary>
    /// FileShare.None makes other attempts to open the file fail until the stream is disposed.
    /// </summary>
    private static FileStream Hold(string path) => new(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
