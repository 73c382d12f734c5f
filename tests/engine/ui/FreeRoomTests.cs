/*
 * Checks where FreeRoom.Nearest puts a bubble among taken rectangles on a fixed screen; each row
 * gives the wanted corner, the expected corner and the cards as text.
 */
using Engine.UI;

namespace Tests.Engine.UI;

public sealed class FreeRoomTests
{
    private static readonly Rect Screen = new(0, 0, 1000, 600);

    /// <summary>A bubble of 200 by 100 on a screen of 1000 by 600.</summary>
    [Theory]
    [InlineData("it stays where nothing is", 300, 200, 300, 200, "")]
    [InlineData("what hangs over the edge is drawn in", 950, -40, 800, 0, "")]
    [InlineData("below a card, since that is the shortest way", 300, 380, 300, 420, "250 300 300 120")]
    [InlineData("not up, where it would leave the screen", 300, 20, 300, 140, "250 60 300 80")]
    [InlineData("not straight into the next card", 300, 200, 300, 60, "250 160 300 120; 250 280 300 320")]
    [InlineData("into the corner between two", 300, 200, 360, 250, "0 0 360 600; 0 0 1000 250")]
    [InlineData("where all is taken, it stays", 300, 200, 300, 200, "0 0 1000 600")]
    public void Words_go_to_the_nearest_place_that_is_free(string why, float x, float y, float expectedX, float expectedY, string taken)
    {
        // Cards are parted by semicolons and read as x, y, width, height; dropping empty entries
        // swallows the blank after a semicolon.
        var cards = taken.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static card => card.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(float.Parse).ToArray())
            .Select(static card => new Rect(card[0], card[1], card[2], card[3])).ToList();
        // Touching is not overlapping: in the third row the card ends at 300 + 120 = 420, and the
        // bubble may start at 420.
        var place = FreeRoom.Nearest(new(x, y, 200, 100), Screen, cards);
        Assert.True(place == new Vector2(expectedX, expectedY), $"{why}: {place}");
    }
}
