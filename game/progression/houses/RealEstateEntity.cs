using Game.Saves;

namespace Game.Progression;

/// <summary>A house that can be bought. Its object's name stands for it in the event log.</summary>
public sealed class RealEstateEntity : EntityBase
{
    public StringLocalized Title { get; init; } = new();
    public StringLocalized Greeting { get; init; } = new();
    public int GarageCapacity { get; init; } = 2;
    public uint PriceCoins { get; init; } = 100;
    public uint PriceGems { get; init; } = 100;
    public string region { get; init; } = "";
    public bool isOwned { get; init; }

    public RealEstateData Data
    {
        get
        {
            var data = SaveDataManager.SaveData.realEstatesContainer.GenerateEntityData(id);
            if (isOwned) data.Purchase();
            return data;
        }
    }
}
