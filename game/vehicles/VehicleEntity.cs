using Game.Saves;
using Game.World;

namespace Game.Vehicles;

/// <summary>A car that can be owned.</summary>
public sealed class VehicleEntity : EntityBase
{
    public string vehicleName { get; init; } = "";
    /// <summary>What it drives and sells like.</summary>
    public CarDesign? Design { get; init; }
    public uint PriceCoins { get; init; }
    /// <summary>The name of its picture among the icons.</summary>
    public string icon { get; init; } = "";
    public bool CanDriveWithoutPurchase { get; set; }
    /// <summary>Belongs to the player from the start, or was given to him.</summary>
    public bool isOwned { get; set; }

    /// <summary>The hero may get in. Asking leaves no trace in the saved game.</summary>
    public bool MayBeDriven => CanDriveWithoutPurchase || isOwned || SaveDataManager.SaveData.vehicleDataContainer.GetEntityData(id)?.isPurchased == true;

    public VehicleData Data
    {
        get
        {
            var data = SaveDataManager.SaveData.vehicleDataContainer.GenerateEntityData(id);
            if (isOwned) data.Purchase();
            return data;
        }
    }

    public uint GetPrice() => CarDesign.PriceToday(PriceCoins);

    /// <summary>Everything on the car that goes by its owner looks again.</summary>
    public void ShowNewOwner()
    {
        Object.Active = false;
        Object.Active = true;
    }

    /// <summary>Puts an owned car where it was left, or else where there is room for it.</summary>
    public void SetPosition()
    {
        if (!Data.isPurchased || Design is null) return;
        var (position, rotation) = FakeCarsHandler.Instance.PlaceFor(Data, Design, CityScene.Plan);
        Transform.Place(position, rotation);
    }
}
