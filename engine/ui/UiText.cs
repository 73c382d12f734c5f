namespace Engine.UI;

/// <summary>A text for the screen: fixed, or one that is asked again when the language changes.</summary>
public readonly struct UiText(Func<string> read)
{
    private readonly string? _fixed;

    private UiText(string text) : this(() => text) => _fixed = text;

    public string Now => _fixed ?? read?.Invoke() ?? "";

    /// <summary>So that a text may stand among the values of another.</summary>
    public override string ToString() => Now;

    public static implicit operator UiText(string? text) => new(text ?? "");
    public static implicit operator UiText(Func<string> read) => new(read);
}
