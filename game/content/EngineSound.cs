using Engine.Audio;

namespace Game.Content;

/// <summary>The character of an engine: the same one recorded at four speeds.</summary>
public sealed class EngineSound(string name)
{
    public Clip Idle { get; } = Sounds.One($"{name}-idle.loop");
    public Clip Low { get; } = Sounds.One($"{name}-low.loop");
    public Clip Mid { get; } = Sounds.One($"{name}-mid.loop");
    public Clip High { get; } = Sounds.One($"{name}-high.loop");

    /// <summary>Loops for one car, to be told the revolutions a minute every frame.</summary>
    public LayeredLoop NewLoop(Mixer mixer) => new(mixer, (Idle, 900), (Low, 2000), (Mid, 3600), (High, 5800));
}
