/*
 * Runs a mixer without a sound device and reads the samples it writes, to check placing, groups,
 * fades, pitch, filters, endings and allocation. Playing starts a source on a made-up Tone, Listen
 * mixes a stretch of time into a buffer, and Hear takes the last level at both ears from it.
 * Update moves fades and group levels on, while Mix and Skip move the sounds themselves on. A test
 * therefore has to let enough time pass through the right call before it reads a level.
 */
using Engine.Audio;

namespace Tests.Engine.Audio;

public class MixerTests
{
    /// <summary>
    /// Half of full scale, and the level a constant tone is expected to show at each ear when
    /// nothing turns it down.
    /// </summary>
    private const float Loud = 0.5f;
    private readonly Mixer _mixer = new();

    [Fact]
    public void A_sound_is_placed_between_the_ears_and_fades_in_a_straight_line()
    {
        var source = Playing(Tone(1));
        source.SpatialBlend = 1;
        (source.MinDistance, source.MaxDistance) = (5, 25);

        source.Position = new(15, 0, 0);
        var (left, right) = Hear();
        Assert.True(right > left * 2, $"{left} {right}");

        // Straight ahead, so both ears match. At 15 m, between 5 and 25, the level is (25 - 15) /
        // (25 - 5) = 0.5 of full.
        source.Position = new(0, 0, -15);
        (left, right) = Hear();
        Assert.Equal(Loud / 2, right, 0.01);
        Assert.Equal(left, right, 0.001);

        // One metre beyond MaxDistance the line has reached zero, and Hear's rounding lets it be
        // compared exactly.
        source.Position = new(0, 0, -26);
        Assert.Equal((0, 0), Hear());
    }

    [Fact]
    public void A_group_steps_back_while_another_speaks_nearby()
    {
        var (cars, voices) = (_mixer.Group("Car"), _mixer.Group("Voice"));
        Playing(Tone(9)).Group = cars;
        // -6 decibels is a factor of about 0.5. The 14 more of the next line make -20, a factor of
        // 0.1, which is expected once the voice speaks.
        cars.Decibels = -6;
        cars.StepBackFor(voices, 14);
        Assert.Equal(Loud * 0.5f, Settled(), 0.005);

        // At 1000 hertz the voice swings evenly about zero and drops out of an average, so Settled
        // shows the level of the cars alone.
        var voice = Playing(Tone(9, hertz: 1000));
        (voice.Group, voice.SpatialBlend, voice.MaxDistance) = (voices, 1, 50);
        Assert.Equal(Loud * 0.1f, Settled(), 0.005);

        // At 48 m of 50 the voice is almost out of hearing, so the cars are nearly back at their
        // own level; the tolerance is wider for what remains.
        voice.Position = new(0, 0, 48);
        Assert.Equal(Loud * 0.5f, Settled(), 0.05);

        voice.Stop();
        cars.Decibels = SoundGroup.Silence;
        Assert.Equal(0, Settled(), 0.001);

        // The mean, in which the voice is nothing.
        float Settled()
        {
            // Group levels move over time, so a full second of updates goes by before the reading.
            for (var i = 0; i < 10; i++)
                _mixer.Update(0.1f);
            return Listen(0.2f)[^8820..].Average();
        }
    }

    [Fact]
    public void Music_that_nobody_holds_any_more_fades_out_and_can_begin_anew()
    {
        var music = Playing(Tone(9));
        Hear();
        music.FadeOut(1);
        // Five steps of 0.1 s are half of the one-second fade, so half the level is left. The six
        // steps further down bring it to 1.1 s, safely past the end despite rounding.
        for (var i = 0; i < 5; i++)
            _mixer.Update(0.1f);
        Assert.Equal(Loud / 2, Listen(0.1f)[^1], 0.02);
        for (var i = 0; i < 6; i++)
            _mixer.Update(0.1f);
        Assert.False(music.IsPlaying);
        // Starting again must also undo the fade, or the source would play on in silence.
        music.Play();
        Assert.Equal(Loud, Hear().Left, 0.01);
    }

    [Fact]
    public void A_held_group_is_silent_and_comes_back()
    {
        var cars = _mixer.Group("Car");
        Playing(Tone(3)).Group = cars;
        cars.IsHeld = true;
        Assert.Equal((0, 0), Hear());
        cars.IsHeld = false;
        Assert.Equal(Loud, Hear().Left, 0.01);
    }

