/*
 * Checks how the places of the hud give way to one another and to an open panel. Frames and canvas
 * updates are separate clocks, so the tests drive both by hand.
 */
using Engine.UI;
using Game;
using Game.Hud;

namespace Tests.Game.Hud;

public sealed class GameHudTests : GameTest
{
    [Theory]
    [InlineData(180, true)]
    [InlineData(480, false)]
    public void His_goals_stay_below_what_he_is_offered_where_there_is_room(float height, bool seen)
    {
        var hud = new SceneObject("Display").Add(new GameHud());
        hud[HudPlace.Offer].Add(new Widget().Sized(340, height));
        // The canvas is updated between two frames, so the hud has a frame left in which to act on
        // the new layout.
        Frames(1);
        GameWindow.Canvas.Update(0.1f);
        Frames(1);
        Assert.Equal(seen, hud[HudPlace.Task].Visible);
    }

    [Fact]
    public void What_is_announced_waits_while_he_reads_a_panel()
    {
        var hud = new SceneObject("Display").Add(new GameHud());
        var word = new Widget().Sized(300, 80);
        hud.Run(HudRoom.Announce(word, 2));
        Pass(1);
        Assert.Equal(1, hud[HudPlace.Announced].Alpha);
        var panel = new Screen();
        GameWindow.Canvas.Open(panel);
        // Five seconds are longer than the two of the announcement; it is hidden but not over,
        // because its time stands still behind the panel.
        Pass(5);
        Assert.Equal((0f, true), (hud[HudPlace.Announced].Alpha, HudRoom.IsAnnouncing));
        panel.CloseForGood();
        Pass(0.8f);
        Assert.Equal((1f, true), (hud[HudPlace.Announced].Alpha, HudRoom.IsAnnouncing));
        Pass(2);
        Assert.False(HudRoom.IsAnnouncing);

        static void Pass(float seconds)
        {
            for (; seconds > 0; seconds -= 0.1f)
            {
                Frames(1, 0.1f);
                GameWindow.Canvas.Update(0.1f);
            }
        }
    }
}
