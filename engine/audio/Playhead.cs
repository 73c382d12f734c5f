namespace Engine.Audio;

/// <summary>The place in a recording that is being heard, with its gliding gains and filters.</summary>
internal sealed class Playhead
{
    private const float Inaudible = 0.0001f;
    /// <summary>Share of the way to a new gain covered in one sample: about 5 ms to arrive.</summary>
    private const float Glide = 0.006f;

    private float left, right, leftTarget, rightTarget;
    private float low = 1, high;
    private bool filtered, fresh = true;
    private float lowLeft, lowRight, lowLeft2, lowRight2, highLeft, highRight;

    /// <summary>In frames of the recording.</summary>
    public double Position { get; set; }

    public bool IsSilent => left < Inaudible && right < Inaudible;

    public void Restart()
    {
        fresh = true;
        left = right = 0;
        lowLeft = lowRight = lowLeft2 = lowRight2 = highLeft = highRight = 0;
    }

    public void Aim(float toLeft, float toRight, float lowPass, float highPass)
    {
        (leftTarget, rightTarget) = (toLeft, toRight);
        if (fresh)
            (left, right, fresh) = (toLeft, toRight, false);
        filtered = lowPass > 0 || highPass > 0;
        low = lowPass > 0 ? Share(lowPass) : 1;
        high = highPass > 0 ? Share(highPass) : 0;
        if (highPass <= 0)
            highLeft = highRight = 0;
    }

    /// <summary>False when the recording has ended.</summary>
    public bool Advance(Samples samples, float pitch, bool loop, Span<float> output, int frames)
    {
        var step = pitch * samples.Rate / (double)Mixer.Rate;
        var silent = IsSilent && leftTarget < Inaudible && rightTarget < Inaudible;
        if (output.IsEmpty || silent)
        {
            (left, right) = (leftTarget, rightTarget);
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
            if (filtered)
                Filter(ref l, ref r);
            left += (leftTarget - left) * Glide;
            right += (rightTarget - right) * Glide;
            output[i] += l * left;
            output[i + 1] += r * right;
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
        lowLeft += (l - lowLeft) * low;
        lowRight += (r - lowRight) * low;
        lowLeft2 += (lowLeft - lowLeft2) * low;
        lowRight2 += (lowRight - lowRight2) * low;
        highLeft += (lowLeft2 - highLeft) * high;
        highRight += (lowRight2 - highRight) * high;
        l = lowLeft2 - highLeft;
        r = lowRight2 - highRight;
    }

    private static float Share(float hertz) => 1 - MathF.Exp(-MathF.Tau * Math.Min(hertz, Mixer.Rate / 2) / Mixer.Rate);
}
