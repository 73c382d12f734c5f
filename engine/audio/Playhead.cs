namespace Engine.Audio;

/// <summary>The place in a recording that is being heard, with its gliding gains and filters.</summary>
internal sealed class Playhead
{
    private const float Inaudible = 0.0001f;
    /// <summary>Share of the way to a new gain covered in one sample: about 5 ms to arrive.</summary>
    private const float Glide = 0.006f;

    private float _left, _right, _leftTarget, _rightTarget;
    private float _low = 1, _high;
    private bool _filtered, _fresh = true;
    private float _lowLeft, _lowRight, _lowLeft2, _lowRight2, _highLeft, _highRight;

    /// <summary>In frames of the recording.</summary>
    public double Position { get; set; }

    public bool IsSilent => _left < Inaudible && _right < Inaudible;

    public void Restart()
    {
        _fresh = true;
        _left = _right = 0;
        _lowLeft = _lowRight = _lowLeft2 = _lowRight2 = _highLeft = _highRight = 0;
    }

    public void Aim(float toLeft, float toRight, float lowPass, float highPass)
    {
        (_leftTarget, _rightTarget) = (toLeft, toRight);
        if (_fresh)
            (_left, _right, _fresh) = (toLeft, toRight, false);
        _filtered = lowPass > 0 || highPass > 0;
        _low = lowPass > 0 ? Share(lowPass) : 1;
        _high = highPass > 0 ? Share(highPass) : 0;
        if (highPass <= 0)
            _highLeft = _highRight = 0;
    }

    /// <summary>False when the recording has ended.</summary>
    public bool Advance(Samples samples, float pitch, bool loop, Span<float> output, int frames)
    {
        var step = pitch * samples.Rate / (double)Mixer.Rate;
        var silent = IsSilent && _leftTarget < Inaudible && _rightTarget < Inaudible;
        if (output.IsEmpty || silent)
        {
            (_left, _right) = (_leftTarget, _rightTarget);
            Position += step * frames;
            if (Position < samples.Frames)
                return true;
            Position = loop ? Position % samples.Frames : samples.Frames;
            return loop;
        }

        var data = samples.Data;
        var stereo = samples.Channels == 2;
        var position = Position;
        for (var i = 0; i < frames * 2; i += 2)
        {
            if (position >= samples.Frames)
            {
                if (!loop)
                {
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
            }
            else
                l = r = Between(data, frame, 1, between);
            if (_filtered)
                Filter(ref l, ref r);
            _left += (_leftTarget - _left) * Glide;
            _right += (_rightTarget - _right) * Glide;
            output[i] += l * _left;
            output[i + 1] += r * _right;
            position += step;
        }
        Position = position;
        return true;
    }

    /// <summary>A smooth curve through four neighbouring samples.</summary>
    private static float Between(short[] data, int before, int stride, float t)
    {
        const float scale = 1 / 32768f;
        float a = data[before], b = data[before + stride], c = data[before + 2 * stride], d = data[before + 3 * stride];
        return scale * (b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a))));
    }

    private void Filter(ref float l, ref float r)
    {
        _lowLeft += (l - _lowLeft) * _low;
        _lowRight += (r - _lowRight) * _low;
        _lowLeft2 += (_lowLeft - _lowLeft2) * _low;
        _lowRight2 += (_lowRight - _lowRight2) * _low;
        _highLeft += (_lowLeft2 - _highLeft) * _high;
        _highRight += (_lowRight2 - _highRight) * _high;
        l = _lowLeft2 - _highLeft;
        r = _lowRight2 - _highRight;
    }

    private static float Share(float hertz) => 1 - MathF.Exp(-MathF.Tau * Math.Min(hertz, Mixer.Rate / 2) / Mixer.Rate);
}
