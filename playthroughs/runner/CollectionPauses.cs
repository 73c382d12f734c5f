namespace Playthroughs;

/// <summary>Watches how long the garbage collector holds the game up; to be looked at once a frame.</summary>
public sealed class CollectionPauses
{
    private long _seen = GC.GetGCMemoryInfo(GCKind.Any).Index;

    public double LongestMilliseconds { get; private set; }

    public void Look()
    {
        var latest = GC.GetGCMemoryInfo(GCKind.Any);
        if (latest.Index == _seen) return;
        _seen = latest.Index;
        foreach (var pause in latest.PauseDurations) LongestMilliseconds = Math.Max(LongestMilliseconds, pause.TotalMilliseconds);
    }
}
