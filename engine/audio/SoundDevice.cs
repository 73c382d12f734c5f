using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Audio;

/// <summary>Plays the main mixer through the machine's sound card; without one the game goes on in silence.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    private const int BufferFrames = 1024;

    private readonly AudioStream stream;
    private readonly bool works;

    public SoundDevice(Action<string> log)
    {
        Raylib.SetAudioStreamBufferSizeDefault(BufferFrames);
        Raylib.InitAudioDevice();
        works = Raylib.IsAudioDeviceReady();
        if (!works)
        {
            log("No sound device: playing in silence.");
            return;
        }
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    /// <summary>Once a frame, in real seconds.</summary>
    public void Update(float seconds)
    {
        Mixer.Main.Update(seconds);
        if (!works)
            Mixer.Main.Skip(seconds);
    }

    public void Dispose()
    {
        if (!works)
            return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => Mixer.Main.Mix(new Span<float>(buffer, (int)frames * 2));
}
