using Engine.Audio;
using Game.Content;

namespace Game.Vehicles;

/// <summary>
/// What the ear gets of an engine. The physics live near the limiter, and rattle at it when wheels spin; one hears
/// calmer revolutions that follow a little later, and that climb more between two gears.
/// </summary>
public sealed class EngineNoise
{
    private const float IdleRpm = 900, HighestRpm = 7000, HighestHeard = 5500, Bend = 1.8f, FollowsIn = 0.12f;
    /// <summary>Hertz above which it is muffled while it only rolls along, and under full load.</summary>
    private const float Coasting = 1600, Pulling = 9000;
    /// <summary>Heard revolutions above which wide pipes crackle when the driver lifts his foot.</summary>
    private const float CracklesAbove = 2600;

    private readonly RaceCarPhysics _car;
    private readonly LayeredLoop _loop;
    private readonly bool _crackles;
    private float _rpm, _load;
    private bool _plays, _pulled;

    public EngineNoise(RaceCarPhysics car, CarDesign design, float earshot)
    {
        (_car, _crackles) = (car, design.HasTwinExhaust);
        foreach (var clip in (ReadOnlySpan<Clip>)[design.Engine.Idle, design.Engine.Low, design.Engine.Mid, design.Engine.High]) clip.Prepare();
        _loop = design.Engine.NewLoop(Mixer.Main);
        foreach (var source in _loop.Sources) (source.MinDistance, source.MaxDistance, source.Group) = (6, earshot, SoundsManager.Machines);
    }

    /// <summary>Every frame.</summary>
    public void Hear(Vector3 position)
    {
        if (!_plays)
        {
            (_plays, _pulled, _rpm, _load) = (true, false, IdleRpm, 0);
            _loop.Play();
        }
        var follows = 1 - MathF.Exp(-Clock.FrameTime / FollowsIn);
        var share = MathF.Max(_car.engineRPM - IdleRpm, 0) / (HighestRpm - IdleRpm);
        _rpm += (float.Lerp(IdleRpm, HighestHeard, MathF.Pow(share, Bend)) - _rpm) * follows;
        _load += (MathF.Abs(_car.throttleInput) - _load) * follows;
        foreach (var source in _loop.Sources)
        {
            source.LowPass = float.Lerp(Coasting, Pulling, _load);
            // The camera that swings behind its own car must not bend its tone.
            source.PassesBy = !_car.canControl;
        }
        _loop.Set(_rpm, 0.18f + 0.12f * _load + 0.14f * _rpm / HighestRpm, position);
        if (_crackles && _car.canControl) Crackle();
    }

    public void Stop()
    {
        if (_plays) _loop.Stop();
        _plays = false;
    }

    private void Crackle()
    {
        if (_load > 0.9f) _pulled = true;
        if (!_pulled || _load > 0.5f) return;
        _pulled = false;
        if (_rpm > CracklesAbove) Mixer.Main.PlayOnce(Sounds.Crackle.Next(), 0.6f);
    }
}
