using Game.Boxing;
using Game.Hud;
using Game.Racing;
using Game.Shooter;
using Game.TankWars;
using Game.World;

namespace Game.Minigames;

/// <summary>The scenes of the four minigames, with what all of them share: display, rewards, music, and the way out.</summary>
public static class MinigameScenes
{
    /// <summary>All arenas lie level.</summary>
    private const float GroundHeight = 3;

    public static SceneRecipe Boxing { get; } = new ArenaScene("Boxing", Arenas.BoxingSquare, static _ =>
    {
        AddDisplay();
        BoxingGym.Furnish(new(0, GroundHeight, 0));
    }).Recipe;

    public static SceneRecipe TankWars { get; } = new ArenaScene("TankWars", Arenas.TankGround, static plan =>
    {
        AddDisplay();
        TankWarsGameManager.Furnish(plan, Scenes.Active);
    }).Recipe;

    public static SceneRecipe Drift { get; } = new ArenaScene("Drift", Arenas.DriftCircuit, static plan =>
    {
        AddDisplay();
        DriftMinigameManager.Furnish(plan, Scenes.Active);
    }).Recipe;

    public static SceneRecipe Paintball { get; } = new ArenaScene("Paintball", Arenas.PaintballYard, static plan =>
    {
        AddDisplay();
        TPSMinigameManager.Furnish(plan);
    }).Recipe;

    /// <summary>Counters, rewards that fly to them, what counts his deeds, and a rest.</summary>
    private static void AddDisplay()
    {
        new SceneObject("Display").Add<GameHud>();
        CityScreens.AddRewards();
        CityServices.CountDeeds();
        new SceneObject("Best pay").Add<BestPay>();
        new SceneObject("Pause").Add<MinigamePause>();
    }
}