    /// <summary>
    /// The first sample tells whether a start is eased in. A loop, or a sound entered in its
    /// middle, must begin near zero to avoid a click; a one-off from its beginning must keep its
    /// attack.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 0, 0.01f)]
    [InlineData(false, 0.5f, 0, 0.01f)]
    [InlineData(false, 0, Loud * 0.99f, Loud)]
    public void Only_a_hit_starts_with_its_full_force(bool loop, float from, float least, float most)
    {
        var source = Playing(Tone(1));
        // Playing has already started the source, so it is stopped and started again with the loop
        // and time under test.
        source.Stop();
        (source.Loop, source.Time) = (loop, from);
        source.Play();
        Assert.InRange(Listen(0.1f)[0], least, most);
    }

    [Fact]
    public void Pitch_glides_between_frames()
    {
        var source = Playing(Tone(9));
        Hear();
        source.Pitch = 2;
        // Just after the change the pitch is still close to 1, so the first 5 ms pass at no more
        // than 1.2 on average. After the 0.1 s of Hear it has arrived at 2.
        Assert.InRange(Passed(0.005f), 1, 1.2f);
        Hear();
        Assert.InRange(Passed(0.005f), 1.99f, 2.01f);

        float Passed(float seconds)
        {
            // Position gained in the clip per second mixed, which is the pitch actually played.
            var start = source.Time;
            Listen(seconds);
            return (source.Time - start) / seconds;
        }
    }

    /// <summary>
    /// The clip lasts one second, so it ends after 1 / pitch: at pitch 2 that is 0.5 s, and 0.6 s
    /// is too late. Pitch 0 makes no progress and a loop has no end, so both still play.
    /// </summary>
    [Theory]
    [InlineData(1, false, 0.9f, true)]
    [InlineData(1, false, 1.1f, false)]
    [InlineData(2, false, 0.6f, false)]
    [InlineData(0, false, 5f, true)]
    [InlineData(2, true, 7.3f, true)]
    public void A_sound_ends_after_its_length_at_its_pitch(float pitch, bool loop, float seconds, bool plays)
    {
        // Mixed and skipped time must end a sound alike, so the same case goes through both.
        foreach (var heard in new[] { true, false })
        {
            var source = Playing(Tone(1));
            (source.Pitch, source.Loop) = (pitch, loop);
            if (heard)
                Hear(seconds);
            else
            {
                _mixer.Update(0);
                _mixer.Skip(seconds);
            }
            Assert.Equal(plays, source.IsPlaying);
        }
    }

    [Fact]
    public void A_paused_sound_goes_on_where_it_was()
    {
        var source = Playing(Tone(3));
        source.Time = 1;
        Hear(0.5f);
        source.Pause();
        // Gives the pause time to fade out before silence is measured.
        Hear(0.2f);
        Assert.Equal(0, Hear(1).Left, 0.001);
        // One second at the start plus half a second heard; the tolerance leaves room for what
        // plays on during the fade.
        Assert.Equal(1.5f, source.Time, 0.3);
        source.Resume();
        Assert.Equal(Loud, Hear().Left, 0.01);
    }

    [Fact]
    public void A_loop_has_no_seam()
    {
        var source = Playing(Tone(1, hertz: 100));
        (source.Loop, source.Pitch) = (true, 1.37f);
        var heard = Listen(3);
        // The steepest step a cosine can take between samples is amplitude * 2π * frequency /
        // rate, and 100 hertz at pitch 1.37 sounds at 137. A larger step is a jump at the seam.
        var steepest = Loud * MathF.Tau * 137 / Mixer.Rate;
        // Starts 4410 frames in, past the eased beginning, and goes in twos to stay on the left
        // ear.
        for (var i = 2 * 4410; i < heard.Length - 2; i += 2)
            Assert.True(Math.Abs(heard[i + 2] - heard[i]) < steepest * 1.1f, $"a jump at {i / 2f / Mixer.Rate} s");
    }

    [Theory]
    [InlineData(300, 0, 100, 4000)]
    [InlineData(0, 3000, 6000, 200)]
    public void Filters_keep_their_side(float lowPass, float highPass, int kept, int removed)
    {
        float Level(int hertz)
        {
            var source = Playing(Tone(1, hertz));
            (source.LowPass, source.HighPass) = (lowPass, highPass);
            // The first part is dropped while the filter settles; the peak of the last 4410 frames
            // counts.
            var peak = Listen(0.3f)[^8820..].Max();
            source.Stop();
            // Lets the stopped tone die away, or it would leak into the next measurement.
            Hear();
            return peak;
        }
        Assert.True(Level(kept) > 5 * Level(removed));
    }

