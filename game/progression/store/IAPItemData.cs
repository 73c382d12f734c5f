namespace Game.Progression;

public sealed class IAPId
{
    public string AndroidID = "";
    public string IOSID = "";
}

/// <summary>What was bought of one store item.</summary>
public sealed class IAPItemData
{
    public IAPId ID = new();
    public bool Purchased;
    public string PurchasedTimeStamp = "";
}
