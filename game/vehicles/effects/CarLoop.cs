using Engine.Audio;

namespace Game.Vehicles;

/// <summary>A noise that a car makes for a while: tyres, wind, boost. It plays only while it can be heard.</summary>
public sealed class CarLoop(Clip clip, float reach = 45)
{
    private readonly SoundSource _source = new()
    {
        Clip = clip, Loop = true, SpatialBlend = 1, PassesBy = true, MinDistance = 6, MaxDistance = reach, Group = SoundsManager.Machines, Volume = 0,
    };

    public void Set(float volume, Vector3 position, float pitch = 1)
    {
        if (volume < 0.01f)
        {
            Stop();
            return;
        }
        (_source.Volume, _source.Pitch, _source.Position) = (volume, pitch, position);
        if (!_source.IsPlaying) _source.Play();
    }

    public void Stop()
    {
        if (_source.IsPlaying) _source.Stop();
    }
}
