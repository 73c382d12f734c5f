/*
 * Labels the list of destinations and own cars, and explains why a car can't be brought.
 */
namespace Game.Content;

/// <summary>The list of places and of own cars.</summary>
public static class QuickActionTexts
{
    /// <summary>
    /// The refusals differ in cause: StandOnRoad with its Why line is about where the player
    /// stands, NoRoom about space beside him, GetOutFirst about a car he already drives.
    /// </summary>
    public static readonly StringLocalized
        Title = new("Where to?", "إلى أين؟"),
        Jobs = new("Jobs", "المهام"),
        Shops = new("Shops", "المحلات"),
        Fuel = new("Fuel", "الوقود"),
        Homes = new("Houses", "البيوت"),
        MyCars = new("My cars", "سياراتي"),
        Go = new("Go", "هيا"),
        BringHere = new("Bring it here", "أحضرها إلى هنا"),
        NothingHere = new("Nothing here at the moment", "لا شيء هنا الآن"),
        StandOnRoad = new("Your car can't get here", "سيارتك لا تصل إلى هنا"),
        StandOnRoadWhy = new("Stand on a road, and it will come.", "قف على طريق وستأتي إليك."),
        NoRoom = new("There's no room for it beside you.", "لا متسع لها بجانبك."),
        GetOutFirst = new("You're already driving one", "أنت تقود سيارة بالفعل");
}
