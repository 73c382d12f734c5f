/*
 * Checks that exhaustion slows the hero and a jump then stops him, and that speed and jumping are
 * restored when he regains energy or is destroyed; the modifiers are static and outlive him.
 */
using Engine.Physics;
using Game;
using Game.Avatar;
using Game.Progression;

namespace Tests.Game.Avatar;

public class DizzinessTests : GameTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_exhausted_hero_staggers_and_is_himself_again_whatever_happens(bool heroGoes)
    {
        new SceneObject("floor").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(50, 1, 50) });
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        Frames(30);
        EnergyBarSystem.Change(-EnergyBarSystem.MaximumEnergy);
        Frames(10);
        Assert.Equal(0.5f, GameModifiers.playerSpeedModifier);
        // No frame runs between the jump and the check, so the stagger must take hold within the
        // call.
        hero.Jump(Vector3.Zero);
        Assert.Equal((0, false), (GameModifiers.playerSpeedModifier, GameModifiers.isAllowedToJump));
        if (heroGoes) hero.Object.Destroy();
        if (!heroGoes) EnergyBarSystem.Change(1);
        Frames(heroGoes ? 2 : 60 * 2);
        Assert.Equal((1, true), (GameModifiers.playerSpeedModifier, GameModifiers.isAllowedToJump));
    }
}
