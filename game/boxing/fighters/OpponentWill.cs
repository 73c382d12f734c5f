namespace Game.Boxing;

/// <summary>
/// A boxer's own head: he closes in, throws a series, takes a look, covers up after he was hit, and backs off when he is
/// out of breath. How he does all this is in his <see cref="FightingStyle"/>.
/// </summary>
public sealed class OpponentWill(FightingStyle style) : IFightingWill
{
    private const float ComesNear = 1.12f, KeepsAway = 2.4f, SeesChargeAfter = 0.55f, GuardAgainstPunch = 0.4f;

    private double _nextPunch, _guardUntil, _chargesUntil, _awayUntil;
    private float _side = 1, _lastSeen;
    private int _leftInSeries;
    private bool _isTired, _hasSeenCharge;

    public bool IsCharging => Clock.Now < _chargesUntil;
    public bool WantsToBlock => Clock.Now < _guardUntil;

    /// <summary>He was hit: he reels, and may cover up before he thinks of punching.</summary>
    public void Remember(bool blocked)
    {
        if (blocked) return;
        _nextPunch = Math.Max(_nextPunch, Clock.Now + style.hitTakenRecoveryTime);
        if (Chance.Rules.NextSingle() > style.CoversUp) return;
        var (shortest, longest) = style.BlockTime;
        _guardUntil = Clock.Now + style.hitTakenRecoveryTime + float.Lerp(shortest, longest, Chance.Rules.NextSingle());
    }

    public Vector3 Walk(FightingCharacter me)
    {
        if (me.Opponent is not { } other) return Vector3.Zero;
        Watch(other);
        var way = (other.Transform.Position - me.Transform.Position) with { Y = 0 };
        var distance = way.Length();
        way /= MathF.Max(0.01f, distance);
        _isTired = me.Energy < style.attackEnergyCost || _isTired && me.Energy < style.attackEnergyCost * 2.5f;
        if (Chance.Rules.NextSingle() < 0.004f) _side = -_side;
        var aside = Rotations.RightOf(way) * (_side * style.Circling);
        if (_isTired || Clock.Now < _awayUntil) return distance < KeepsAway ? Vector3.Normalize(aside - way) : aside;
        return distance > ComesNear ? Vector3.Normalize(way + aside * 0.6f) : aside * 0.6f;
    }

    public bool TakePunch(FightingCharacter me)
    {
        if (_isTired || !me.IsInReach || Clock.Now < _nextPunch) return false;
        if (_leftInSeries <= 0)
        {
            if (me.IsAbleToPowerAttack && Chance.Rules.NextSingle() < style.Charges)
            {
                _chargesUntil = Clock.Now + FightingCharacter.ChargeTime + 0.1f;
                _nextPunch = _chargesUntil + style.Pause;
                return false;
            }
            _leftInSeries = Chance.Rules.Next(style.Series.Fewest, style.Series.Most + 1);
        }
        _nextPunch = Clock.Now + style.attackCooldown;
        if (--_leftInSeries > 0) return true;
        // The time to answer him.
        _nextPunch += style.Pause * (0.75f + Chance.Rules.NextSingle() * 0.5f);
        if (style.StepsBack) _awayUntil = _nextPunch - 0.4f;
        return true;
    }

    /// <summary>Decides once for each of the other one's punches whether he has seen it coming.</summary>
    private void Watch(FightingCharacter other)
    {
        var begins = other.StateTime < _lastSeen;
        _lastSeen = other.StateTime;
        if (begins) _hasSeenCharge = false;
        if (begins && other.State == FightingState.Punching && Chance.Rules.NextSingle() < style.Foresight) _guardUntil = Clock.Now + GuardAgainstPunch;
        // A heavy punch takes so long that an opponent who is no beginner looks for cover, or is quicker.
        if (other.State != FightingState.Charging || _hasSeenCharge || other.StateTime < SeesChargeAfter) return;
        _hasSeenCharge = true;
        if (Chance.Rules.NextSingle() < style.CoversUp) _guardUntil = Clock.Now + FightingCharacter.ChargeTime - SeesChargeAfter + GuardAgainstPunch;
    }
}
