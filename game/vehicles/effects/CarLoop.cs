using Engine.Audio;

namespace Game.Vehicles;

/// <summary>
/// A noise that a car makes for a while: tyres, wind, boost. It plays only while it can be heard. It swells and dies down
/// in its own time, so that tyres that slide and grip many times a second make one noise, and no rattle.
/// </summary>
public sealed class CarLoop(Clip clip, float reach = 45)
{
    private const float Sharpness = 14, Inaudible = 0.01f;

    private readonly SoundSource _source = new()
    {
        Clip = clip, Loop = true, SpatialBlend = 1, PassesBy = true, MinDistance = 6, MaxDistance = reach, Group = SoundsManager.Machines, Volume = 0,
    };

    public void Set(float volume, Vector3 position, float pitch = 1)
    {
        var share = 1 - MathF.Exp(-Sharpness * Clock.FrameTime);
        _source.Volume += (volume - _source.Volume) * share;
        _source.Pitch += (pitch - _source.Pitch) * (_source.IsPlaying ? share : 1);
        _source.Position = position;
        // One that swells can't be heard yet.
        if (MathF.Max(_source.Volume, volume) < Inaudible) Stop();
        else if (!_source.IsPlaying) Begin();
    }

    public void Stop()
    {
        _source.Volume = 0;
        if (_source.IsPlaying) _source.Stop();
    }

    /// <summary>Anywhere in it: two bends don't sound alike.</summary>
    private void Begin()
    {
        _source.Time = Chance.Looks.NextSingle() * clip.Length;
        _source.Play();
    }
}
