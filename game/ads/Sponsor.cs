namespace Game.Ads;

/// <summary>A business of the town that pays for a card.</summary>
public sealed class Sponsor : DataAsset
{
    public required StringLocalized Brand { get; init; }
    public required StringLocalized Slogan { get; init; }
    /// <summary>What they answer to a player who asks for more.</summary>
    public required StringLocalized Reply { get; init; }
    /// <summary>The colour of the card, from the palette.</summary>
    public required string Colour { get; init; }
    public required StageProp[] Stage { get; init; }
}
