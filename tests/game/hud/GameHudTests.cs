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
        Frames(1);
        GameWindow.Canvas.Update(0.1f);
        Frames(1);
        Assert.Equal(seen, hud[HudPlace.Task].Visible);
    }
}
