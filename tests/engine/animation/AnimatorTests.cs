/*
 * Checks the animator on a real model: which state it is in, how smoothly it moves, when it
 * reports steps, and where bones end up. Most tests make a Figure, set parameters or targets, let
 * frames pass, and then read State or Bone. Frames advances the whole loop and with it each figure
 * made so far, while Advance moves one body alone. EngineTest gives each test a fresh loop and
 * fails it if game code let an exception go.
 */
using Engine.Animation;
using Engine.Platform;
using Engine.Rendering;
using static Engine.Animation.Condition;

namespace Tests.Engine.Animation;

public class AnimatorTests : EngineTest
{
    /// <summary>
    /// Static, so that the file is read once; the figures share it and must not change it.
    /// </summary>
    private static readonly AnimationSet People = new(ModelFile.Read(AssetFolder.PathOf("models/people/people.glb")));

    /// <summary>
    /// Speed leads between Stand and Go, Hurt holds Hit for as long as it is set, and Jump can
    /// start from any state and leaves when its clip has ended. Arms weighs 0, so it shows only in
    /// a test that raises it.
    /// </summary>
    private static readonly AnimatorGraph Simple = new(
        new AnimatorLayer("Body",
            new("Stand", "idle", new("Go", Above("Speed", 0.1f)), new("Hit", If("Hurt"))),
            new("Go", new BlendLine("Speed", (1.6f, "walk"), (10, "run")), new Transition("Stand", Below("Speed", 0.1f))) { FeetFollow = "Speed" },
            new("Jump", "jump", new Transition("Stand") { After = 1 }),
            new("Hit", "box_hit", new Transition("Stand", Not("Hurt")))) { FromAny = [new("Jump", On("Jump"))] },
        new AnimatorLayer("Arms", new AnimatorState("Wave", "wave")) { Weight = 0, Mask = ["arm_r"] });

    private static Animator Figure(AnimatorGraph? graph = null) =>
        new SceneObject("figure").Add(new Animator(People, graph ?? Simple) { AlwaysPosed = true });

    [Fact]
    public void States_follow_parameters_and_triggers_count_once()
    {
        var body = Figure();
        Assert.Equal("Stand", body.State());
        body.Parameters["Speed"] = 3;
        Frames(1);
        Assert.Equal("Go", body.State());
        body.Parameters.Trigger("Jump");
        // The trigger is used up by the change of state, or the figure would jump again as soon as
        // it landed.
        Frames(2);
        Assert.Equal("Jump", body.State());
        Assert.False(body.Parameters.Is("Jump"));
        Frames(40); // the clip ends, and the speed leads on at once
        Assert.Equal("Go", body.State());
        body.Parameters["Speed"] = 0;
        Frames(2);
        Assert.Equal("Stand", body.State());
    }

    [Fact]
    public void Nothing_pops_when_states_interrupt_each_other()
    {
        var body = Figure();
        var head = People.Skeleton.Find("head");
        // A fixed seed repeats the same run, so that a failure in some frame can be found again.
        var random = new Random(5);
        var before = body.Bone(head).Translation;
        for (var i = 0; i < 900; i++)
        {
            if (i % 7 == 0)
            {
                // 0, 5 or 10: standing, a mix of walk and run, or the full run. New values come
                // every 7 frames, so that changes often fall into one that is still going on.
                body.Parameters["Speed"] = random.Next(3) * 5;
                body.Parameters.Set("Hurt", random.Next(4) == 0);
                if (random.Next(5) == 0)
                    body.Parameters.Trigger("Jump");
            }
            Frames(1);
            var now = body.Bone(head).Translation;
            Assert.True(Vector3.Distance(before, now) < 0.07f, $"the head jumps {Vector3.Distance(before, now):0.00} m in frame {i} ({body.State()})");
            before = now;
        }
    }

