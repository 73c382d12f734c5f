/*
 * Holds the running chains and updates them each frame from a component made on first use in the
 * persistent scene. A chain takes itself out through RemoveSequenceBuilder when it ends.
 */
namespace Game.Foundation;

/// <summary>Runs all step sequences, the newest first.</summary>
public sealed class SequencerTools : Component
{
    private static SequencerTools? _instance;

    private readonly List<SequenceBuilder> _sequences = [];

    public static SequencerTools Instance =>
        _instance.Alive() ?? (_instance = new SceneObject("Sequencer Tools", scene: Scenes.Persistent).Add<SequencerTools>());

    public static void AddSequenceBuilder(SequenceBuilder sequenceBuilder) => Instance._sequences.Add(sequenceBuilder);
    public static void RemoveSequenceBuilder(SequenceBuilder sequenceBuilder) => Instance._sequences.Remove(sequenceBuilder);

    protected override void OnCreated() => Scenes.SceneLoaded += DropAll;
    protected override void OnFrame()
    {
        // An Update may shorten the list, so the index is checked again: if it empties at 3, then
        // 2 to 0 are skipped.
        for (var i = _sequences.Count - 1; i >= 0; i--)
            if (i < _sequences.Count) _sequences[i].Update();
    }

    private void DropAll(Scene _) => _sequences.Clear();
}
