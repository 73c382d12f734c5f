/*
 * Describes the scenes and finds them by build index or by recipe. The gameplay scenes are
 * filtered out of the full list when that is set, and keep its order.
 */
namespace Game.Foundation;

public enum SceneType { Boot = 0, Core = 1, UI = 2, GamePlay = 3, Other = 4, Unknown = 5 }

/// <summary>One scene of the game.</summary>
public sealed record SceneData(SceneRecipe Recipe, SceneType sceneType, GameState state)
{
    public string SceneName => Recipe.Name;
    public int buildIndex => Recipe.BuildIndex;
}

/// <summary>All scenes. Gameplay scenes are asked for by their place in <see cref="gamePlayScenes"/>.</summary>
public sealed class ScenesDataAssets : SingletonAsset<ScenesDataAssets>
{
    /// <summary>
    /// These are places among the gameplay scenes, not build indices: the list must name the
    /// benchmark first and the city second of that type.
    /// </summary>
    public const int Benchmark = 0, City = 1;

    public SceneData[] scene
    {
        get;
        init
        {
            field = value;
            gamePlayScenes = Array.FindAll(value, static data => data.sceneType == SceneType.GamePlay);
        }
    } = [];

    public SceneData[] gamePlayScenes { get; private init; } = [];

    /// <summary>
    /// A missing recipe gives -1, which fails the pattern and throws here.
    /// </summary>
    public int PlaceOf(SceneRecipe recipe) => Array.FindIndex(gamePlayScenes, data => data.Recipe == recipe) is >= 0 and var place
        ? place : throw new ArgumentException($"SceneList has no line for the scene {recipe.Name}.");

    public SceneData? Find(int buildIndex) => Array.Find(scene, data => data.buildIndex == buildIndex);
}
