using Engine.Rendering;

namespace Engine.Animation;

/// <summary>A piece to put on, with the colour of its recolourable parts.</summary>
public readonly record struct Garment(string Piece, string Colour = "white")
{
    public static implicit operator Garment(string piece) => new(piece);
    public static implicit operator Garment((string Piece, string Colour) both) => new(both.Piece, both.Colour);
}

/// <summary>What a person looks like: pieces of one wardrobe file on its skeleton. Colours are names of the palette.</summary>
public sealed record Outfit(params Garment[] Wears)
{
    public string Skin { get; init; } = "skin";
    public string Hair { get; init; } = "hair";

    /// <summary>How much taller and broader than the skeleton he stands.</summary>
    public (float Width, float Height) Build { get; init; } = (1, 1);
    public Vector3 Stature => new(Build.Width, Build.Height, Build.Width);

    /// <summary>All pieces as one model: a dressed person costs one draw. With the wardrobe's far model it has a light version.</summary>
    public Model Tailor(Model wardrobe) => new(Join(wardrobe.File))
    {
        Far = wardrobe.Far is { } far ? new Model(Join(far.File)) : null,
    };

    private ModelFile Join(ModelFile wardrobe)
    {
        var joiners = new Dictionary<string, MeshJoiner>();
        foreach (var garment in Wears)
        {
            var node = wardrobe.FindNode(garment.Piece);
            if (node < 0 || wardrobe.Nodes[node].Mesh < 0)
                continue; // small pieces have no far version
            foreach (var part in wardrobe.Meshes[wardrobe.Nodes[node].Mesh].Parts)
            {
                var (material, tint) = part.Material switch
                {
                    "skin" => ("solid", Colours.Linear(Skin)),
                    "hair" => ("solid", Colours.Linear(Hair)),
                    "paint" => ("solid", Colours.Linear(garment.Colour)),
                    var other => (other, Vector3.One),
                };
                if (!joiners.TryGetValue(material, out var joiner))
                    joiners[material] = joiner = new MeshJoiner(material);
                joiner.Add(part, Matrix4x4.Identity, new Vector4(tint, 1));
            }
        }
        var bones = wardrobe.Nodes.Where(node => node.Mesh < 0);
        var mesh = new ModelMesh("figure", [.. joiners.Values.Select(joiner => joiner.ToMesh())]);
        return wardrobe with { Nodes = [.. bones, new("figure", -1, Vector3.Zero, Quaternion.Identity, Vector3.One, 0, 0, null)], Meshes = [mesh], Clips = [] };
    }
}
