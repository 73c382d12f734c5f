namespace Engine.Audio;

/// <summary>
/// A machine recorded at several speeds. Between two recordings both are heard, each pitched
/// to the present speed, so that an engine revs up without a step.
/// </summary>
public sealed class LayeredLoop
{
    private readonly float[] _speeds;
    private readonly SoundSource[] _sources;

    /// <param name="layers">Loops with the speed each was recorded at, slowest first.</param>
    public LayeredLoop(Mixer mixer, params ReadOnlySpan<(Clip Clip, float Speed)> layers)
    {
        _speeds = new float[layers.Length];
        _sources = new SoundSource[layers.Length];
        for (var i = 0; i < layers.Length; i++)
        {
            _speeds[i] = layers[i].Speed;
            _sources[i] = new SoundSource(mixer) { Clip = layers[i].Clip, Loop = true, SpatialBlend = 1, Volume = 0 };
        }
    }

    /// <summary>Group, distances and filters are set on each layer's source.</summary>
    public IReadOnlyList<SoundSource> Sources => _sources;

    public void Play()
    {
        foreach (var source in _sources)
            source.Play();
    }

    public void Stop()
    {
        foreach (var source in _sources)
            source.Stop();
    }

    /// <summary>Every frame: how fast the machine runs, how loud and where.</summary>
    public void Set(float speed, float volume, Vector3 position)
    {
        for (var i = 0; i < _sources.Length; i++)
        {
            var source = _sources[i];
            source.Volume = volume * MathF.Sqrt(Share(i, speed));
            source.Pitch = speed / _speeds[i];
            source.Position = position;
        }
    }

    private float Share(int layer, float speed)
    {
        var own = _speeds[layer];
        var other = speed < own ? layer - 1 : layer + 1;
        return other < 0 || other >= _speeds.Length ? 1 : Math.Clamp(1 - (speed - own) / (_speeds[other] - own), 0, 1);
    }
}
