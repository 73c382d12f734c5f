using Engine.Animation;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Progression;

namespace Game.Testing;

/// <summary>What a tester gives to the player, or takes from him, by the buttons of the debug pages.</summary>
public static class HackResources
{
    private const int Fortune = 50_000_000;

    private static int _skin;

    /// <summary>Everything below the pages' text, in its order.</summary>
    public static (string Name, Action Press)[] Buttons { get; } =
    [
        ("coins +1,000", static () => EconomySystem.AddCoins(1_000)),
        ("coins +1,000,000", static () => EconomySystem.AddCoins(1_000_000)),
        ("coins to 0", static () => EconomySystem.SubtractCoins(EconomySystem.Coins)),
        ("coins, xp +50 M", static () => AddResources(EconomySystem.AddCoinsNoModifiers)),
        ("the same, boosted", static () => AddResources(EconomySystem.AddCoins)),
        ("xp +500", static () => ExpManager.AddXP(500)),
        ("gems +10", static () => EconomySystem.AddGems(10)),
        ("gems -5", static () => EconomySystem.SubtractGems(5)),
        ("next skin", NextSkin),
        ("energy +900", static () => Cheats.Give("energy", 900)),
        ("fuel +100", static () => Cheats.Give("fuel", 100)),
        ("hours +24", static () => Cheats.Give("hours", 24)),
        ("draw near", static () => Zoom(0.6f, FOVTransitionController.Instance.TransitionIn)),
        ("push away", static () => Zoom(1.5f, FOVTransitionController.Instance.TransitionOut)),
    ];

    private static void Zoom(float share, Action<VirtualCamera, float, float, Action?, Ease?> transition)
    {
        if (Cameras.OnAir is { } camera) transition(camera, 1, camera.View.FieldOfView * share, null, null);
    }

    private static void AddResources(Action<uint> addCoins)
    {
        addCoins(Fortune);
        ExpManager.AddXP(Fortune);
    }

    /// <summary>The hero in the clothes of one townsperson after another, and then in his own again.</summary>
    private static void NextSkin()
    {
        Outfit[] skins = [Wardrobe.Worn, .. People.Townspeople];
        PlayerController.Instance?.Get<PlayerSkinController>()?.Dress(skins[++_skin % skins.Length]);
    }
}
