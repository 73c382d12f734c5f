using System.Text.RegularExpressions;
using Engine.Rendering;
using Topten.RichTextKit;

namespace Engine.UI;

/// <summary>
/// Colours inside a text: "Earn &lt;ui_gold&gt;500&lt;/&gt; coins". A tag names a colour of the palette, or says "small"; "&lt;/&gt;" ends it.
/// Anything else in angle brackets is text: it may come from outside.
/// </summary>
internal static partial class Markup
{
    private const string Small = "small";
    private const float SmallSize = 0.55f;

    [GeneratedRegex("<([a-z_]+|/)>")]
    private static partial Regex Tag();

    public static void AddTo(TextBlock block, string text, TextStyle style)
    {
        Style plain = new()
        {
            FontFamily = "Cairo",
            FontSize = style.Size,
            FontWeight = style.Weight,
            LineHeight = style.LineHeight / Fonts.Shared.NaturalLineHeight(style.Weight),
            TextColor = style.Colour.ToSkia(),
        };
        var current = plain;
        var from = 0;
        foreach (var tag in text.Contains('<') ? Tag().Matches(text) : Enumerable.Empty<Match>())
        {
            var name = tag.Groups[1].Value;
            if (name is not ("/" or Small) && !Colours.Has(name)) continue;
            if (tag.Index > from) block.AddText(text[from..tag.Index], current);
            from = tag.Index + tag.Length;
            current = name switch
            {
                "/" => plain,
                Small => plain.Modify(fontSize: style.Size * SmallSize),
                _ => plain.Modify(textColor: Theme.Colour(name).ToSkia()),
            };
        }
        if (from < text.Length) block.AddText(text[from..], current);
    }
}
