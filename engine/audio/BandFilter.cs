namespace Engine.Audio;

/// <summary>Muffles what is above one frequency and thins what is below another.</summary>
internal struct BandFilter
{
    private float _low, _high;
    private float _once, _twice, _below;

    /// <summary>In hertz; 0 leaves that side open.</summary>
    public void Set(float lowPass, float highPass)
    {
        _low = lowPass > 0 ? Share(lowPass) : 1;
        _high = highPass > 0 ? Share(highPass) : 0;
        if (highPass <= 0)
            _below = 0;
    }

    public float Pass(float sample)
    {
        _once += (sample - _once) * _low;
        _twice += (_once - _twice) * _low;
        _below += (_twice - _below) * _high;
        return _twice - _below;
    }

    private static float Share(float hertz) => 1 - MathF.Exp(-MathF.Tau * Math.Min(hertz, Mixer.Rate / 2) / Mixer.Rate);
}
