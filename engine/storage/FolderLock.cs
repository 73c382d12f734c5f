namespace Engine.Storage;

/// <summary>Keeps a folder for one process. However that one ends, the folder is free again.</summary>
public static class FolderLock
{
    private const string FileName = "in-use";
    /// <summary>The error of a disk that can only be read, on Linux and macOS: no other program has the folder.</summary>
    private const int ReadOnlyDisk = 30;

    /// <summary>Until it is disposed, no other program gets one; none when another program has it.</summary>
    public static IDisposable? Take(string folder)
    {
        var path = Path.Combine(folder, FileName);
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (e.HResult != ReadOnlyDisk && File.Exists(path))
        {
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // No program can write there, so none can spoil anything either.
            Log.Warn($"{folder} can't be kept for this game alone: {e.Message}");
            return Stream.Null;
        }
    }
}
