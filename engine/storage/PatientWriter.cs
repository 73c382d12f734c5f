using Engine.Platform;

namespace Engine.Storage;

/// <summary>
/// Writes files one after another while the game goes on. Of several texts for one file only the newest is
/// written, so that a slow disk never falls behind.
/// </summary>
/// <param name="write">Writes a text to a path; false when the disk refuses.</param>
public sealed class PatientWriter(Func<string, string, bool> write)
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, string> _waiting = [];
    private readonly HashSet<string> _refused = [];
    private Task _work = Task.CompletedTask;
    private bool _isWorking;

    public void Write(string path, string text)
    {
        lock (_lock)
        {
            _waiting[path] = text;
            if (_isWorking) return;
            _isWorking = true;
        }
        _work = Background.Run(WriteAll);
    }

    public void Finish() => _work.Wait();

    /// <summary>What the file will hold, if that is not yet on the disk.</summary>
    public string? Waiting(string path)
    {
        lock (_lock) return _waiting.GetValueOrDefault(path);
    }

    /// <summary>Whether the disk took the last text for this file.</summary>
    public bool WasRefused(string path)
    {
        lock (_lock) return _refused.Contains(path);
    }

    private void WriteAll()
    {
        while (TakeNext() is var (path, text))
        {
            var isWritten = TryWrite(path, text);
            lock (_lock)
            {
                if (isWritten) _refused.Remove(path);
                else _refused.Add(path);
                if (_waiting.GetValueOrDefault(path) == text) _waiting.Remove(path);
            }
        }
    }

    /// <summary>Whatever goes wrong with one text, the next one is tried.</summary>
    private bool TryWrite(string path, string text)
    {
        try
        {
            return write(path, text);
        }
        catch (Exception e)
        {
            Log.Error($"Could not write {path}: {e}");
            return false;
        }
    }

    private (string Path, string Text)? TakeNext()
    {
        lock (_lock)
        {
            if (_waiting.Count > 0)
            {
                var (path, text) = _waiting.First();
                return (path, text);
            }
            _isWorking = false;
            return null;
        }
    }
}
