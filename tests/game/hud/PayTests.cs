using Engine.UI;
using Game;
using Game.Hud;
using Game.Missions;

namespace Tests.Game.Hud;

public sealed class PayTests : GameTest
{
    [Fact]
    public void What_a_job_has_paid_stands_below_the_stars_of_a_chase()
    {
        GameHud.Hidden.Clear();
        GameWindow.Canvas.Resize(1280, 720);
        var hud = new SceneObject("Display").Add(new GameHud());
        new SceneObject("Pay").Add(new MissionCompleteUI());
        var stars = new Widget().Sized(400, 170);
        hud[HudPlace.Top].Add(stars);
        Frames(2);
        GameWindow.Canvas.Update(0.1f);

        MissionsSharedEvents.RaiseOnMissionReward(100, 10, 0);
        for (var i = 0; i < 20; i++)
        {
            GameWindow.Canvas.Update(0.1f);
            Frames(3);
        }

        var pay = GameWindow.Canvas.Hud.Children.Single(static widget => widget.Name == "job done");
        Assert.True(pay.Visible);
        Assert.InRange(pay.Bounds.Y + pay.Shift.Y, hud[HudPlace.Top].Bounds.Bottom, 300);
    }
}
