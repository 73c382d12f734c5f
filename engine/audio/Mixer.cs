namespace Engine.Audio;

/// <summary>
/// Adds up all that is heard. The game calls <see cref="Update"/> once a frame;
/// the sound device asks for <see cref="Mix"/> from its own thread.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 44_100;

    /// <summary>More short sounds at once than this only blur; the oldest gives way.</summary>
    private const int MostOneShots = 32;
    private const float Knee = 0.8f;

    private readonly List<SoundSource> _active = new(96);
    private readonly List<SoundSource> _oneShots = new(MostOneShots);
    private readonly Dictionary<string, SoundGroup> _groups = [];
    private int _oldest;

    /// <summary>The mixer that the sound device plays.</summary>
    public static Mixer Main { get; } = new();

    public Listener Listener { get; set; } = new(Vector3.Zero, Vector3.UnitX);

    public float Volume { get; set; } = 1;

    /// <summary>The group of all sources that were given none.</summary>
    public SoundGroup? DefaultGroup { get; set; }

    internal Lock Gate { get; } = new();

    public int Playing => _active.Count;

    /// <summary>The group of this name, made when first asked for.</summary>
    public SoundGroup Group(string name)
    {
        if (!_groups.TryGetValue(name, out var group))
            _groups.Add(name, group = new SoundGroup());
        return group;
    }

    public void PlayOnce(Clip? clip, float volume = 1, float pitch = 1, SoundGroup? group = null) =>
        PlayOnceAt(clip, default, volume, pitch, group, spatialBlend: 0);

    public void PlayOnceAt(Clip? clip, Vector3 position, float volume = 1, float pitch = 1, SoundGroup? group = null,
        float minDistance = 3, float maxDistance = 50, float spatialBlend = 1)
    {
        if (clip is null)
            return;
        var source = FreeOneShot();
        source.Clip = clip;
        source.Position = position;
        source.Volume = volume;
        source.Pitch = pitch;
        source.Group = group;
        source.MinDistance = minDistance;
        source.MaxDistance = maxDistance;
        source.SpatialBlend = spatialBlend;
        source.Play();
    }

    /// <summary>Takes over what sources, groups and listener were told since the last frame. Real seconds, not game time.</summary>
    public void Update(float seconds)
    {
        foreach (var group in _groups.Values)
            group.Update(seconds);
        foreach (var group in _groups.Values)
            group.Forget();
        lock (Gate)
        {
            for (var i = _active.Count - 1; i >= 0; i--)
            {
                if (_active[i].Refresh(Listener, seconds))
                    continue;
                _active[i] = _active[^1];
                _active.RemoveAt(_active.Count - 1);
            }
        }
    }

    /// <summary>Fills interleaved stereo.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (Gate)
            foreach (var source in _active)
                source.Mix(stereo, stereo.Length / 2);
        foreach (ref var sample in stereo)
            sample = Soften(sample * Volume);
    }

    /// <summary>Lets time pass where no device listens, so that sounds still end.</summary>
    public void Skip(float seconds)
    {
        lock (Gate)
            foreach (var source in _active)
                source.Mix([], (int)(seconds * Rate));
    }

    internal void Add(SoundSource source)
    {
        if (!_active.Contains(source))
            _active.Add(source);
    }

    private SoundSource FreeOneShot()
    {
        foreach (var source in _oneShots)
            if (!source.IsPlaying)
                return source;
        if (_oneShots.Count < MostOneShots)
        {
            _oneShots.Add(new SoundSource(this));
            return _oneShots[^1];
        }
        _oldest = (_oldest + 1) % MostOneShots;
        return _oneShots[_oldest];
    }

    /// <summary>Peaks bend instead of breaking: quiet sound passes unchanged, loud sound nears 1.</summary>
    private static float Soften(float sample)
    {
        var size = Math.Abs(sample);
        return size <= Knee ? sample : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((size - Knee) / (1 - Knee)), sample);
    }
}
