using System.Numerics;
using Engine;

namespace Game.Boxing;

/// <summary>
/// A boxer's own head: he closes in, punches, lifts his guard after he was hit, and backs off when he is out of breath.
/// The hard ones charge now and then, and see a charged punch coming.
/// </summary>
public sealed class OpponentWill(FightingStyle style) : IFightingWill
{
    private const float ComesNear = 1.12f, KeepsAway = 2.4f, Circling = 0.35f;

    private double _nextPunch, _guardUntil, _chargesUntil;
    private float _side = 1;
    private bool _isTired;

    public bool IsCharging => Clock.Now < _chargesUntil;
    public bool WantsToBlock => Clock.Now < _guardUntil;

    /// <summary>He was hit: he reels, and covers up before he thinks of punching.</summary>
    public void Remember(bool blocked)
    {
        if (blocked) return;
        var (shortest, longest) = style.BlockTime;
        _guardUntil = Clock.Now + style.hitTakenRecoveryTime + float.Lerp(shortest, longest, Random.Shared.NextSingle()) * (Random.Shared.NextSingle() < GuardChance ? 1 : 0);
        _nextPunch = Clock.Now + style.hitTakenRecoveryTime;
    }

    public Vector3 Walk(FightingCharacter me)
    {
        if (me.Opponent is not { } other) return Vector3.Zero;
        var way = (other.Transform.Position - me.Transform.Position) with { Y = 0 };
        var distance = way.Length();
        way /= MathF.Max(0.01f, distance);
        _isTired = me.Energy < style.attackEnergyCost || _isTired && me.Energy < style.attackEnergyCost * 2.5f;
        if (Random.Shared.NextSingle() < 0.004f) _side = -_side;
        var aside = new Vector3(-way.Z, 0, way.X) * (_side * Circling);
        if (_isTired) return distance < KeepsAway ? aside - way : aside;
        return distance > ComesNear ? way : aside * 0.4f;
    }

    public bool TakePunch(FightingCharacter me)
    {
        if (_isTired || !me.IsInReach || Clock.Now < _nextPunch) return false;
        if (style.difficulty == AIFightingCharacterDifficulty.Hard && me.IsAbleToPowerAttack && Random.Shared.Next(5) == 0)
        {
            _chargesUntil = Clock.Now + FightingCharacter.ChargeTime + 0.2f;
            return false;
        }
        // Series of two or three, then a pause in which the other one may answer.
        _nextPunch = Clock.Now + style.attackCooldown + (Random.Shared.Next(3) == 0 ? style.Hesitation * 3 : style.Hesitation * 0.4f);
        return true;
    }

    private float GuardChance => style.difficulty switch
    {
        AIFightingCharacterDifficulty.Easy => 0.25f,
        AIFightingCharacterDifficulty.Medium => 0.5f,
        _ => 0.7f,
    };
}
