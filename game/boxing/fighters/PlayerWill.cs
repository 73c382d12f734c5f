using Engine.Rendering;

namespace Game.Boxing;

/// <summary>The player's buttons. Holding the punch charges a heavy one, once the first has been thrown.</summary>
public sealed class PlayerWill : IFightingWill
{
    private bool _wishesPunch, _isSpent;

    public bool IsCharging => PlayerActions.Punch.Held && !_isSpent;
    public bool WantsToBlock => PlayerActions.Guard.Held;

    public Vector3 Walk(FightingCharacter me)
    {
        var stick = PlayerActions.Move.Value;
        var ahead = Vector3.Normalize(Cameras.View.Forward with { Y = 0 });
        return ahead * stick.Y + Cameras.View.Right * stick.X;
    }

    /// <summary>A press during a punch is not lost: it throws the next one.</summary>
    public void Listen()
    {
        _wishesPunch |= PlayerActions.Punch.Pressed;
        _isSpent &= PlayerActions.Punch.Held;
    }

    /// <summary>The heavy punch is on its way: only a new press begins another.</summary>
    public void Release() => _isSpent = true;

    public bool TakePunch(FightingCharacter me)
    {
        var wish = _wishesPunch;
        _wishesPunch = false;
        return wish;
    }
}
