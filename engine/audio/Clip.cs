using Engine.Platform;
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

    private readonly string _path;
    private readonly int _margin;
    private readonly Lazy<float> _length;
    private readonly Lazy<bool> _isSong;
    private readonly Lock _gate = new();
    private readonly WeakReference<Samples?> _recent = new(null);
    private Samples? _kept;
    private Task<Samples?>? _loading;
    private bool _unreadable;

    public Clip(string path)
    {
        _path = path;
        _margin = path.EndsWith(LoopEnding, StringComparison.Ordinal) ? LoopMargin : 0;
        Name = Path.GetFileName(path).Split('.')[0].Replace('-', ' ');
        _isSong = new(() => File.Exists(path) && new FileInfo(path).Length > SongBytes);
        _length = new(() => File.Exists(path) ? OggLength.Read(path, 2 * _margin) : 0);
    }

    /// <summary>A clip from samples in memory: 16 bits, channels interleaved.</summary>
    public Clip(string name, ReadOnlySpan<short> samples, int channels, int rate)
    {
        _path = "";
        Name = name;
        _kept = new Samples(samples, channels, rate);
        var seconds = _kept.Frames / (float)rate;
        _isSong = new(false);
        _length = new(seconds);
    }

    public string Name { get; }

    /// <summary>Made to be repeated: its end runs into its beginning.</summary>
    public bool IsLoop => _margin > 0;

    /// <summary>Seconds at pitch 1, known without decoding.</summary>
    public float Length => _length.Value;

    /// <summary>Starts decoding in the background, so that the first play costs nothing.</summary>
    public void Prepare()
    {
        lock (_gate)
        {
            if (_kept is null && !_unreadable && !_recent.TryGetTarget(out _))
                _loading ??= Background.Run(Decode);
        }
    }

    /// <summary>False while a song is still being decoded. A clip that cannot be read is ready, with no samples.</summary>
    internal bool TryRead(out Samples? samples)
    {
        lock (_gate)
        {
            samples = _kept;
            if (samples is not null || _unreadable || _recent.TryGetTarget(out samples))
                return true;
            _loading ??= _isSong.Value ? Background.Run(Decode) : Task.FromResult(Decode());
            if (_isSong.Value && !_loading.IsCompleted)
                return false;
            samples = _loading.Result;
            _loading = null;
            _unreadable = samples is null;
            _recent.SetTarget(samples);
            if (!_isSong.Value)
                _kept = samples;
            return true;
        }
    }

    private unsafe Samples? Decode()
    {
        if (!File.Exists(_path))
        {
            Log.Warn($"Sound missing: {_path}");
            return null;
        }
        var wave = Raylib.LoadWave(_path);
        try
        {
            if (wave.Data is null || wave.SampleSize != 16)
            {
                Log.Warn($"Sound unreadable: {_path}");
                return null;
            }
            var channels = (int)wave.Channels;
            var samples = new Span<short>(wave.Data, (int)wave.SampleCount * channels);
            if (_margin > 0)
                samples = CloseLoop(samples, _margin * channels);
            return new Samples(samples, channels, (int)wave.SampleRate);
        }
        finally
        {
            Raylib.UnloadWave(wave);
        }
    }

    /// <summary>Cuts the margins off, after blending the end into what was stored before the beginning.</summary>
    private static Span<short> CloseLoop(Span<short> samples, int margin)
    {
        var before = samples[..margin];
        var end = samples[^(2 * margin)..^margin];
        for (var i = 0; i < margin; i++)
            end[i] += (short)((before[i] - end[i]) * (i / (float)margin));
        return samples[margin..^margin];
    }
}
