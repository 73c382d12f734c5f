using Engine.UI;

namespace Game.Boxing;

/// <summary>Stick, punch and guard for a finger or a free mouse, while there is a fight. Held, the punch button trembles with the punch that it charges.</summary>
public sealed class UIMobileFightingControlsManager : Component
{
    private const float MostTrembling = 7;

    private readonly ScreenControls _panel = new() { Alpha = 0 };
    private readonly HoldButton _attack = new("punch", PlayerActions.Punch, 132) { Colour = Theme.Danger };

    public UIMobileFightingControlsManager()
    {
        _panel.Add(new Joystick(PlayerActions.Move).At(Anchor.BottomStart, 10, -10));
        _panel.Add(_attack.At(Anchor.BottomEnd, -40, -44));
        _panel.Add(new HoldButton("shield", PlayerActions.Guard, 104).At(Anchor.BottomEnd, -192, -36));
    }

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(_panel);
        _panel.ToBack();
    }

    protected override void OnDeactivated() => _panel.Remove();

    protected override void OnFrame()
    {
        var match = BoxingMinigameManager.Instance;
        _panel.Visible = match is { gameStarted: true } && GameWindow.Canvas.TopScreen is null;
        var charge = match?.Player is { State: FightingState.Charging } boxer ? MathF.Min(1, boxer.StateTime / 0.75f) : 0;
        _attack.Tremble(MostTrembling * charge);
    }
}
