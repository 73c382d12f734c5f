using Raylib_cs;

namespace Engine.Audio;

/// <summary>
/// One recording (.ogg), decoded when first needed. Short ones stay in memory;
/// songs are decoded in the background and forgotten when nothing plays them.
/// </summary>
public sealed class Clip
{
    private const long SongBytes = 160_000;

    /// <summary>Coding blurs the ends of a file, so loops are stored with this many frames more at both ends.</summary>
    private const int LoopMargin = 2048;
    private const string LoopEnding = ".loop.ogg";

    private readonly string path;
    private readonly int margin;
    private readonly Lazy<float> length;
    private readonly Lazy<bool> isSong;
    private readonly Lock gate = new();
    private readonly WeakReference<Samples?> recent = new(null);
    private Samples? kept;
    private Task<Samples?>? loading;
    private bool unreadable;

    public Clip(string path)
    {
        this.path = path;
        margin = path.EndsWith(LoopEnding, StringComparison.Ordinal) ? LoopMargin : 0;
        Name = Path.GetFileName(path).Split('.')[0].Replace('-', ' ');
        isSong = new(() => File.Exists(path) && new FileInfo(path).Length > SongBytes);
        length = new(() => File.Exists(path) ? OggLength.Read(path, 2 * margin) : 0);
    }

    /// <summary>A clip from samples in memory: 16 bits, channels interleaved.</summary>
    public Clip(string name, ReadOnlySpan<short> samples, int channels, int rate)
    {
        path = "";
        Name = name;
        kept = new Samples(samples, channels, rate);
        var seconds = kept.Frames / (float)rate;
        isSong = new(false);
        length = new(seconds);
    }

    /// <summary>Receives one line for every clip that cannot be read.</summary>
    public static Action<string> Log { get; set; } = Console.Error.WriteLine;

    public string Name { get; }

    /// <summary>Seconds at pitch 1, known without decoding.</summary>
    public float Length => length.Value;

    /// <summary>Starts decoding in the background, so that the first play costs nothing.</summary>
    public void Prepare()
    {
        lock (gate)
        {
            if (kept is null && !unreadable && !recent.TryGetTarget(out _))
                loading ??= Task.Run(Decode);
        }
    }

    /// <summary>False while a song is still being decoded. A clip that cannot be read is ready, with no samples.</summary>
    internal bool TryRead(out Samples? samples)
    {
        lock (gate)
        {
            samples = kept;
            if (samples is not null || unreadable || recent.TryGetTarget(out samples))
                return true;
            loading ??= isSong.Value ? Task.Run(Decode) : Task.FromResult(Decode());
            if (isSong.Value && !loading.IsCompleted)
                return false;
            samples = loading.Result;
            loading = null;
            unreadable = samples is null;
            recent.SetTarget(samples);
            if (!isSong.Value)
                kept = samples;
            return true;
        }
    }

    private unsafe Samples? Decode()
    {
        if (!File.Exists(path))
        {
            Log($"Sound missing: {path}");
            return null;
        }
        var wave = Raylib.LoadWave(path);
        try
        {
            if (wave.Data is null || wave.SampleSize != 16)
            {
                Log($"Sound unreadable: {path}");
                return null;
            }
            var channels = (int)wave.Channels;
            var samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * channels);
            return new Samples(samples[(margin * channels)..^(margin * channels)], channels, (int)wave.SampleRate);
        }
        finally
        {
            Raylib.UnloadWave(wave);
        }
    }
}
