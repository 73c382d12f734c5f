using Engine.Rendering;

namespace Game.Stages;

/// <summary>What stages are made of: sand and boxes, in colours of the palette.</summary>
public static class StageProps
{
    public static void LaySand(float width, float depth) =>
        RenderWorld.Main.Add(new StaticMesh(Shapes.Plane(width, depth, 4, new Vector4(Colours.Linear("sand"), 1))));

    public static Model Box(Vector3 size, string colour)
    {
        var mesh = Shapes.Box(size, new Vector4(Colours.Linear(colour), 1));
        var node = new ModelNode("box", -1, default, Quaternion.Identity, Vector3.One, 0, -1, null);
        return new Model(new ModelFile("box", [node], [new ModelMesh("box", [mesh])], [], []));
    }
}
