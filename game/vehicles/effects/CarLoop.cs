using Engine.Audio;

namespace Game.Vehicles;

/// <summary>
/// A noise that a car makes for a while: tyres, wind, boost. It plays only while it can be heard. It changes
/// in its own time, so that tyres that slide and grip many times a second make one noise, and no rattle.
/// </summary>
public sealed class CarLoop(Clip clip, float reach = 45)
{
    private const float Sharpness = 14, Inaudible = 0.01f;

    private readonly SoundSource _source = new()
    {
        Clip = clip, Loop = true, SpatialBlend = 1, PassesBy = true, MinDistance = 6, MaxDistance = reach, Group = SoundsManager.Machines, Volume = 0,
    };

    /// <summary>Over and over, also with 0: it needs a moment to die down.</summary>
    public void Set(float volume, Vector3 position, float pitch = 1)
    {
        _source.Position = position;
        if (!_source.IsPlaying)
        {
            if (volume < Inaudible) return;
            (_source.Volume, _source.Pitch) = (volume, pitch);
            _source.Play();
            return;
        }
        var share = 1 - MathF.Exp(-Sharpness * Clock.FrameTime);
        _source.Volume += (volume - _source.Volume) * share;
        _source.Pitch += (pitch - _source.Pitch) * share;
        if (volume < Inaudible && _source.Volume < Inaudible) Stop();
    }

    public void Stop()
    {
        if (_source.IsPlaying) _source.Stop();
    }
}
