/*
 * Checks mirroring, canvas units, the sharing of room in rows, wrapping, markup, counters, flights
 * and icon files. Widgets are added to the canvas first, and Run must pass some frames before
 * their places, sizes or texts are read. Plain text widths are measured through Width, without a
 * canvas.
 */
using Engine.Platform;
using Engine.UI;

namespace Tests.Engine.UI;

public sealed class LayoutTests : UiTest
{
    [Fact]
    public void Right_to_left_mirrors_places_and_order_but_not_the_drivers_controls()
    {
        var first = new Widget().Sized(100, 50);
        var second = new Widget().Sized(60, 50);
        var row = new Row(10) { first, second }.At(Anchor.TopStart, 20, 5);
        var pedal = new Widget().Sized(80, 80).At(Anchor.BottomEnd, -10).NeverMirrored();
        Canvas.Hud.Add(row);
        Canvas.Hud.Add(pedal);
        Run(0.1f);
        // The second child starts after the row's offset, the first child and the gap: 20 + 100 +
        // 10 = 130.
        Assert.Equal((20, 20, 130), (row.Bounds.X, first.ToCanvas(default).X, second.ToCanvas(default).X));

        Canvas.RightToLeft = true;
        Run(0.1f);
        Assert.Equal(1280 - 20, row.Bounds.Right);
        // ToCanvas(default) still gives a left corner when mirrored: the row ends at 1260, so 1260
        // - 100 = 1160, then 1160 - 10 - 60 = 1090.
        Assert.Equal((1160, 1090), (first.ToCanvas(default).X, second.ToCanvas(default).X));
        Assert.Equal(1280 - 10, pedal.Bounds.Right);
    }

    /// <summary>
    /// The expected scale is the smaller of width / 1280 and height / 720: 2560 by 1080 gives
    /// min(2, 1.5) = 1.5, and so 2560 / 1.5 = 1706.67 units across.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1280, 1)]
    [InlineData(1920, 1080, 1280, 1.5f)]
    [InlineData(2560, 1080, 1706.67f, 1.5f)]
    [InlineData(800, 800, 1280, 0.625f)]
    public void Canvas_keeps_its_units_in_every_window(int width, int height, float units, float scale)
    {
        Canvas.Resize(width, height);
        Run(0.02f);
        Assert.Equal(units, Canvas.Size.X, 1);
        Assert.Equal(scale, Canvas.PixelsPerUnit, 3);
    }

    [Fact]
    public void Row_shares_what_is_left_and_squeezes_texts_when_nothing_is()
    {
        var fixedPart = new Widget().Sized(100, 40);
        var growing = new Widget().Growing();
        var row = new Row(10) { fixedPart, growing }.Sized(400, 40);
        var label = new Label("A very long sentence that can't possibly fit into so little room", TextStyle.Heading);
        var tight = new Row(10) { new Widget().Sized(100, 40), label, new Widget().Sized(100, 40) }.Sized(400, 40).At(Anchor.Centre);
        Canvas.Hud.Add(row);
        Canvas.Hud.Add(tight);
        Run(0.02f);
        Assert.Equal(290, growing.Size.X);
        // Two fixed widgets and two gaps leave 400 - 200 - 20 = 180. The last child ends at 400
        // although the row is centred, since Bounds counts from the parent.
        Assert.Equal(180, label.Size.X, 1);
        Assert.Equal(400, tight.Children[2].Bounds.Right, 1);
    }

    [Fact]
    public void Texts_follow_the_language_and_arabic_wraps_inside_its_width()
    {
        var label = new Label(new UiText(() => Canvas.RightToLeft ? "أعد الدجاجات الست إلى المزرعة واربح 500 عملة" : "Go")) { Wraps = true };
        Canvas.Hud.Add(new Column { label }.Sized(200));
        Run(0.02f);
        // The height of one line, taken while the text is still "Go"; the label asks its function
        // again after the switch.
        var line = label.Size.Y;
        Canvas.RightToLeft = true;
        Run(0.02f);
        Assert.InRange(label.Size.Y, line * 1.9f, line * 4);
    }

    [Fact]
    public void Digits_all_have_one_width_so_counters_do_not_tremble()
    {
        Assert.Equal(Width("1,111"), Width("8,888"));
    }

    [Fact]
    public void Only_colours_of_the_palette_are_markup()
    {
        Assert.Equal(Width("Dinner at home?"), Width("Dinner at <ui_gold>home</>?"));
        // An unknown tag stays visible as text, so it adds width.
        Assert.True(Width("Dinner at <home>?") > Width("Dinner at home?"));
    }

    /// <summary>A text from outside may have been cut anywhere.</summary>
    [Theory]
    [InlineData("Hello \ud83d")]
    [InlineData("Hello \ud83d…")]
    [InlineData("\ude00 Hello")]
    public void Half_a_character_stops_no_text(string text) => Assert.True(Width(text) >= Width("Hello"));

    private static float Width(string text) => TextPainter.Lay(text, TextStyle.Hud, float.PositiveInfinity, TextAlign.Start, false).Size.X;

    [Theory]
    [InlineData(0, 1_250)]
    [InlineData(9_000_000_000, 3)]
    public void Counter_runs_and_arrives_exactly(long from, long to)
    {
        var counter = new Counter("coin");
        Canvas.Hud.Add(counter);
        counter.Set(from, atOnce: true);
        Run(0.05f);
        counter.Set(to);
        // Too short for the count to arrive, so the text must still differ. 9,000,000,000 lies
        // beyond int and beyond the range where a float holds each whole number.
        Run(0.1f);
        var shown = counter.Find<Label>()!.Text.Now;
        Assert.NotEqual(to.ToString("N0"), shown);
        Run(1.5f);
        Assert.Equal(to.ToString("N0"), counter.Find<Label>()!.Text.Now);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Flight_delivers_each_piece_once_and_goes(bool watched)
    {
        var arrived = new List<int>();
        Canvas.Overlay.Add(new Flight("coin", 5, new(100, 100), Canvas.Hud) { Arrived = watched ? arrived.Add : null });
        Run(3);
        Assert.Equal(watched ? [0, 1, 2, 3, 4] : [], arrived);
        Assert.Empty(Canvas.Overlay.Children);
    }

    [Fact]
    public void Every_icon_can_be_read()
    {
        var files = Directory.GetFiles(AssetFolder.PathOf("icons"), "*.icon");
        // Assert.All passes on an empty list, so a folder without icons would go unnoticed.
        Assert.NotEmpty(files);
        Assert.All(files, file => IconDrawing.Read(file));
    }
}
