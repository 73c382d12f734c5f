/*
 * Checks that the picture comes back to the player's own camera however a cutscene, a flight or a
 * closer look ends. Each test makes a home camera of priority 0 and further cameras, starts a
 * scene or transition, runs frames and asks Cameras.OnAir who is showing. The current scene, the
 * hidden display and the pause are shared by the whole game, so the tests also check or release
 * these.
 */
using Engine.Rendering;
using Game.Avatar;
using Game.Hud;

namespace Tests.Game.Avatar;

public class CutsceneTests : GameTest
{
    private sealed class Director : Component;

    /// <summary>
    /// Only cameras of priority 0 start active. A guest of priority 100 stays off until something
    /// flies to it.
    /// </summary>
    private static VirtualCamera Camera(int priority) => new SceneObject("camera") { Active = priority == 0 }.Add(new VirtualCamera { Priority = priority });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_forgotten_scene_gives_the_player_everything_back(bool directorGoes)
    {
        var (home, guest) = (Camera(0), Camera(100));
        Frames(2);
        var director = new SceneObject("director").Add(new Director());
        var scene = Cutscene.Begin(director, atMost: 3)!;
        scene.FlyTo(guest, 1);
        // One scene at a time: a second Begin gives null while the first still runs.
        Assert.Null(Cutscene.Begin(director));
        Frames(90);
        Assert.Same(guest, Cameras.OnAir);
        Assert.True(GameHud.Hidden.Any);
        // The scene can end in two ways: its director is destroyed, or its limit of 3 seconds runs
        // out. In both, 200 more frames leave time for the way home.
        if (directorGoes) director.Object.Destroy();
        Frames(200);
        Assert.Same(home, Cameras.OnAir);
        Assert.Null(Cutscene.Current);
        Assert.False(GameHud.Hidden.Any);
    }

    [Fact]
    public void A_scene_that_begins_while_the_last_one_still_flies_home_comes_home_too()
    {
        var (home, first, second) = (Camera(0), Camera(100), Camera(100));
        Frames(2);
        var director = new SceneObject("director").Add(new Director());
        foreach (var guest in (VirtualCamera[])[first, second])
        {
            // The second round starts 10 frames into a flight home of one second. Begin must give
            // a scene here, so End, unlike EndAtHome, doesn't hold the place until the camera is
            // home.
            var scene = Cutscene.Begin(director)!;
            scene.FlyTo(guest, 0.5f);
            Frames(60);
            Assert.Same(guest, Cameras.OnAir);
            scene.End(1);
            Frames(10);
        }
        Frames(90);
        Assert.Same(home, Cameras.OnAir);
    }

    [Fact]
    public void Who_has_seen_enough_needs_not_wait_for_the_flight_home()
    {
        var (home, guest) = (Camera(0), Camera(100));
        Frames(2);
        var scene = Cutscene.Begin(new SceneObject("director").Add(new Director()))!;
        scene.FlyTo(guest, 0.5f);
        Frames(60);
        scene.EndAtHome(1);
        Frames(10);
        // EndAtHome keeps the scene current during the flight. The End that follows cuts that wait
        // short, yet the picture must still reach home.
        Assert.Same(scene, Cutscene.Current);
        scene.End();
        Frames(2);
        Assert.Null(Cutscene.Current);
        Frames(60);
        Assert.Same(home, Cameras.OnAir);
    }

    [Fact]
    public void A_flight_arrives_also_while_the_game_is_paused()
    {
        var (home, guest) = (Camera(0), Camera(100));
        TimeControl.Pause.Take(this);
        var arrived = new List<string>();
        CameraTransitioner.Instance.TransitionTo(home, guest, () => arrived.Add("there"), 1);
        Frames(5);
        // Only 5 frames of a one-second flight have passed. Starting the next flight must report
        // the first as arrived at once, or whoever waits for it would wait for ever.
        CameraTransitioner.Instance.TransitionTo(guest, home, () => arrived.Add("back"), 1);
        Assert.Equal(["there"], arrived);
        Frames(70);
        Assert.Equal(["there", "back"], arrived);
        Assert.Same(home, Cameras.OnAir);
        Assert.False(guest.Object.Active);
        TimeControl.Pause.Release(this);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_closer_look_gives_the_picture_back_even_when_its_camera_goes(bool cameraGoes)
    {
        var (home, other) = (Camera(0), Camera(0));
        // Both cameras are active with equal priority. Home is switched on last, and is expected
        // on air for as long as it stays active.
        home.Object.Active = false;
        home.Object.Active = true;
        Frames(2);
        FOVTransitionController.Instance.TransitionInAndOut(home, 0.5f, 0.6f);
        Frames(20);
        Assert.True(Cameras.View.FieldOfView < 0.9f);
        home.Object.Active = !cameraGoes;
        Frames(cameraGoes ? 5 : 60);
        Assert.Same(cameraGoes ? other : home, Cameras.OnAir);
    }
}
