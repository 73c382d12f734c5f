using System.Text.Json.Serialization;

namespace Game.Foundation;

/// <summary>One text in each language: English first, then Arabic.</summary>
public sealed class StringLocalized
{
    public string[] texts = [];

    public StringLocalized() { }

    public StringLocalized(string english, string arabic) => texts = [english, arabic];

    [JsonIgnore]
    public string this[int language] => language >= 0 && language < texts.Length ? texts[language] ?? "" : "";
}
