/*
 * Fills the table of named scenes with the game's stages and galleries. Nothing is built while the
 * table is filled: Alone and Seen return actions that clear away the old scene and build the new
 * one when called. Seen is Alone with a camera added.
 */
using Engine.Rendering;
using Game.Content;

namespace Game.Stages;

/// <summary>
/// Small scenes that show one thing alone: the place to work on it without walking there. A scripted play opens
/// them with `scene NAME`.
/// </summary>
public static class StageList
{
    /// <summary>
    /// Shared by the stages that Alone opens, so that the next one can find the previous one by it
    /// and unload it.
    /// </summary>
    private const int BuildIndex = 91;

    public static void AddTo(CallsByName<Action> scenes)
    {
        UiGallery.AddTo(scenes, GameWindow.Canvas);
        SponsorGallery.AddTo(scenes, GameWindow.Canvas);
        StreetStage.AddTo(scenes);
        scenes["old-jobs"] = OldJobs.OldJobsStage.Open;
        scenes["sounds"] = new SoundStage(GameWindow.Canvas).Open;
        // Uses Alone because LightStage places its own camera.
        scenes["light"] = Alone("light", LightStage.Build);
        scenes["physics"] = Seen("physics", PhysicsStage.Build, new Vector3(-4, 7, 24), new Vector3(0, 1, 0));
        scenes["benchmark-bodies"] = Seen("bodies", BenchmarkStages.PutUpBodies, new Vector3(0, 16, 42), default);
        scenes["benchmark-people"] = Seen("people", BenchmarkStages.PutUpPeople, new Vector3(0, 5, 13), default);
        scenes["people"] = Seen("people", PeopleStage.ShowEverybody, new Vector3(0, 1.7f, 8), new Vector3(0, 1, 0));
        // The loop makes new variables for each page, so each action keeps its own clips.
        foreach (var (name, clips) in ClipPages)
            scenes["clips-" + name] = Seen("clips", () => PeopleStage.ShowClips(People.Hero, clips), new Vector3(0, 1.4f, 5.6f), new Vector3(0, 0.8f, 0));
        scenes["cars"] = Seen("cars", CarStage.Build, new Vector3(-2, 7.5f, 21), new Vector3(-2, 0, -1));
        scenes["kit"] = Seen("kit", KitStage.Build, new Vector3(0, 16, 34), new Vector3(0, 0, -6));
    }

    /// <summary>
    /// A page becomes the scene "clips-" plus its name, with one copy of the hero for each clip.
    /// The camera stands at the same distance for all pages, so a much longer list would run out of
    /// view.
    /// </summary>
    private static readonly (string Name, string[] Clips)[] ClipPages =
    [
        ("moving", ["idle", "walk", "jog", "run", "dash", "jump", "air", "land", "leap"]),
        ("falling", ["fall", "fall_flat", "lie", "get_up", "get_up_back", "knocked", "tired", "dizzy"]),
        ("talking", ["talk", "wave", "gesture_point", "gesture_shrug", "gesture_laugh", "eat", "carry", "throw", "aim"]),
        ("shooting", ["jog", "jog_left", "jog_right", "jog_back", "aim_gun", "reload", "ready_gun"]),
        ("boxing", ["box_guard", "box_step", "box_jab", "box_cross", "box_power", "box_block", "box_hit", "box_knockout", "victory"]),
    ];

    /// <summary>In a scene of its own, in place of whatever was there.</summary>
    private static Action Alone(string name, Action build) => () =>
    {
        // The order matters: the boot sequence and the game's scene go first, then the previous
        // stage, since the new one takes the same index.
        BootManager.Skip();
        ScenesLoaderManager.Instance.UnloadGameplayScene();
        if (Scenes.Find(BuildIndex) is { } previous) Scenes.Unload(previous);
        Scenes.Active = Scenes.LoadNow(new SceneRecipe(name, BuildIndex, _ =>
        {
            build();
            return [];
        }));
    };

    /// <summary>
    /// The camera stands at from and looks along at - from, so the two must differ. For "people"
    /// that is (0, -0.7, -8): ahead and slightly down.
    /// </summary>
    private static Action Seen(string name, Action build, Vector3 from, Vector3 at) => Alone(name, () =>
    {
        build();
        new SceneObject("Eye").Add(new VirtualCamera()).Transform.Place(from, Rotations.Looking(at - from));
    });
}
