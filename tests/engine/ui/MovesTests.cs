/*
 * Plays toasts and fades on a canvas and checks what has happened by a given moment.
 */
using Engine.UI;

namespace Tests.Engine.UI;

public sealed class MovesTests : UiTest
{
    [Fact]
    public void Each_message_is_heard_when_it_appears()
    {
        var heard = 0;
        Canvas.Sounded += sound => heard += sound == UiSound.Message ? 1 : 0;
        var messages = new Toasts();
        Canvas.Overlay.Add(messages);
        foreach (var words in (string[])["Parked.", "Sold!", "Parked."]) messages.Show(words, seconds: 1);
        Run(0.5f);
        Assert.Equal(1, heard);
        Run(2);
        Assert.Equal(2, heard);
    }

    [Fact]
    public void What_is_shown_again_while_it_still_fades_stays()
    {
        var stars = new Widget().Sized(10, 10);
        Canvas.Hud.Add(stars);
        stars.FadeOut(0.25f);
        Run(0.1f);
        // Comes 0.1 seconds into a fade of 0.25; the run after it passes the moment when the first
        // fade would have ended and hidden the widget.
        stars.FadeIn(0.25f);
        Run(1);
        Assert.Equal((true, 1f), (stars.Visible, stars.Alpha));
    }
}
