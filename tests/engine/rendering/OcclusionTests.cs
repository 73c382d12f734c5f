/*
 * Checks that Occlusion hides a box only if the drawn houses cover it wholly. Each case draws the
 * same two houses for a viewer at the origin and then asks Hides about one box; Draw has to come
 * first, as it supplies what Hides compares with.
 */
using Engine.Rendering;

namespace Tests.Engine.Rendering;

public class OcclusionTests
{
    // A house 12 m wide and 6 m high, 15 m before a viewer on the street, with a neighbour wall to wall.
    private static readonly List<Occluder> Houses =
        [new(new Vector3(0, 3, -20), new Vector3(12, 6, 10), 0), new(new Vector3(11, 3, -20), new Vector3(10, 6, 12), MathF.PI / 2)];

    /// <summary>
    /// The sight line over the first house rises 4.2 in 15, reaching about 16 m at a distance of
    /// 50: a height of 5 is covered, a tower of 40 is not.
    /// </summary>
    [Theory]
    [InlineData("behind the first house", true, -3, 0, -60, 3, 5, -50)]
    [InlineData("behind both houses", true, 2, 0, -40, 12, 4, -35)]
    [InlineData("a tower behind", false, -3, 0, -60, 3, 40, -50)]
    [InlineData("in front", false, -1, 0, -10, 1, 2, -9)]
    [InlineData("half beside", false, -30, 0, -60, 0, 4, -50)]
    [InlineData("the house itself", false, -6, 0, -25, 6, 6, -15)]
    [InlineData("around the viewer", false, -50, 0, -50, 50, 3, 50)]
    public void Only_what_is_wholly_covered_is_hidden(string what, bool hidden, float x, float y, float z, float x2, float y2, float z2)
    {
        var view = CameraView.Looking(new Vector3(0, 1.8f, 0), new Vector3(0, 1.8f, -10));
        var viewProjection = view.ViewProjection(16 / 9f);
        var occlusion = new Occlusion();
        occlusion.Draw(Houses, view, viewProjection, new Frustum(viewProjection));
        Assert.True(hidden == occlusion.Hides(new Bounds(new Vector3(x, y, z), new Vector3(x2, y2, z2))), what);
    }
}
