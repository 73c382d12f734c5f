/*
 * Checks that texts follow the chosen language, fall back where a translation or a language is
 * missing, and are complete for all languages. Index 0 is English and index 1 Arabic, which is
 * written from the right. The language outlives a single assertion as shared state, so the tests
 * that switch it end on index 0.
 */
using Engine.Input;
using Engine.UI;
using Game.Content;
using Game.Foundation;

namespace Tests.Game.Foundation;

public class LanguageTests : GameTest
{
    private const string Lanterns = "فوانيس";

    [Fact]
    public void A_switch_of_the_language_changes_texts_on_the_screen_and_their_side()
    {
        using var canvas = new Canvas(new InputHub());
        var label = new Label(new StringLocalized("Lanterns", Lanterns));
        canvas.Hud.Add(label);
        // The label gets no new text after this: its wording and the side of the canvas must both
        // change through the language alone.
        ScreenLanguage.Follow(canvas);
        LocalizationResource.SetLanguage(0);
        Assert.Equal(("Lanterns", false), (label.Text.Now, canvas.RightToLeft));
        LocalizationResource.NextLanguage();
        Assert.Equal((Lanterns, true), (label.Text.Now, canvas.RightToLeft));
        // There are two languages, so the one after the last is the first again.
        LocalizationResource.NextLanguage();
        Assert.Equal(("Lanterns", false), (label.Text.Now, canvas.RightToLeft));
    }

    [Fact]
    public void Missing_translations_and_languages_fall_back()
    {
        LocalizationResource.SetLanguage(1);
        Assert.Equal("Only English", new StringLocalized("Only English", "").GetText());
        Assert.Equal("", new StringLocalized().GetText());
        // Index 2 is past the last language, and the choice made before stays.
        LocalizationResource.SetLanguage(2);
        Assert.Equal(1, LocalizationResource.CurrentLanguageIndex);
        // Written straight into the save, past the check in SetLanguage, as a damaged save could
        // hold it. Reading then falls back to English.
        Save.CurrentLanguageIndex = 99;
        Assert.Equal(("Lanterns", "en"), (new StringLocalized("Lanterns", Lanterns).GetText(), LocalizationResource.GetCurrentLanguage().code));
        LocalizationResource.SetLanguage(0);
    }

    /// <summary>
    /// Arabic has forms for one, for two, for few and for many, and the last two digits decide:
    /// 1103 ends in 03 and takes the same form as 5, while 20 takes another.
    /// </summary>
    [Theory]
    [InlineData(1, "1 gem", "جوهرة واحدة")]
    [InlineData(2, "2 gems", "جوهرتان")]
    [InlineData(5, "5 gems", "5 جواهر")]
    [InlineData(20, "20 gems", "20 جوهرة")]
    [InlineData(1103, "1,103 gems", "1,103 جواهر")]
    public void A_word_takes_the_form_of_its_number(long number, string english, string arabic)
    {
        LocalizationResource.SetLanguage(0);
        Assert.Equal(InOneLine(english), RewardTexts.Gems.Counted(number).Now);
        LocalizationResource.SetLanguage(1);
        Assert.Equal(InOneLine(arabic), RewardTexts.Gems.Counted(number).Now);
        LocalizationResource.SetLanguage(0);

        // Counted texts are held together by no-break spaces, so the plain spaces of the cases are
        // replaced before comparing.
        static string InOneLine(string text) => text.Replace(' ', '\u00A0');
    }

    /// <summary>Who adds a text and forgets its Arabic would show English to half of the players.</summary>
    [Fact]
    public void Every_text_of_the_game_is_there_in_every_language()
    {
        // GetFields sees public fields only. Each text carries the name of its type and field, so
        // that a failure tells where to look.
        var texts = typeof(MenuTexts).Assembly.GetTypes().Where(type => type.Namespace == "Game.Content")
            .SelectMany(type => type.GetFields().Where(field => field.IsStatic).Select(field => (Where: $"{type.Name}.{field.Name}", Value: field.GetValue(null))))
            .SelectMany(found => found.Value switch
            {
                StringLocalized text => [(found.Where, text)],
                IEnumerable<StringLocalized> list => list.Select(text => (found.Where, text)),
                _ => [],
            }).ToList();
        // Without this, a changed namespace would leave nothing to check and the test would still
        // pass.
        Assert.NotEmpty(texts);
        var languages = LocalizationResource.Instance.Languages.Length;
        Assert.Empty(texts.Where(found => found.text.texts.Length != languages || found.text.texts.Any(string.IsNullOrWhiteSpace)).Select(found => found.Where));
    }
}
