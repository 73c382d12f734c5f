using System.Globalization;
using System.Text.Json.Serialization;
using Engine.UI;

namespace Game.Foundation;

/// <summary>
/// One text in each language: English first, then Arabic. Give it to a widget as it is, and the widget follows the
/// language by itself: <c>new Button(MenuTexts.Play)</c>.
/// </summary>
public sealed class StringLocalized
{
    private const char NoBreak = '\u00A0';

    public string[] texts = [];

    public StringLocalized() { }

    public StringLocalized(string english, string arabic) => texts = [english, arabic];

    [JsonIgnore]
    public string this[int language] => language >= 0 && language < texts.Length ? texts[language] ?? "" : "";

    public static implicit operator UiText(StringLocalized text) => new(text.GetText);

    /// <summary>In the player's language, or in the default one where it was not translated.</summary>
    public string GetText() => this[LocalizationResource.CurrentLanguageIndex] is { Length: > 0 } text
        ? text
        : this[LocalizationResource.DefaultLanguageIndex];

    /// <summary>Fills {0}, {1}... in. Texts of several languages among the values follow the language too.</summary>
    public UiText With(params object[] values) => new(() => string.Format(CultureInfo.InvariantCulture, GetText(), values));

    /// <summary>
    /// The form that goes with a number. English has two, "{0} gem|{0} gems"; Arabic has four: one, two, three to ten, more.
    /// No line ends between the number and its word.
    /// </summary>
    public UiText Counted(long number) => new(() =>
    {
        var forms = GetText().Split('|');
        var form = number switch
        {
            1 => 0,
            _ when forms.Length < 4 => forms.Length - 1,
            2 => 1,
            _ => number % 100 is >= 3 and <= 10 ? 2 : 3,
        };
        return string.Format(CultureInfo.InvariantCulture, forms[form], number.ToString("N0", CultureInfo.InvariantCulture)).Replace(' ', NoBreak);
    });

    /// <summary>Asks for the value each time the text is read.</summary>
    public UiText With(Func<object> value) => new(() => string.Format(CultureInfo.InvariantCulture, GetText(), value()));

    public override string ToString() => GetText();
}
