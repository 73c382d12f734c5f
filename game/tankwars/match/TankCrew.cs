using Engine.Animation;
using Game.Content;
using Game.Progression;

namespace Game.TankWars;

/// <summary>A crew's name, colours and character.</summary>
public sealed class TankCrew : DataAsset
{
    public required StringLocalized Title { get; init; }
    public required StringLocalized Motto { get; init; }
    public required string Paint { get; init; }
    /// <summary>The hero looks out of his own hatch, in what he wears today.</summary>
    public Outfit Commander { get => field ?? Wardrobe.Worn; init; }
    public required Voice Voice { get; init; }

    public float Health { get; init; } = 100;
    /// <summary>Of a shell that hits squarely.</summary>
    public float AttackDamage { get; init; } = 34;

    /// <summary>Metres from which it likes to fight.</summary>
    public float KeepsAway { get; init; } = 18;
    /// <summary>How far its shells go astray, in metres for each metre of distance.</summary>
    public float Scatter { get; init; }
    /// <summary>The longest that it waits with a shot, in seconds.</summary>
    public float Hesitation { get; init; }
    /// <summary>With so little of its health left it looks for repairs, or runs.</summary>
    public float GivesUpAt { get; init; }
    /// <summary>How readily it turns aside for more power: 0 never, 1 always.</summary>
    public float GreedForPower { get; init; }
}
