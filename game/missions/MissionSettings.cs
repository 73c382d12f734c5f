namespace Game.Missions;

/// <summary>What a job pays, drawn between the ends. Coins are multiplied by the player's level.</summary>
public class MissionSettings : DataAsset
{
    public int CoinsMin { get; set; }
    public int CoinsMax { get; set; }
    public int ExperienceMin { get; set; }
    public int ExperienceMax { get; set; }
    public int GemsMin { get; set; }
    public int GemsMax { get; set; }
}
