using Engine.Input;
using Engine.Platform;
using Game;
using Game.Avatar;
using Game.Minigames;
using Game.Testing;
using Game.Vehicles;
using Game.World;

namespace Playthroughs;

/// <summary>What a scripted player does on his feet, and how he gets back onto them.</summary>
public sealed partial class Player
{
    /// <summary>Presses anything for so long. Afterwards a player must find back to his feet and walk on.</summary>
    private void Fumble(float seconds)
    {
        var fumbler = new Fumbler(_input, Luck);
        for (var left = seconds; left > 0 && !App.IsQuitting; left -= FrameTime)
        {
            fumbler.Press(Glance);
            Frame();
        }
        _input.ReleaseAll();
        Console.WriteLine($"{fumbler.Actions} actions, then in {Scenes.Active.Name}, {Text(Facts.Get("state"))}, panel {Text(Facts.Get("panel"))}");
        WalkOn();
    }

    /// <summary>Closes what is open, gets out of what he sits in, and takes some steps in whichever direction is free.</summary>
    private void WalkOn()
    {
        const float patience = 90, farEnough = 3, waysTried = 10;
        Control[] ways = [Control.W, Control.D, Control.S, Control.A];
        for (var left = patience; left > 0; left--)
        {
            if (App.IsQuitting) return;
            if (GameWindow.Canvas.TopScreen is not null) _input.Tap((int)left % 3 == 0 ? Control.Enter : Control.Escape);
            // His last key may have said yes to a minigame.
            else if (MinigamePause.Instance is not null) LeaveMinigame();
            else if (Scenes.Active.BuildIndex != CityScene.BuildIndex)
            {
                // What he has just chosen may still begin behind the curtain.
                Wait(2);
                Cheats.GoToScene("City");
                Wait(5);
            }
            else if (RaceCarPhysics.PlayerCar is not null) _input.Tap(Control.E);
            // In the cannon.
            else if (PlayerController.Instance is { } seated && seated.CurrentState == seated.States.InCar) _input.Tap(Control.Escape);
            // Between a wall and a car he gets nowhere, but the car does.
            else if (left < patience && left % waysTried == 0 && Facts.Get("carInReach") is not null) DriveAway(left % (2 * waysTried) == 0 ? Control.W : Control.S);
            else _input.Hold(ways[(int)left / 2 % 4], 1);
            var from = PlayerController.Instance?.Transform.Position;
            Wait(1);
            if (PlayerController.Instance is not { } hero || from is not { } start || hero.CurrentState == hero.States.InCar) continue;
            var below = CityScene.Plan.HeightAt(hero.Transform.Position.X, hero.Transform.Position.Z) - hero.Transform.Position.Y;
            if (below > 1) throw new ScriptException($"the hero is {below:0.0} m under the ground at {hero.Transform.Position}");
            if (Vector3.Distance(start with { Y = 0 }, hero.Transform.Position with { Y = 0 }) < farEnough) continue;
            _input.ReleaseAll();
            return;
        }
        throw new ScriptException($"after {patience} s he can't walk on: {Text(Facts.Get("state"))}, panel {Text(Facts.Get("panel"))}");
    }

    /// <summary>Out of the car that shuts him in, he gets a little later.</summary>
    private void DriveAway(Control pedal)
    {
        _input.Tap(Control.E);
        if (!Comes(static () => RaceCarPhysics.PlayerCar is not null, patience: 5)) return;
        foreach (var pressed in (ReadOnlySpan<Control>)[pedal, Control.Space])
        {
            _input.Hold(pressed, 1.5f);
            Wait(1.5f);
        }
    }

    /// <summary>By the last button of the pause menu. If something else comes up meanwhile, he tries again.</summary>
    private void LeaveMinigame()
    {
        var towardsYes = GameWindow.Canvas.RightToLeft ? Control.Left : Control.Right;
        foreach (var key in (ReadOnlySpan<Control>)[Control.Escape, Control.Down, Control.Down, Control.Down, Control.Enter, towardsYes, Control.Enter])
        {
            _input.Tap(key);
            Wait(0.4f);
        }
    }

    private void Walk(string goal, float patience, float reach)
    {
        var walker = new Walker(goal);
        for (var left = patience; left > 0 && walker.Away > reach; left -= FrameTime)
        {
            walker.Press(_input, Glance);
            Frame();
        }
        if (walker.Away > reach) throw new ScriptException($"after {patience} s {goal} is still {walker.Away:0.0} m away");
    }
}
