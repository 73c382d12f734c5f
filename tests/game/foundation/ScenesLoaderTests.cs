/*
 * Checks that a scene is loaded once, though it is asked for twice in a row and again when it is
 * there.
 */
using Game.Foundation;
using Game.Minigames;

namespace Tests.Game.Foundation;

public class ScenesLoaderTests : GameTest
{
    [Fact]
    public void A_scene_that_is_asked_for_twice_comes_once()
    {
        var loader = new SceneObject("loader").Add(new ScenesLoaderManager());
        var boxing = ScenesDataAssets.Instance.PlaceOf(MinigameScenes.Boxing);
        loader.LoadGamePlayScene(boxing);
        loader.LoadGamePlayScene(boxing);
        // Loading needs real time besides frames, hence the sleep, and the limit of 3000 ends a
        // load that hangs.
        for (var i = 0; i < 3000 && Scenes.IsBusy; i++)
        {
            Frames(1);
            Thread.Sleep(5);
        }
        loader.LoadGamePlayScene(boxing);
        Frames(5);
        Assert.Single(Scenes.Loaded, scene => scene.Name == "Boxing");
    }
}
