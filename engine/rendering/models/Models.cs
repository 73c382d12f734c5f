using System.Collections.Concurrent;
using Engine.Platform;

namespace Engine.Rendering;

/// <summary>All models by their path under assets/models, without the ending. Each is read once, on any thread.</summary>
public static class Models
{
    private static readonly ConcurrentDictionary<string, Lazy<Model>> Known = [];

    /// <summary>The model, or a striped box in its place when the file is missing or broken.</summary>
    public static Model Get(string name) => Known.GetOrAdd(name, static name => new(() => Read(name))).Value;

    private static Model Read(string name)
    {
        try
        {
            return new Model(ModelFile.Read(PathOf(name)))
            {
                Far = Exists(name + "_far") ? Get(name + "_far") : null,
            };
        }
        catch (ModelFormatException problem)
        {
            Log.Warn($"{problem.Message} A box stands in its place.");
            return new Model(StandIn(name));
        }
    }

    public static bool Exists(string name) => File.Exists(PathOf(name));

    private static string PathOf(string name) => AssetFolder.PathOf(Path.Combine("models", name + ".glb"));

    private static ModelFile StandIn(string name)
    {
        var joiner = new MeshJoiner("unlit");
        for (var stripe = 0; stripe < 5; stripe++)
        {
            var colour = stripe % 2 == 0 ? new Vector4(0.9f, 0.05f, 0.5f, 1) : new Vector4(0.05f, 0.05f, 0.05f, 1);
            joiner.Add(Shapes.Box(new Vector3(1, 0.2f, 1), colour), Matrix4x4.CreateTranslation(0, 0.1f + stripe * 0.2f, 0));
        }
        return new ModelFile(name, [new ModelNode("missing", -1, Vector3.Zero, Quaternion.Identity, Vector3.One, 0, -1, null)],
            [new ModelMesh("missing", [joiner.ToMesh()])], [], []);
    }
}
