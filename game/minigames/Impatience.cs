using Engine.Input;

namespace Game.Minigames;

/// <summary>Any key that one hits to get on with it, or a finger on the picture.</summary>
public static class Impatience
{
    private static readonly InputAction[] Keys = [PlayerActions.Skip, PlayerActions.Fire];

    private static bool _touches;

    /// <summary>To be asked in each frame.</summary>
    public static bool Shown()
    {
        var touched = _touches;
        _touches = GameWindow.Input.Pointers.Any(static pointer => pointer is { Id: not Pointer.Mouse, Down: true });
        if (GameWindow.Canvas.TopScreen is not null) return false;
        if (_touches && !touched) return true;
        return Array.Exists(Keys, static key => key.Take());
    }
}
