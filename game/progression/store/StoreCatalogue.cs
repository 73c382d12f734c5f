namespace Game.Progression;

public enum ProductType
{
    /// <summary>Can be bought again and again.</summary>
    Consumable = 0,
    /// <summary>Is the player's for good.</summary>
    NonConsumable = 1,
}

/// <summary>Something in the store that is paid with money.</summary>
/// <param name="Id">By which saved games know it.</param>
/// <param name="Cents">What it costs where nothing is cheaper.</param>
public sealed record StoreItem(string Id, StringLocalized Title, string Icon, int Cents, IReadOnlyList<Reward> Rewards)
{
    public ProductType ProductType { get; init; }
    /// <summary>So many percent cheaper than it was.</summary>
    public int SalePercent { get; init; }
    /// <summary>Worth a second look.</summary>
    public bool IsSpecial { get; init; }
    /// <summary>What else belongs to a player who buys this.</summary>
    public IReadOnlyList<string> DependencyList { get; init; } = [];
}

/// <summary>Coins for gems: the money is in the game already.</summary>
public sealed record LocalItem(string Id, uint Gems, uint Coins);

public sealed record StoreCategory(StringLocalized Name, string Icon)
{
    public IReadOnlyList<StoreItem> Items { get; init; } = [];
    public IReadOnlyList<LocalItem> LocalItems { get; init; } = [];
    /// <summary>The old store, which some players still have, goes without it.</summary>
    public bool IsNew { get; init; }
}

/// <summary>All that the store sells, as its shelves stand.</summary>
public sealed class StoreCatalogue : SingletonAsset<StoreCatalogue>
{
    public required IReadOnlyList<StoreCategory> Categories { get; init; }
    /// <summary>Offered to a player who has got to know the town.</summary>
    public required string FirstPack { get; init; }
    /// <summary>Offered to one who has that and is short of coins.</summary>
    public required string GemPack { get; init; }
    /// <summary>Offered at the car dealer's door.</summary>
    public required string CarOffer { get; init; }

    /// <summary>Those that stand in this player's store. Without a season there is no ticket for it.</summary>
    public IReadOnlyList<StoreCategory> Shelves =>
    [
        .. Categories.Where(static category => GameStore.IsNew || !category.IsNew)
            .Select(static category => OrvelPassManager.IsAvailable ? category : category with { Items = [.. category.Items.Where(static item => item.Rewards is not [VipTicketReward])] }),
    ];

    public IEnumerable<StoreItem> Items => Shelves.SelectMany(static category => category.Items);

    public StoreItem? Find(string id) => Items.FirstOrDefault(item => item.Id == id);
}
