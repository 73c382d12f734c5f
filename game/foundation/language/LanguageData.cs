namespace Game.Foundation;

/// <summary>A language of the game; its texts stand at its place in the list of languages.</summary>
/// <param name="systemLanguage">Its English name, for the event log.</param>
/// <param name="code">Two letters, as the desktop calls it.</param>
/// <param name="name">What its speakers call it.</param>
public sealed record LanguageData(string systemLanguage, string code, string name, bool RightToLeft = false);
