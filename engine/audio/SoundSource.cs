using System.Numerics;

namespace Engine.Audio;

/// <summary>
/// Plays one clip at a time. Everything may change while it plays; changes of volume,
/// place and filter glide, so that setting them every frame never clicks.
/// </summary>
public sealed class SoundSource(Mixer mixer)
{
    private enum State { Stopped, Playing, Paused }

    private readonly Playhead playhead = new();
    private State state;
    private Samples? samples;
    private Clip? clip;
    private float pendingTime;

    public SoundSource() : this(Mixer.Main) { }

    public Clip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Stop();
            clip = value;
        }
    }

    /// <summary>The group whose volume it follows; null follows none.</summary>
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

    /// <summary>Hertz above which the sound is muffled; 0 is off.</summary>
    public float LowPass { get; set; }

    /// <summary>Hertz below which the sound is thinned; 0 is off.</summary>
    public float HighPass { get; set; }

    public bool IsPlaying => state == State.Playing;

    /// <summary>Seconds into the clip.</summary>
    public float Time
    {
        get
        {
            lock (mixer.Gate)
                return samples is null ? pendingTime : (float)(playhead.Position / samples.Rate);
        }
        set
        {
            lock (mixer.Gate)
            {
                pendingTime = Math.Max(value, 0);
                if (samples is not null)
                    playhead.Position = pendingTime * samples.Rate;
            }
        }
    }

    /// <summary>Plays from the start, or from <see cref="Time"/> when that was set while stopped.</summary>
    public void Play()
    {
        if (clip is null)
            return;
        clip.TryRead(out _); // decoded here, so that the sound device never waits for it
        lock (mixer.Gate)
        {
            if (state != State.Stopped)
                pendingTime = 0;
            samples = null;
            playhead.Restart();
            state = State.Playing;
            mixer.Add(this);
        }
    }

    public void Pause()
    {
        if (state == State.Playing)
            state = State.Paused;
    }

    public void Resume()
    {
        if (state != State.Paused)
            return;
        lock (mixer.Gate)
        {
            state = State.Playing;
            mixer.Add(this);
        }
    }

    public void Stop()
    {
        lock (mixer.Gate)
        {
            state = State.Stopped;
            pendingTime = 0;
        }
    }

    /// <summary>Takes this frame's settings over to the mixing side. False when there is nothing left to mix.</summary>
    internal bool Refresh(in Listener listener)
    {
        var fading = state != State.Playing;
        if (fading && (samples is null || playhead.IsSilent))
        {
            if (state == State.Stopped)
                samples = null;
            return false;
        }
        if (samples is null)
        {
            if (!clip!.TryRead(out samples))
                return true;
            if (samples is null || samples.Frames == 0)
            {
                state = State.Stopped;
                return false;
            }
            playhead.Position = pendingTime * samples.Rate;
            pendingTime = 0;
        }
        var volume = fading ? 0 : Math.Max(Volume, 0) * (Group?.Gain ?? 1);
        var (left, right) = listener.Hear(Position, MinDistance, MaxDistance, SpatialBlend);
        playhead.Aim(left * volume, right * volume, LowPass, HighPass);
        return true;
    }

    /// <summary>Adds the next stretch to the output; an empty output only moves on by that many frames.</summary>
    internal void Mix(Span<float> output, int frames)
    {
        if (samples is null || playhead.Advance(samples, Math.Max(Pitch, 0), Loop, output, frames))
            return;
        state = State.Stopped;
        samples = null;
    }
}
