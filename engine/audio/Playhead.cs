namespace Engine.Audio;

/// <summary>The place in a recording that is being heard, with its gliding gains and filters.</summary>
internal sealed class Playhead
{
    private const float Inaudible = 0.0001f;
    /// <summary>Share of the way to a new gain covered in one sample: about 5 ms to arrive.</summary>
    private const float Glide = 0.006f;

    /// <summary>The same for pitch, in about 50 ms: an engine that is told its speed once a frame must not climb in steps.</summary>
    private const float PitchGlide = 0.0015f;

    private float _left, _right, _leftTarget, _rightTarget;
    private double _step;
    private bool _filtered, _fresh = true;
    private BandFilter _leftFilter, _rightFilter;

    /// <summary>In frames of the recording.</summary>
    public double Position { get; set; }

    public bool IsSilent => _left < Inaudible && _right < Inaudible;

    /// <param name="softly">For what would begin with a click: a loop, or the middle of a recording.</param>
    public void Start(double position, bool softly)
    {
        Position = position;
        _fresh = !softly;
        _left = _right = 0;
        _step = 0;
        _leftFilter = _rightFilter = default;
    }

    public void Aim(float toLeft, float toRight, float lowPass, float highPass)
    {
        (_leftTarget, _rightTarget) = (toLeft, toRight);
        if (_fresh)
            (_left, _right, _fresh) = (toLeft, toRight, false);
        _filtered = lowPass > 0 || highPass > 0;
        if (_filtered)
        {
            _leftFilter.Set(lowPass, highPass);
            _rightFilter.Set(lowPass, highPass);
        }
    }

    /// <summary>False when the recording has ended.</summary>
    public bool Advance(Samples samples, float pitch, bool loop, Span<float> output, int frames)
    {
        var toStep = pitch * samples.Rate / (double)Mixer.Rate;
        var silent = IsSilent && _leftTarget < Inaudible && _rightTarget < Inaudible;
        if (output.IsEmpty || silent)
        {
            (_left, _right) = (_leftTarget, _rightTarget);
            Skip(toStep, frames);
            if (Position < samples.Frames)
                return true;
            Position = loop ? Position % samples.Frames : samples.Frames;
            return loop;
        }

        var data = samples.Data;
        var stereo = samples.Channels == 2;
        var position = Position;
        var step = _step > 0 ? _step : toStep;
        var (toLeft, toRight, filtered) = (_leftTarget, _rightTarget, _filtered);
        var (left, right) = (_left, _right);
        var (leftFilter, rightFilter) = (_leftFilter, _rightFilter);
        for (var i = 0; i < frames * 2; i += 2)
        {
            if (position >= samples.Frames)
            {
                if (!loop)
                {
                    (_left, _right) = (left, right);
                    Position = samples.Frames;
                    return false;
                }
                position %= samples.Frames;
            }
            var frame = (int)position;
            var between = (float)(position - frame);
            float l, r;
            if (stereo)
            {
                l = Between(data, frame * 2, 2, between);
                r = Between(data, frame * 2 + 1, 2, between);
                if (filtered)
                    (l, r) = (leftFilter.Pass(l), rightFilter.Pass(r));
            }
            else
            {
                l = Between(data, frame, 1, between);
                if (filtered)
                    l = leftFilter.Pass(l);
                r = l;
            }
            left += (toLeft - left) * Glide;
            right += (toRight - right) * Glide;
            output[i] += l * left;
            output[i + 1] += r * right;
            step += (toStep - step) * PitchGlide;
            position += step;
        }
        (_left, _right) = (left, right);
        (_leftFilter, _rightFilter) = (leftFilter, rightFilter);
        (Position, _step) = (position, step);
        return true;
    }

    /// <summary>Covers the same way as if it were heard: the layers of an engine must stay in step with each other.</summary>
    private void Skip(double toStep, int frames)
    {
        var apart = (_step > 0 ? _step : toStep) - toStep;
        var left = apart * Math.Pow(1 - PitchGlide, frames);
        Position += toStep * frames + (apart - left) * (1 - PitchGlide) / PitchGlide;
        _step = toStep + left;
    }

    /// <summary>A smooth curve through four neighbouring samples.</summary>
    private static float Between(short[] data, int before, int stride, float t)
    {
        const float scale = 1 / 32768f;
        float a = data[before], b = data[before + stride], c = data[before + 2 * stride], d = data[before + 3 * stride];
        return scale * (b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a))));
    }
}
