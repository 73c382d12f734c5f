using Engine.Audio;
using Game.Content;

namespace Game.TankWars;

/// <summary>Music while they fight; it comes in slowly and goes with a defeat.</summary>
public sealed class TankWarsMusicPlayer : Component
{
    private const float Loudness = 0.5f;

    private readonly SoundSource _music = new() { Clip = Sounds.TankWars, Loop = true, SpatialBlend = 0, Volume = 0, Group = SoundsManager.Music };
    private Tween? _fade;

    protected override void OnActivated()
    {
        TankWarsGameManager.OnGameStart += Play;
        TankWarsGameManager.OnGameEnd += StopIfLost;
    }

    protected override void OnDeactivated() => _music.Stop();

    private void Play()
    {
        if (!_music.IsPlaying) _music.Play();
        FadeTo(Loudness, 3);
    }

    private void StopIfLost(bool playerWon)
    {
        if (!playerWon) FadeTo(0, 1.5f);
    }

    private void FadeTo(float volume, float seconds)
    {
        _fade?.Kill();
        _fade = Tween.To(_music.Volume, volume, seconds, now => _music.Volume = now).For(this);
    }
}
