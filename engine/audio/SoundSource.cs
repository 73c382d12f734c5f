namespace Engine.Audio;

/// <summary>
/// Plays one clip at a time. Everything may change while it plays; changes of volume,
/// place and filter glide, so that setting them every frame never clicks.
/// </summary>
public sealed class SoundSource(Mixer mixer)
{
    private enum State { Stopped, Playing, Paused }

    private const float SpeedOfSound = 340;
    /// <summary>Metres a second; beyond it the camera has cut to another place.</summary>
    private const float FastestPass = 70;

    private readonly Playhead _playhead = new();
    private State _state;
    private Samples? _samples;
    private Clip? _clip;
    private float _pendingTime;
    private float _away, _approach = 1;
    /// <summary>What is left of it, and how much of it goes in a second.</summary>
    private float _left = 1, _fadesBy;

    public SoundSource() : this(Mixer.Main) { }

    public Clip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value)
                return;
            Stop();
            _clip = value;
        }
    }

    /// <summary>The group whose volume it follows; null follows the mixer's default group.</summary>
    public SoundGroup? Group { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>1 as recorded, 2 an octave higher; 0 stands still.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>0: heard the same everywhere. 1: comes from <see cref="Position"/>.</summary>
    public float SpatialBlend { get; set; }

    public Vector3 Position { get; set; }

    /// <summary>Full volume up to here, then fading in a straight line...</summary>
    public float MinDistance { get; set; } = 1;

    /// <summary>...to silence here.</summary>
    public float MaxDistance { get; set; } = 50;

    /// <summary>Higher while it comes nearer and lower as it leaves, like a siren that drives past.</summary>
    public bool PassesBy { get; set; }

    /// <summary>Hertz above which the sound is muffled; 0 is off.</summary>
    public float LowPass { get; set; }

    /// <summary>Hertz below which the sound is thinned; 0 is off.</summary>
    public float HighPass { get; set; }

    public bool IsPlaying => _state == State.Playing;

    /// <summary>Seconds into the clip.</summary>
    public float Time
    {
        get
        {
            lock (mixer.Gate)
                return _samples is null ? _pendingTime : (float)(_playhead.Position / _samples.Rate);
        }
        set
        {
            lock (mixer.Gate)
            {
                _pendingTime = Math.Max(value, 0);
                if (_samples is not null)
                    _playhead.Position = _pendingTime * _samples.Rate;
            }
        }
    }

    /// <summary>Plays from the start, or from <see cref="Time"/> when that was set while stopped.</summary>
    public void Play()
    {
        if (_clip is null)
            return;
        _clip.TryRead(out _); // decoded here, so that the sound device never waits for it
        lock (mixer.Gate)
        {
            if (_state != State.Stopped)
                _pendingTime = 0;
            (_left, _fadesBy) = (1, 0);
            _samples = null;
            _state = State.Playing;
            mixer.Add(this);
        }
    }

    public void Pause()
    {
        if (_state == State.Playing)
            _state = State.Paused;
    }

    public void Resume()
    {
        if (_state != State.Paused)
            return;
        lock (mixer.Gate)
        {
            _state = State.Playing;
            mixer.Add(this);
        }
    }

    public void Stop()
    {
        lock (mixer.Gate)
        {
            _state = State.Stopped;
            _pendingTime = 0;
        }
    }

    /// <summary>Ends it slowly, as music should. It needs nobody to look after it meanwhile.</summary>
    public void FadeOut(float seconds)
    {
        if (_state == State.Playing)
            _fadesBy = Math.Max(_fadesBy, 1 / seconds);
        else
            Stop();
    }

    /// <summary>Takes this frame's settings over to the mixing side. False when there is nothing left to mix.</summary>
    internal bool Refresh(in Listener listener, float seconds)
    {
        _left -= _fadesBy * seconds;
        if (_left <= 0)
            Stop();
        var fading = _state != State.Playing;
        if (fading && (_samples is null || _playhead.IsSilent))
        {
            if (_state == State.Stopped)
                _samples = null;
            return false;
        }
        if (_samples is null)
        {
            if (!_clip!.TryRead(out _samples))
                return true;
            if (_samples is null || _samples.Frames == 0)
            {
                _state = State.Stopped;
                return false;
            }
            _playhead.Start(_pendingTime * _samples.Rate, softly: Loop || _pendingTime > 0);
            _pendingTime = 0;
        }
        var group = Group ?? mixer.DefaultGroup;
        var volume = fading ? 0 : Math.Max(Volume, 0) * _left * (group?.Gain ?? 1);
        var (left, right) = listener.Hear(Position, MinDistance, MaxDistance, SpatialBlend);
        _playhead.Aim(left * volume, right * volume, LowPass, HighPass);
        _approach = PassesBy ? Approach(Vector3.Distance(listener.Position, Position), seconds) : 1;
        group?.Hear(Math.Max(left, right) * volume);
        return true;
    }

    /// <summary>Adds the next stretch to the output; an empty output only moves on by that many frames.</summary>
    internal void Mix(Span<float> output, int frames)
    {
        if (_samples is null || _playhead.Advance(_samples, Math.Max(Pitch, 0) * _approach, Loop, output, frames))
            return;
        _state = State.Stopped;
        _samples = null;
    }

    private float Approach(float away, float seconds)
    {
        var speed = seconds > 0 ? (away - _away) / seconds : 0;
        _away = away;
        return Math.Abs(speed) < FastestPass ? SpeedOfSound / (SpeedOfSound + speed) : 1;
    }
}
