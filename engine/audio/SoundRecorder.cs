namespace Engine.Audio;

/// <summary>
/// Writes what the main mixer plays into a .wav file, exactly as long as the frames were said to last.
/// Works without a sound card, and as fast as the game runs.
/// </summary>
public sealed class SoundRecorder(string path) : ISoundOutput
{
    private const int HeaderBytes = 44, Channels = 2, SampleBytes = 2;

    private readonly BinaryWriter _file = NewFile(path);
    private double _heard;
    private long _written;
    private float[] _stretch = [];

    public void Update(float seconds)
    {
        Mixer.Main.Update(seconds);
        _heard += seconds * (double)Mixer.Rate;
        var frames = (int)(_heard - _written);
        if (_stretch.Length < frames * Channels) _stretch = new float[frames * Channels];
        var stretch = _stretch.AsSpan(0, frames * Channels);
        Mixer.Main.Mix(stretch);
        foreach (var sample in stretch) _file.Write((short)MathF.Round(sample * short.MaxValue));
        _written += frames;
    }

    public void Dispose()
    {
        var bytes = (int)(_written * Channels * SampleBytes);
        _file.Seek(0, SeekOrigin.Begin);
        _file.Write("RIFF"u8);
        _file.Write(HeaderBytes - 8 + bytes);
        _file.Write("WAVEfmt "u8);
        _file.Write(16);
        _file.Write((short)1); // plain samples
        _file.Write((short)Channels);
        _file.Write(Mixer.Rate);
        _file.Write(Mixer.Rate * Channels * SampleBytes);
        _file.Write((short)(Channels * SampleBytes));
        _file.Write((short)(8 * SampleBytes));
        _file.Write("data"u8);
        _file.Write(bytes);
        _file.Dispose();
    }

    private static BinaryWriter NewFile(string path)
    {
        var file = File.Create(path);
        file.Write(new byte[HeaderBytes]);
        return new BinaryWriter(file);
    }
}