    /// <summary>
    /// With sound at about 343 m/s, coming nearer at 34 gives 343 / 309 = 1.11 and going away gives
    /// 343 / 377 = 0.91. At 3000 the source leaps 50 m a frame, which has to count as being moved,
    /// not as speed.
    /// </summary>
    [Theory]
    [InlineData(-34, 1.11f)]
    [InlineData(34, 0.91f)]
    [InlineData(3000, 1)]
    public void What_passes_by_changes_its_pitch(float metresASecond, float pitch)
    {
        var source = Playing(Tone(9));
        (source.SpatialBlend, source.PassesBy, source.MaxDistance) = (1, true, 500);
        for (var frame = 0; frame < 30; frame++)
        {
            source.Position = new(100 + metresASecond * frame / 60, 0, 0);
            _mixer.Update(1 / 60f);
            _mixer.Skip(1 / 60f);
        }
        var start = source.Time;
        _mixer.Skip(0.1f);
        Assert.Equal(pitch, (source.Time - start) / 0.1f, 0.01);
    }

    [Fact]
    public void Many_sounds_at_once_are_capped_and_never_clip()
    {
        // Two hundred tones at half scale could add up to 100, far outside the range of -1 to 1.
        for (var i = 0; i < 200; i++)
            _mixer.PlayOnce(Tone(1, 50 + i));
        Assert.All(Listen(0.5f), sample => Assert.InRange(sample, -1, 1));
        Assert.InRange(_mixer.Playing, 10, 40);
        // With the half second before, 1.5 s have passed, so the one-second tones are over; the
        // update then lets the count follow.
        Listen(1);
        _mixer.Update(0);
        Assert.Equal(0, _mixer.Playing);
    }

    [Fact]
    public void A_missing_clip_is_told_once_and_plays_nothing()
    {
        var lines = new List<string>();
        void Listen(LogLevel level, string line) => lines.Add(line);
        // The log event is static and outlives the test, so the handler is taken off again even
        // when an assertion fails.
        Log.Written += Listen;
        try
        {
            var clip = new Clip("no/such/sound.ogg");
            _mixer.PlayOnce(clip);
            _mixer.PlayOnce(clip);
            Assert.Equal((0, 0), Hear());
        }
        finally
        {
            Log.Written -= Listen;
        }
        Assert.Single(lines, line => line.Contains("no/such/sound.ogg"));
    }

    [Fact]
    public void Steady_play_makes_no_garbage()
    {
        var source = Playing(Tone(1));
        source.Loop = true;
        var click = Tone(0.01f);
        var output = new float[2048];
        void Frame()
        {
            _mixer.PlayOnce(click);
            _mixer.Update(1 / 60f);
            _mixer.Mix(output);
        }
        // Lets buffers grow and code be compiled before counting, so that the measured frames show
        // steady play.
        for (var i = 0; i < 100; i++)
            Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            Frame();
        // A single object a frame would be 24,000; the runtime itself may need a little now and then.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 12_000);
    }

    private SoundSource Playing(Clip clip)
    {
        var source = new SoundSource(_mixer) { Clip = clip };
        source.Play();
        return source;
    }

    /// <summary>A cosine; 0 hertz is a constant, whose level can be read at any moment.</summary>
    private static Clip Tone(float seconds, int hertz = 0)
    {
        var samples = new short[(int)(seconds * Mixer.Rate)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)(Loud * 32767 * MathF.Cos(MathF.Tau * hertz * i / Mixer.Rate));
        return new Clip("tone", samples, 1, Mixer.Rate);
    }

    private float[] Listen(float seconds)
    {
        // Zero seconds: brings the mixer up to date with the sources without moving fades on.
        _mixer.Update(0);
        // Two floats a frame, left then right.
        var output = new float[(int)(seconds * Mixer.Rate) * 2];
        _mixer.Mix(output);
        return output;
    }

    /// <summary>The level at each ear, once changes have settled.</summary>
    private (float Left, float Right) Hear(float seconds = 0.1f)
    {
        var output = Listen(seconds);
        return (MathF.Round(output[^2], 4), MathF.Round(output[^1], 4));
    }
}
