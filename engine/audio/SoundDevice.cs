using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Audio;

/// <summary>Plays the main mixer through the machine's sound card; without one the game goes on in silence.</summary>
public sealed unsafe class SoundDevice : ISoundOutput
{
    private const int BufferFrames = 1024;

    private readonly AudioStream _stream;
    private readonly bool _works;

    public SoundDevice()
    {
        Raylib.SetAudioStreamBufferSizeDefault(BufferFrames);
        AlsaMessages.Silence();
        Raylib.InitAudioDevice();
        _works = Raylib.IsAudioDeviceReady();
        if (!_works)
        {
            Log.Warn("No sound device: playing in silence.");
            return;
        }
        _stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    public void Update(float seconds)
    {
        Mixer.Main.Update(seconds);
        if (!_works)
            Mixer.Main.Skip(seconds);
    }

    public void Dispose()
    {
        if (!_works)
            return;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => Mixer.Main.Mix(new Span<float>(buffer, (int)frames * 2));
}
