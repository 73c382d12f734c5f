namespace Game.Shooter;

/// <summary>Wanders in a circle, and takes the view that follows it along.</summary>
public sealed class DizzinessTargetLogic : Component
{
    /// <summary>What a blow adds, and how soon it is over.</summary>
    private const float BlowRadius = 0.08f, BlowSpeed = 0.9f, MostBlows = 0.2f, Recovers = 0.8f;

    private Vector3 _steady;
    private float _angle;
    private float _blows;
    /// <summary>Where in a shake it is, from 0 to 1.</summary>
    private float? _shaking;

    /// <summary>Metres.</summary>
    public float R { get; set; }
    public float dizzinessSpeed { get; set; } = 1;

    /// <summary>From now on it is shaken, again and again.</summary>
    public void Startshaking() => _shaking = 0;

    public void IntensifyEffect() => _blows = MathF.Min(_blows + BlowRadius, MostBlows);

    protected override void OnCreated() => _steady = Transform.LocalPosition;

    protected override void OnFrame()
    {
        _blows *= MathF.Exp(-Recovers * Clock.FrameTime);
        _angle = (_angle + Clock.FrameTime * (dizzinessSpeed + _blows * BlowSpeed / BlowRadius)) % MathF.Tau;
        var (sin, cos) = MathF.SinCos(_angle);
        Transform.LocalPosition = _steady + new Vector3(cos, sin * 0.5f, 0) * (R + _blows) + Shake();
    }

    /// <summary>To and fro, each time another way, and ever less until it begins anew.</summary>
    private Vector3 Shake()
    {
        const float cycle = 0.4f, strength = 0.2f, times = 3, turnsBy = 35;
        if (_shaking is not { } part) return default;
        _shaking = (part + Clock.FrameTime / cycle) % 1;
        var (across, up) = MathF.SinCos(Rotations.Radians(turnsBy) * MathF.Floor(part * times));
        return new Vector3(up, across, 0) * (strength * (1 - Eases.InOutQuad(part)) * MathF.Sin(part * times * MathF.Tau));
    }
}
