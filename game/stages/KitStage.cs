/*
 * Sets out the parts of the catalogue like lines of text, sorted by height, with a new row behind
 * whenever one is full.
 */
using Engine.Rendering;
using Game.World;

namespace Game.Stages;

/// <summary>The parts that the town is built from, the small ones in front.</summary>
public static class KitStage
{
    private const float Width = 60;

    public static void Build()
    {
        StageProps.LaySand(120, 160);
        var (x, z, deepest) = (-Width / 2, 16f, 0f);
        // Parts 14 wide or more are left out. Sorting by height keeps tall ones from hiding the
        // low.
        foreach (var part in PartCatalogue.Read().Parts.Where(part => Size(part).X < 14).OrderBy(part => Size(part).Y))
        {
            var size = Size(part);
            // The next row starts behind the deepest part of this one, plus a gap of 1.2.
            if (x + size.X > Width / 2) (x, z, deepest) = (-Width / 2, z - deepest - 1.2f, 0);
            new SceneObject(part.Name).At(new Vector3(x + size.X / 2, 0, z), MathF.PI).Add(new ModelRenderer(part.File));
            x += size.X + 0.8f;
            deepest = MathF.Max(deepest, size.Z);
        }
    }

    private static Vector3 Size(Part part) => part.Max - part.Min;
}
