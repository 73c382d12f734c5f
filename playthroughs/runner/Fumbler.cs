using Engine.Input;
using Game;

namespace Playthroughs;

/// <summary>
/// Plays like a child that has got hold of keys, mouse, gamepad and glass: anything, at any time. Mostly it runs or
/// drives about, since a player who only presses buttons never gets anywhere.
/// </summary>
internal sealed class Fumbler(ScriptedInput input, Random luck)
{
    private static readonly Control[] Ways = [Control.W, Control.W, Control.W, Control.A, Control.S, Control.D, Control.Up, Control.Left, Control.Right];
    private static readonly Control[] Keys =
        [.. Enum.GetValues<Control>().Where(static control => control is > Control.None and < Control.F1 or >= Control.Up and <= Control.Tab or >= Control.LeftShift and <= Control.LeftAlt)];
    private static readonly Control[] Buttons = [.. Enum.GetValues<Control>().Where(static control => control >= Control.MouseLeft)];

    private float _pause;

    public int Actions { get; private set; }

    public void Press(float seconds)
    {
        if ((_pause -= seconds) > 0) return;
        _pause = luck.NextSingle() * 0.7f;
        Actions++;
        switch (luck.Next(20))
        {
            case < 8: input.Hold(Any(Ways), 0.2f + luck.NextSingle() * 3); break;
            case < 10: input.Look(new(luck.Next(-700, 700), luck.Next(-150, 150))); break;
            case < 12: input.Tap(luck.Next(2) == 0 ? Control.E : Control.Enter); break;
            case < 15: input.Hold(Any(Keys), luck.NextSingle()); break;
            case < 16: input.Hold(Any(Buttons), luck.NextSingle()); break;
            case < 18: input.Click(Point()); break;
            case < 19: input.Drag(Point(), Point(), 0.1f + luck.NextSingle()); break;
            default: input.Touch(Point(), Point(), 0.1f + luck.NextSingle() * 2); break;
        }
    }

    private Control Any(Control[] controls) => controls[luck.Next(controls.Length)];
    private Vector2 Point() => new(luck.Next(GameWindow.Width), luck.Next(GameWindow.Height));
}
