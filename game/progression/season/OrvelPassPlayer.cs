namespace Game.Progression;

/// <summary>How far the player is in this week's season pass.</summary>
public sealed class OrvelPassPlayer
{
    public bool VipUnlocked;
    public int CurrentLevel;
    public List<string> ClaimedRewards = [];
    public string? OrvelPassStartDate;
    public int CurrentWeek;
    public bool WeekIsActive;
    public int StartedAtLevel = 1;
    public int AdsWatchedToday;
    public int AvailableAdsForToday;
    public string? LastAdWatchedDate;
}