    /// <summary>
    /// The last case starts after a million seconds, more than eleven days, where a clock kept as a
    /// float could no longer tell such short frames apart.
    /// </summary>
    [Theory]
    [InlineData(1 / 60f, 0)]
    [InlineData(1 / 11f, 0)]
    [InlineData(1 / 144f, 1_000_000)]
    public void Steps_are_heard_once_each_at_any_frame_rate_and_after_days(float frame, float before)
    {
        var body = Figure();
        body.Parameters["Speed"] = 1.6f;
        Frames(2);
        // Comes before the handler is added, so the steps of this long stretch are not counted.
        body.Advance(before);
        var steps = 0;
        body.Happened += name => steps += name.StartsWith("step") ? 1 : 0;
        var seconds = 7.6f; // ten rounds of the walk
        // Stopping half a frame early rounds to the nearest whole number of frames, whatever the
        // sum of floats has lost: at 1/11 s, 83.6 frames become 84.
        for (var time = 0f; time < seconds - frame / 2; time += frame)
            body.Advance(frame);
        // Two steps a round make 20; one more or less depends on where in the walk the count
        // begins.
        Assert.InRange(steps, 19, 21);
    }

    [Fact]
    public void A_layer_moves_only_its_bones()
    {
        var (plain, waving) = (Figure(), Figure());
        waving.SetLayerWeight(waving.Layer("Arms"), 1);
        Frames(40);
        Assert.True(waving.Bone("hand_r").Translation.Y > plain.Bone("hand_r").Translation.Y + 0.4f);
        // Exactly equal, without tolerance: the mask names arm_r, so the other hand must not feel
        // the layer at all.
        Assert.Equal(plain.Bone("hand_l").Translation, waving.Bone("hand_l").Translation);
    }

    [Theory]
    [InlineData(0.2f, 1.3f, -0.3f)]
    [InlineData(0.35f, 0.9f, -0.1f)]
    [InlineData(0.1f, 1.6f, -0.25f)]
    public void A_hand_gets_where_it_is_told(float x, float y, float z)
    {
        var body = Figure();
        body.Transform.Place(new Vector3(4, 0, -7), Rotations.Yaw(2));
        // The goal is given as the body sees it and then moved into the world. With the body
        // turned and away from the origin, mixing up the two spaces would fail the test.
        var goal = body.Transform.ToWorld(new Vector3(x, y, z));
        body.Reach("hand_r").Position = goal;
        Frames(2);
        Assert.True(Vector3.Distance(goal, body.Bone("hand_r").Translation) < 0.005f);
    }

    [Theory]
    [InlineData(2, 1.4f, -3, true)]
    [InlineData(-1, 2.2f, -2, true)]
    [InlineData(0.5f, 1.5f, 4, false)] // behind: heads do not turn that far
    public void The_head_looks_at_what_is_in_front(float x, float y, float z, bool seen)
    {
        var body = Figure();
        body.Transform.Place(new Vector3(3, 0, 3), Rotations.Yaw(-1));
        var target = body.Transform.ToWorld(new Vector3(x, y, z));
        body.Look.Target = target;
        // Gives the head time to turn; it need not get there at once.
        Frames(120);
        var head = body.Bone("head");
        var ahead = Vector3.Normalize(Vector3.TransformNormal(-Vector3.UnitZ, head));
        var alignment = Vector3.Dot(ahead, Vector3.Normalize(target - head.Translation));
        // 0.99 is the cosine of about 8 degrees. A target behind must stay more than 90 degrees
        // off, so a head that turned as far as it could towards it would fail if it got closer
        // than that.
        Assert.True(seen ? alignment > 0.99f : alignment < 0, $"alignment {alignment}");
    }

    [Fact]
    public void Feet_find_the_ground_on_a_slope()
    {
        var body = Figure();
        // Rises 0.4 m for each metre along x, so a foot at x = 0.1 has to stand 4 cm higher than
        // on flat ground.
        body.Feet!.Ground = place => place.X * 0.4f;
        Frames(90);
        // The same figure without a slope shows how high a foot bone is when its sole is on the
        // ground.
        var plain = Figure();
        Frames(1);
        foreach (var foot in new[] { "foot_l", "foot_r" })
        {
            var place = body.Bone(foot).Translation;
            Assert.Equal(plain.Bone(foot).Translation.Y + place.X * 0.4f, place.Y, 0.015f);
        }
    }

    [Fact]
    public void Playing_makes_no_garbage()
    {
        var crowd = Enumerable.Range(0, 10).Select(_ => Figure()).ToArray();
        foreach (var body in crowd)
            body.Parameters["Speed"] = 4;
        // What is allocated once, on first use, is done before the count begins.
        Frames(30);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            foreach (var body in crowd)
                body.Advance(1 / 60f);
        // 1,000 calls share 2,000 bytes, so not even one small object for each call would pass.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2_000);
    }
}
