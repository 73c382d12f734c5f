namespace Game.Progression;

/// <summary>The cars that the player is given for reaching a level.</summary>
public sealed class ReawrdedCarsHolderSO : SingletonAsset<ReawrdedCarsHolderSO>
{
    public Dictionary<int, EntityId> RewardedCarsWithRequiredLevels { get; set; } = [];
}
