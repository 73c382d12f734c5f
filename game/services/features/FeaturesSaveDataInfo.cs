namespace Game.Services;

/// <summary>Whether a feature was already presented to the player.</summary>
public sealed class FeaturesSaveDataInfo
{
    public string ID = "";
    public bool popUpShown;
}
