namespace Game.Navigation;

/// <summary>A short text for the top of the screen. Two with the same words are one, unless they were given identities.</summary>
/// <param name="time">Seconds for which it is fully shown; <see cref="UntilHidden"/> until it is hidden.</param>
public sealed record DialogMessage(StringLocalized text, float time)
{
    public const float UntilHidden = -1;

    public Guid UID { get; private set; }

    public void GenerateUID() => UID = Guid.NewGuid();

    public bool ShouldPop(float timer) => time != UntilHidden && timer >= time;
}
