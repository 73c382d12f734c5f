using Engine.Input;

namespace Game.Minigames;

/// <summary>Any key that one hits to get on with it.</summary>
public static class Impatience
{
    private static readonly InputAction[] Keys = [PlayerActions.Interact, PlayerActions.Jump, PlayerActions.TankGun];

    public static bool Shown()
    {
        if (GameWindow.Canvas.TopScreen is not null) return false;
        foreach (var action in Keys)
        {
            if (!action.Pressed) continue;
            action.Use();
            return true;
        }
        return false;
    }
}
