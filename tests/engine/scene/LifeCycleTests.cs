/*
 * Checks the order in which scenes, objects and components start, run and end. A Witness writes
 * each of its life-cycle calls into the shared diary, which the tests compare with the expected
 * list; its Frame action lets a test interfere in the middle of a frame. xUnit makes a new
 * instance of the class for each test, so the diary starts empty.
 */
namespace Tests.Engine.Scene;

public class LifeCycleTests : EngineTest
{
    private readonly List<string> _diary = [];

    private sealed class Witness(string name, List<string> diary) : Component
    {
        public Action? Frame { get; init; }
        protected override void OnCreated() => diary.Add($"{name} created");
        protected override void OnActivated() => diary.Add($"{name} active");
        protected override void OnFirstFrame() => diary.Add($"{name} first");
        protected override void OnFrame() => Frame?.Invoke();
        protected override void OnDeactivated() => diary.Add($"{name} inactive");
        protected override void OnDestroyed() => diary.Add($"{name} destroyed");
    }

    private Witness Witnessed(string name, Action? frame = null) => new(name, _diary) { Frame = frame };

    [Fact]
    public void All_of_a_scene_is_created_before_anything_starts_and_inactive_things_too()
    {
        // "a" becomes active only after "b" is created, though it was added first. The hidden "b"
        // is created but neither activated nor given a first frame.
        Scenes.LoadNow(new SceneRecipe("test", 1, scene =>
        {
            new SceneObject("a").Add(Witnessed("a"));
            var hidden = new SceneObject("b") { Active = false };
            hidden.Add(Witnessed("b"));
            return [];
        }));
        Frames(1);
        Assert.Equal(["a created", "b created", "a active", "a first"], _diary);
    }

    [Fact]
    public void Destruction_waits_for_the_end_of_the_frame_and_then_counts_as_none()
    {
        var thing = new SceneObject("thing");
        var seenWhole = false;
        // Destroys the object from within its own frame; Alive still returns it there, and gives
        // null only once the frame is over.
        thing.Add(Witnessed("x", () => { thing.Destroy(); seenWhole = thing.Alive() is not null; }));
        Frames(1);
        Assert.True(seenWhole);
        Assert.Null(thing.Alive());
        Assert.Equal(["x created", "x active", "x first", "x inactive", "x destroyed"], _diary);
    }

    [Fact]
    public void A_queued_unload_is_finished_before_the_next_scene_is_created()
    {
        var old = Scenes.LoadNow(new SceneRecipe("old", 1, _ => { new SceneObject("o").Add(Witnessed("old")); return []; }));
        // Drops the old scene's start, so that the list begins with its end.
        _diary.Clear();
        // The load is asked for before the unload, yet the unload has to be carried out first.
        Scenes.Load(new SceneRecipe("new", 2, _ => { new SceneObject("n").Add(Witnessed("new")); return []; }));
        Scenes.Unload(old);
        Frames(2);
        Assert.Equal(["old inactive", "old destroyed", "new created", "new active", "new first"], _diary);
    }

    [Fact]
    public void A_failing_component_does_not_stop_the_others()
    {
        var calls = 0;
        new SceneObject("bad").Add(Witnessed("bad", () => throw new InvalidOperationException("boom")));
        new SceneObject("good").Add(Witnessed("good", () => calls++));
        Frames(2);
        Assert.Equal(2, calls);
        // One failure for each frame: the bad component is called again after it has thrown.
        Assert.Equal(2, Failures.Count);
        ExpectFailures();
    }

    [Fact]
    public void Components_may_come_and_go_while_the_frame_runs()
    {
        var calls = 0;
        var things = Enumerable.Range(0, 100).Select(i => new SceneObject($"{i}")).ToArray();
        // Each even thing switches the next one off before its turn, so only the 50 even ones run
        // in a frame. The odd ones, which would switch their neighbour on, never get to it.
        foreach (var (thing, i) in things.Select((t, i) => (t, i)))
            thing.Add(Witnessed($"{i}", () => { calls++; things[(i + 1) % 100].Active = i % 2 == 1; }));
        Frames(5);
        Assert.Equal(50 * 5, calls);
    }

    [Fact]
    public void Reparenting_keeps_the_place_and_follows_the_parents_state()
    {
        var parent = new SceneObject("parent").At(new(5, 0, 2), 1);
        var child = new SceneObject("child").At(new(1, 2, 3), 0.5f);
        child.Transform.SetParent(parent.Transform);
        // The place is recalculated through the parent's turn, hence the small tolerance.
        Assert.True((child.Transform.Position - new System.Numerics.Vector3(1, 2, 3)).Length() < 1e-5f);
        Assert.Equal(0.5f, child.Transform.Yaw, 5);
        parent.Active = false;
        Assert.False(child.ActiveInHierarchy);
        child.Transform.SetParent(null);
        // The child's own state was never touched; it was inactive through its parent alone.
        Assert.True(child.ActiveInHierarchy);
    }

    private static Signal News { get; set; } = new();

    private sealed class Listener(List<string> heard) : Component
    {
        protected override void OnActivated()
        {
            var notes = heard;
            // This lambda captures only a local, so its delegate does not lead straight to the
            // component as the one calling Note does. Both kinds must go when the component is
            // switched off.
            News += () => notes.Add("locals only");
            for (var round = 0; round < 2; round++)
            {
                // A fresh copy for each round; capturing the loop variable itself would report
                // "round 2" twice.
                var number = round;
                News += () => Note(number);
            }
        }

        private void Note(int number) => heard.Add($"round {number}");
    }

    [Fact]
    public void Who_is_switched_off_hears_no_more_however_he_listened()
    {
        var heard = new List<string>();
        var thing = new SceneObject("listener");
        thing.Add(new Listener(heard));
        // No frame has run yet: outside a scene being loaded, Add activates the component at once.
        News.Invoke();
        Assert.Equal(["locals only", "round 0", "round 1"], heard);
        thing.Active = false;
        News.Invoke();
        Assert.Equal(3, heard.Count);
    }
}
