/*
 * Copies interleaved samples behind one lead frame, then fills the lead and two tail frames from
 * the opposite ends, so that Playhead can read four neighbouring frames without wrapping its
 * index.
 */
namespace Engine.Audio;

/// <summary>Decoded sound. The ends are repeated around the data, so that a loop interpolates across its seam.</summary>
internal sealed class Samples
{
    public const int Lead = 1;
    private const int Tail = 2;

    public Samples(ReadOnlySpan<short> source, int channels, int rate)
    {
        Channels = channels;
        Rate = rate;
        Frames = source.Length / channels;
        Data = GC.AllocateUninitializedArray<short>((Frames + Lead + Tail) * channels);
        source[..(Frames * channels)].CopyTo(Data.AsSpan(Lead * channels));
        // Visits only frames -1, Frames and Frames + 1: with 100 frames they copy 99, 0 and 1. The
        // array starts uninitialised, so empty sound needs its zeros written too.
        for (var frame = -Lead; frame < Frames + Tail; frame = frame == -1 ? Frames : frame + 1)
        {
            var from = Frames == 0 ? 0 : (frame + Frames) % Frames;
            for (var channel = 0; channel < channels; channel++)
                Data[(frame + Lead) * channels + channel] = Frames == 0 ? (short)0 : source[from * channels + channel];
        }
    }

    public short[] Data { get; }
    public int Channels { get; }
    public int Rate { get; }
    public int Frames { get; }
}
