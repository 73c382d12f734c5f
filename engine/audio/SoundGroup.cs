namespace Engine.Audio;

/// <summary>Sounds that are turned up and down together.</summary>
public sealed class SoundGroup
{
    public const float Silence = -80;

    private const float StepsBackIn = 0.2f, ReturnsIn = 0.4f;

    private SoundGroup? _foreground;
    private float _distance, _nearest, _back;

    /// <summary>0 leaves the sounds as they are; -80 and below is silence.</summary>
    public float Decibels { get; set; }

    /// <summary>Silent for now, whatever else it is set to.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Goes down by so many decibels while the other group is heard, and less for what is far.</summary>
    public void StepBackFor(SoundGroup foreground, float decibels) => (_foreground, _distance) = (foreground, decibels);

    internal float Gain { get; private set; } = 1;

    /// <summary>Tells that one of its sources reaches the listener with this gain.</summary>
    internal void Hear(float gain) => _nearest = Math.Max(_nearest, gain);

    internal void Update(float seconds)
    {
        if (_foreground is not null)
        {
            // Squared: a word in passing is no speech.
            var wanted = Math.Min(_foreground._nearest * _foreground._nearest, 1);
            _back = wanted > _back ? Math.Min(_back + seconds / StepsBackIn, wanted) : Math.Max(_back - seconds / ReturnsIn, wanted);
        }
        var sum = Decibels - _back * _distance;
        Gain = IsHeld || sum <= Silence ? 0 : MathF.Pow(10, sum / 20);
    }

    internal void Forget() => _nearest = 0;
}
