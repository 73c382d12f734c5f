/*
 * Builds a skeleton and its named clips from a model file, joining each clip with notes kept as
 * JSON in the extras of the skeleton's first node. Of hands out one cached set per model, while
 * the public constructor builds a new one outside the cache. Flag, Number and Events read a note
 * and fall back to false, 0 and no events where an entry is missing.
 */
using System.Text.Json;
using Engine.Rendering;

namespace Engine.Animation;

/// <summary>A skeleton and everything it has learned to do. Shared by all figures of a kind.</summary>
public sealed class AnimationSet
{
    private static readonly Dictionary<Model, AnimationSet> Known = [];

    private readonly Dictionary<string, AnimationClip> _clips = [];

    public AnimationSet(ModelFile file)
    {
        Skeleton = new Skeleton(file);
        // Expects extras such as {"clips": {"walk": {"loop": true, "speed": 1.4}}}. Where nothing
        // is found, the default element has the kind Undefined, on which TryGetProperty throws;
        // hence the checks of the kind below and in the helpers.
        var notes = file.Nodes[Skeleton.Nodes[0]].Extras is { } extras && extras.TryGetProperty("clips", out var found) ? found : default;
        foreach (var clip in file.Clips)
        {
            var note = notes.ValueKind == JsonValueKind.Object && notes.TryGetProperty(clip.Name, out var own) ? own : default;
            _clips[clip.Name] = new AnimationClip(Skeleton, clip, Flag(note, "loop"), Number(note, "speed"), Events(note));
        }
    }

    public Skeleton Skeleton { get; }
    public IEnumerable<string> ClipNames => _clips.Keys;

    /// <summary>The set that comes with a model, such as "people/people".</summary>
    public static AnimationSet Of(string modelName) => Of(Models.Get(modelName));

    public static AnimationSet Of(Model model)
    {
        // Held while the set is built, too, so that two threads asking for the same model can't
        // each make one.
        lock (Known)
            return Known.TryGetValue(model, out var set) ? set : Known[model] = new AnimationSet(model.File);
    }

    public AnimationClip Clip(string name) => _clips.TryGetValue(name, out var clip)
        ? clip
        : throw new ArgumentException($"There is no clip called {name}.");

    private static bool Flag(JsonElement note, string name) =>
        note.ValueKind == JsonValueKind.Object && note.TryGetProperty(name, out var value) && value.GetBoolean();

    private static float Number(JsonElement note, string name) =>
        note.ValueKind == JsonValueKind.Object && note.TryGetProperty(name, out var value) ? value.GetSingle() : 0;

    private static ClipEvent[] Events(JsonElement note) =>
        note.ValueKind == JsonValueKind.Object && note.TryGetProperty("events", out var events)
            ? [.. events.EnumerateArray().Select(e => new ClipEvent(e.GetProperty("at").GetSingle(), e.GetProperty("name").GetString()!))]
            : [];
}
