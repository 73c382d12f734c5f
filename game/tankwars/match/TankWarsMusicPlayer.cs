/*
 * Starts the looping track on OnGameStart, lifts its volume from silence to Loudness over FadesIn
 * seconds, and fades it out after a defeat or when the component is deactivated.
 */
using Engine.Audio;
using Game.Content;

namespace Game.TankWars;

/// <summary>Music while they fight; it comes in slowly and goes with a defeat.</summary>
public sealed class TankWarsMusicPlayer : Component
{
    private const float Loudness = 0.5f, FadesIn = 3, FadesOut = 1;

    private readonly SoundSource _music = new() { Clip = Sounds.TankWars, Loop = true, SpatialBlend = 0, Volume = 0, Group = SoundsManager.Music };

    protected override void OnActivated()
    {
        TankWarsGameManager.OnGameStart += Play;
        TankWarsGameManager.OnGameEnd += StopIfLost;
    }

    protected override void OnDeactivated() => _music.FadeOut(FadesOut);

    private void Play()
    {
        _music.Play();
        Tween.To(0, Loudness, FadesIn, now => _music.Volume = now).For(this);
    }

    private void StopIfLost(bool playerWon)
    {
        // After a victory the track plays on until OnDeactivated fades it.
        if (!playerWon) _music.FadeOut(FadesOut);
    }
}
