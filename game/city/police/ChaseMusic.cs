/*
 * Fades the chase music in while the cop system is in a chase and out again afterwards, turning
 * the car radio down by the same share; the sound only plays while its volume is above zero.
 */
using Engine.Audio;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>Takes over from the radio while the police are behind him.</summary>
public sealed class ChaseMusic : Component
{
    private const float Loudness = 0.7f, FadeTime = 1.2f;

    private readonly SoundSource _music = new() { Clip = Sounds.Chase, Loop = true, Volume = 0, Group = SoundsManager.Music };

    protected override void OnFrame()
    {
        var wanted = CopSystemStateController.Instance.CurrentState == CopSystemState.InChase ? Loudness : 0;
        if (_music.Volume == wanted) return;
        var step = Loudness / FadeTime * Clock.FrameTime;
        _music.Volume += Math.Clamp(wanted - _music.Volume, -step, step);
        // The two volumes mirror each other: with the music at 0.35, half its loudness, the radio
        // is at 0.5.
        CarRadioController.Instance?.SetVolume(1 - _music.Volume / Loudness);
        if (_music.Volume > 0 != _music.IsPlaying)
        {
            if (_music.IsPlaying) _music.Stop();
            else _music.Play();
        }
    }

    protected override void OnDeactivated() => _music.FadeOut(1);
}
