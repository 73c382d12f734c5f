/*
 * A window of news pages that pauses the game. The constructor builds one fixed set of widgets,
 * and Show fills them for a page number; the opening of the panel, the arrow and the main button
 * all lead there. _index remembers the page in view, from which GoOn decides whether to turn the
 * page or close.
 */
using Engine.UI;
using Game.Content;

namespace Game.Services;

/// <summary>A page of news. The picture is made when the page is shown; none leaves its place to the text.</summary>
public sealed record NewsPage(UiText Title, UiText Text, Func<Widget>? Picture = null);

/// <summary>News to page through, while the game waits.</summary>
public sealed class NewsPanel : Screen
{
    private const float PictureHeight = 280, TextHeight = 96;
    /// <summary>So many letters surely fit into the text's usual place. The panel grows for more.</summary>
    private const int UsualLength = 240;

    private readonly IReadOnlyList<NewsPage> _pages;
    private readonly Panel _picture = new(BoxStyle.Well with { Face = Theme.Colour("sky") });
    private readonly Label _title = new("", TextStyle.Heading) { Align = TextAlign.Centre };
    private readonly Label _text = new("", TextStyle.Body) { Wraps = true, Align = TextAlign.Centre };
    private readonly Label _place = new("", TextStyle.Small) { Align = TextAlign.Centre };
    private readonly IconButton _back;
    private readonly Button _next;
    private int _index;

    public NewsPanel(UiText heading, IReadOnlyList<NewsPage> pages)
    {
        (Name, PausesGame) = ("news", true);
        _pages = pages;
        _back = new IconButton("arrow_left", () => Show(_index - 1)) { Directional = true, Colour = Theme.Accent };
        _next = new Button(NoticeTexts.Next, GoOn);
        Add(new Frame(heading, () => CloseForGood(), "info")
        {
            _picture.Sized(float.NaN, PictureHeight), _title, _text,
            new Row(16) { _back, _place.Growing(), _next.Sized(200, 68) }.Sized(float.NaN, 74),
        }.Sized(700).At(Anchor.Centre));
        Add(new Label($"v{BuildDataAsset.Instance.GameVersion}", TextStyle.Hud with { Size = 17, OutlineWidth = 2 }).At(Anchor.BottomEnd, -22, -14));
        OnBack = () => CloseForGood();
        FirstFocus = _next;
        // Page 0 is filled in on opening, not in the constructor, so a listener added in between
        // hears of it through PageShown. The list must hold a page, as Show reads its entry
        // unchecked.
        Opened += () => Show(0);
    }

    /// <summary>The player has seen the page with this number.</summary>
    public event Action<int>? PageShown;

    private void GoOn()
    {
        if (_index + 1 < _pages.Count) Show(_index + 1);
        else CloseForGood();
    }

    private void Show(int index)
    {
        _index = index;
        var page = _pages[index];
        (_title.Text, _text.Text) = (page.Title, page.Text);
        // 240 letters still get the fixed height of 96; from 241 on the height is left open.
        _text.Sized(height: _text.Text.Now.Length > UsualLength ? float.NaN : TextHeight);
        _place.Text = _pages.Count > 1 ? $"{index + 1} / {_pages.Count}" : "";
        // The widgets are used again for each page, so the last picture must go or the new one
        // would join it.
        _picture.Clear();
        _picture.Visible = page.Picture is not null;
        if (page.Picture is { } make) _picture.Add(make().At(Anchor.Centre));
        _back.Alpha = index > 0 ? 1 : 0;
        // Transparency alone would leave the arrow to be pressed, and on page 0 it would ask for
        // page -1.
        _back.Interactable = index > 0;
        _next.Text = index + 1 < _pages.Count ? NoticeTexts.Next : NoticeTexts.Play;
        PageShown?.Invoke(index);
    }
}
