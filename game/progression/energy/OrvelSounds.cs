/*
 * Gives the hero tired voice lines while his energy is at zero: the energy events keep _isTired
 * current, and Say drops the line when it is not set, so the jump, the empty event and the endless
 * Complain routine can all call it unconditionally.
 */
using Engine.Audio;
using Game.Avatar;
using Game.Content;

namespace Game.Progression;

/// <summary>The hero complains when his energy is gone.</summary>
public sealed class OrvelSounds : Component
{
    private const float Volume = 0.8f;
    private static readonly MinMaxFloat PlayTime = new(7, 18);

    private static readonly IReadOnlyList<Clip>[] Complaints = [Sounds.HeroTired.All, Sounds.HeroYawn.All, Sounds.HeroGroan.All, Sounds.HeroPant.All, Sounds.HeroHungry.All];

    private bool _isTired;

    protected override void OnFirstFrame()
    {
        // The current value is read once, as the events tell only of later changes.
        HandleSounds(EnergyBarSystem.CurrentEnergy);
        Run(Complain());
    }

    protected override void OnActivated()
    {
        EnergyBarSystem.OnEnergyEmpty += PlayEnergyEmptySound;
        EnergyBarSystem.OnCurrentEnergyLoad += HandleSounds;
        EnergyBarSystem.OnEnergyChanged += HandleSounds;
        PlayerController.OnPlayerJump += PlayGroundHitSound;
    }

    private IEnumerable<Wait> Complain()
    {
        while (true)
        {
            // The pause of 7 to 18 seconds also runs while he is rested; the line is then simply
            // dropped.
            yield return Wait.Seconds(PlayTime.Random);
            Say(Complaints[Chance.Looks.Next(Complaints.Length)]);
        }
    }

    private void HandleSounds(float currentEnergy) => _isTired = currentEnergy <= 0;
    private void PlayEnergyEmptySound(float speedModifier) => Say(Sounds.HeroTired.All);
    private void PlayGroundHitSound() => Say(Sounds.HeroEffort.All);

    private void Say(IReadOnlyList<Clip> lines)
    {
        if (_isTired) Mixer.Main.PlayOnce(lines[Chance.Looks.Next(lines.Count)], Volume, group: SoundsManager.Voice);
    }
}
