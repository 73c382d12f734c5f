/*
 * Checks how the hud answers to missions and money: its side buttons go during a job, its coin
 * counter runs to the balance, and reward and messages stack below the top place. The mission
 * events are raised directly, with no mission being played.
 */
using Engine.Platform;
using Engine.UI;
using Game;
using Game.Hud;
using Game.Missions;
using Game.Progression;

namespace Tests.Game.Hud;

public sealed class PayTests : GameTest
{
    [Fact]
    public void A_job_takes_the_buttons_beside_the_street_and_gives_them_back()
    {
        var display = new SceneObject("Display");
        var hud = display.Add(new GameHud());
        display.Add(new HandleTopRightUI());
        Frames(2);
        Assert.True(hud[HudPlace.Side].Visible);
        MissionsSharedEvents.RaiseOnMissionStarted(new Mission_Gatayef { Icon = "sweets", Title = new(), Order = new(), MissionSettings = new() });
        Assert.False(hud[HudPlace.Side].Visible);
        MissionsSharedEvents.RaiseOnMissionEnded(MissionEndState.Fail, "");
        Assert.True(hud[HudPlace.Side].Visible);
    }

    [Fact]
    public void The_balance_on_the_screen_follows_the_wallet()
    {
        var hud = new SceneObject("Display").Add(new GameHud());
        var shown = (Counter)hud.Coins.Widget;
        foreach (var change in (Action[])[static () => EconomySystem.AddCoinsNoModifiers(2500), static () => EconomySystem.SubtractCoins(700)])
        {
            change();
            // The counter runs towards the balance over time; 40 updates give it 4 seconds, once
            // upwards and once downwards.
            for (var i = 0; i < 40; i++) GameWindow.Canvas.Update(0.1f);
            Assert.Equal(Save.Coins, shown.Shown);
        }
    }

    [Fact]
    public void What_comes_for_a_while_hangs_below_what_is_there_and_the_next_message_waits()
    {
        // Holds on the hud are static, and the positions checked below depend on the size of the
        // canvas, so both are set first.
        GameHud.Hidden.Clear();
        GameWindow.Canvas.Resize(1280, 720);
        var hud = new SceneObject("Display").Add(new GameHud());
        new SceneObject("Pay").Add(new MissionCompleteUI());
        hud[HudPlace.Top].Add(new Widget().Sized(400, 170));
        var messages = SnackBar.I!;
        messages.Show(new("Low on fuel", time: 5));
        Pass(0.5f);

        MissionsSharedEvents.RaiseOnMissionReward(100, 10, 0);
        Pass(0.5f);
        messages.Show(new("It waits for its turn"));
        Pass(0.5f);

        var (message, pay) = (messages.Message.OnCanvas, hud[HudPlace.Announced].OnCanvas);
        // From the top down come the widget, the message and the pay, each beginning no higher
        // than the one above it ends.
        Assert.InRange(message.Y, hud[HudPlace.Top].Bounds.Bottom, 250);
        Assert.InRange(pay.Y, message.Bottom, 400);
        Assert.InRange(pay.Height, 50, 200);
        // The second message is not yet in the record, because the first has its 5 seconds and not
        // much more than one has passed.
        Assert.Equal("Low on fuel\n", Facts.Get("toast"));
    }

    private static void Pass(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.05f)
        {
            // Three frames at 60 a second are the same 0.05 seconds, so the canvas and the game
            // keep equal time.
            GameWindow.Canvas.Update(0.05f);
            Frames(3);
        }
    }
}
