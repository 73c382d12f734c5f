/*
 * Lines up each car design on the sand, painted in the first of its colours and with its
 * headlights on.
 */
using Engine.Rendering;
using Game.Vehicles;

namespace Game.Stages;

/// <summary>Every car that there is, in rows on the sand.</summary>
public static class CarStage
{
    private const int InARow = 6;

    public static void Build()
    {
        StageProps.LaySand(90, 90);
        var place = 0;
        foreach (var design in DataAssets.OfType<CarDesign>())
        {
            // Whole division gives the row: car 8 is third in the second row, at x (2 - 2.5) * 4.2
            // = -2.1 and z 8 - 7.5 = 0.5.
            var look = new SceneObject(design.Name)
                .At(new Vector3((place % InARow - (InARow - 1) / 2f) * 4.2f, 0, 8 - place / InARow * 7.5f), MathF.PI - 0.7f)
                .Add(new ModelRenderer(design.Shape.Model)).Look;
            (look.Paint, look.Gloss) = (Colours.Linear(design.Colours[0]), 1);
            look.SetGlow("head", true);
            place++;
        }
    }
}
