/*
 * Checks that Spline measures a path by its length. At turns a fraction into a point and Project
 * turns a point back into a fraction, so each undoes the other. The tests share one path with
 * sharp corners and a climb.
 */
namespace Tests.Engine.Scene;

public class SplineTests
{
    private static readonly Vector3[] Corner = [new(0, 0, 0), new(0, 0, -10), new(30, 0, -10), new(30, 4, 20)];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_point_on_the_path_projects_to_its_own_fraction(bool closed)
    {
        var path = new Spline(Corner, closed);
        for (var fraction = 0.02f; fraction < 1; fraction += 0.07f)
            Assert.Equal(fraction, path.Project(path.At(fraction)), 0.002f);
    }

    [Fact]
    public void An_open_path_ends_exactly_at_its_last_point_and_a_ring_goes_round()
    {
        var open = new Spline(Corner);
        Assert.Equal(1f, open.Project(new Vector3(30, 4, 200)));
        Assert.Equal(Corner[^1], open.At(1));
        Assert.Equal(Corner[2], open.AtWaypoint(2));
        // An open path holds fractions beyond 1 at its end, whereas a ring starts over, 1.25 being
        // 0.25.
        Assert.Equal(open.At(1), open.At(7));

        var ring = new Spline(Corner, closed: true);
        Assert.True(Vector3.Distance(ring.At(0.25f), ring.At(1.25f)) < 0.01f);
        Assert.True(Vector3.Distance(ring.At(0), ring.At(1)) < 0.01f);
    }

    [Fact]
    public void Equal_fractions_are_equal_ways()
    {
        var path = new Spline(Corner);
        var steps = Enumerable.Range(0, 40).Select(i => Vector3.Distance(path.At(i / 40f), path.At((i + 1) / 40f))).ToArray();
        // A straight distance can't exceed the way along the path; round a bend it may be up to a
        // tenth shorter.
        Assert.InRange(steps.Min(), path.Length / 40 * 0.9f, path.Length / 40);
    }
}
