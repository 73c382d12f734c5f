/*
 * Samples the clips of the people model and checks that planted feet hold their place, that loops
 * meet at their ends and that a blend keeps the length of a forearm. The loaded set is static and
 * shared, while the tests make their own poses. Data flows one way: a clip is sampled into a pose,
 * Resolve follows, and then Places is read; a blend goes in before Resolve.
 */
using Engine.Animation;
using Engine.Platform;
using Engine.Rendering;

namespace Tests.Engine.Animation;

/// <summary>The committed clips, as the game reads them.</summary>
public class ClipTests
{
    private static readonly AnimationSet People = new(ModelFile.Read(AssetFolder.PathOf("models/people/people.glb")));

    /// <summary>
    /// Clips without ground speed are left out, since they carry the figure nowhere and have no
    /// slide to measure.
    /// </summary>
    public static TheoryData<string> Gaits => [.. People.ClipNames.Where(name => People.Clip(name).GroundSpeed > 0)];

    /// <summary>While a sole is down, it moves back exactly as fast as the figure moves on.</summary>
    [Theory, MemberData(nameof(Gaits))]
    public void Feet_do_not_slide(string name)
    {
        var clip = People.Clip(name);
        var pose = new Pose(People.Skeleton);
        // The word after the last underscore gives the direction. A name without that ending, or
        // without an underscore, falls through to straight ahead, which is -Z.
        var way = name.Split('_')[^1] switch { "left" => -Vector3.UnitX, "right" => Vector3.UnitX, "back" => Vector3.UnitZ, _ => -Vector3.UnitZ };
        foreach (var toe in new[] { "toe_l", "toe_r" })
        {
            var bone = People.Skeleton.Find(toe);
            var ground = People.Skeleton.Rest.Places[bone].Y;
            const float Step = 1 / 120f;
            var planted = 0;
            Vector3? footprint = null;
            for (var time = 0f; time < clip.Duration; time += Step)
            {
                clip.Sample(time, pose);
                pose.Resolve();
                // The clip runs on the spot, so the distance travelled is added. A toe going back
                // at exactly GroundSpeed then stays at one place.
                var place = pose.Places[bone] + way * clip.GroundSpeed * time;
                var down = pose.Places[bone].Y < ground + 0.006f;
                Assert.True(pose.Places[bone].Y > ground - 0.03f, $"{toe} sinks into the ground at {time:0.00} s");
                if (down && footprint is { } first)
                {
                    planted++;
                    var slid = MathF.Abs(Vector3.Dot(place - first, way));
                    Assert.True(slid < 0.035f, $"{toe} has slid {slid:0.000} m at {time:0.00} s");
                }
                // The first place of a footfall is kept until the toe lifts; null then makes the
                // next footfall start its own measurement.
                footprint = down ? footprint ?? place : null;
            }
            // Without this, a toe that stays in the air would pass, as the slide check would not
            // run.
            Assert.True(planted > 3, $"{toe} never stands");
        }
    }

    [Fact]
    public void Loops_close()
    {
        var (first, last) = (new Pose(People.Skeleton), new Pose(People.Skeleton));
        foreach (var clip in People.ClipNames.Select(People.Clip).Where(clip => clip.Loops))
        {
            clip.Sample(0, first);
            clip.Sample(clip.Duration, last);
            first.Resolve();
            last.Resolve();
            // One stray joint is enough to show as a jump, so the whole skeleton is compared,
            // within a centimetre.
            for (var i = 0; i < People.Skeleton.Count; i++)
                Assert.True(Vector3.Distance(first.Places[i], last.Places[i]) < 0.01f, $"{clip.Name} jumps when it starts again");
        }
    }

    /// <summary>A cross-fade, a reach and a look all rely on joints keeping their distance.</summary>
    [Fact]
    public void A_blend_of_two_poses_keeps_the_bones_lengths()
    {
        var (one, other) = (new Pose(People.Skeleton), new Pose(People.Skeleton));
        People.Clip("run").Sample(0.1f, one);
        People.Clip("get_up").Sample(0.6f, other);
        // Mixing joint positions in a straight line would shorten a bone that points different
        // ways in the two poses. Two unlike clips make such a loss visible.
        one.BlendTo(other, 0.4f);
        one.Resolve();
        var (arm, hand) = (People.Skeleton.Find("forearm_r"), People.Skeleton.Find("hand_r"));
        var rest = People.Skeleton.Rest.Places;
        Assert.Equal(Vector3.Distance(rest[arm], rest[hand]), Vector3.Distance(one.Places[arm], one.Places[hand]), 0.001f);
    }
}
