using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Platform;
using Raylib_cs;

namespace Engine.Audio;

/// <summary>
/// Plays the main mixer through the machine's sound card. While there is none the game goes on in silence, and looks now and
/// then whether one has been plugged in.
/// </summary>
public sealed unsafe class SoundDevice : ISoundOutput
{
    private const int BufferFrames = 1024;
    private const int Patience = 2_000, BetweenLooks = 10_000;

    /// <summary>When the card wanted to have something to play, in milliseconds.</summary>
    private static long _askedAt;
    private static AudioStream _stream;

    private long _nextLook = Environment.TickCount64 + BetweenLooks;
    private Task _opening = Task.CompletedTask;

    public SoundDevice()
    {
        Raylib.SetAudioStreamBufferSizeDefault(BufferFrames);
        AlsaMessages.Silence();
        Open();
        if (!Raylib.IsAudioDeviceReady())
            Log.Warn("No sound device: playing in silence.");
    }

    public void Update(float seconds)
    {
        Mixer.Main.Update(seconds);
        var now = Environment.TickCount64;
        if (now - Volatile.Read(ref _askedAt) < Patience)
            return;
        Mixer.Main.Skip(seconds);
        if (now < _nextLook || !_opening.IsCompleted)
            return;
        _nextLook = now + BetweenLooks;
        _opening = Background.Run(Open);
    }

    /// <summary>A card whose driver is gone may never be done with closing. Nobody waits for that.</summary>
    public void Dispose()
    {
        if (_opening.Wait(Patience))
            Background.Run(Close).Wait(Patience);
    }

    private static void Open()
    {
        Close();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return;
        Volatile.Write(ref _askedAt, Environment.TickCount64);
        _stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    private static void Close()
    {
        if (!Raylib.IsAudioDeviceReady())
            return;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        Volatile.Write(ref _askedAt, Environment.TickCount64);
        Mixer.Main.Mix(new Span<float>(buffer, (int)frames * 2));
    }
}
