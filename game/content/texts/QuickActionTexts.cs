namespace Game.Content;

/// <summary>The list of places and of own cars.</summary>
public static class QuickActionTexts
{
    public static readonly StringLocalized
        Title = new("Where to?", "إلى أين؟"),
        Jobs = new("Jobs", "المهام"),
        Shops = new("Shops", "المتاجر"),
        Fuel = new("Fuel", "الوقود"),
        Homes = new("Homes", "المنازل"),
        MyCars = new("My cars", "سياراتي"),
        Go = new("Go", "هيا"),
        BringHere = new("Bring it here", "أحضرها إلى هنا"),
        NothingHere = new("Nothing here at the moment", "لا شيء هنا الآن"),
        StandOnRoad = new("Stand on a road", "قف على طريق"),
        StandOnRoadWhy = new("Your car can only come to you where it can drive.", "لا تستطيع سيارتك الوصول إليك إلا حيث يمكنها السير."),
        NoRoom = new("There is no room for a car beside you.", "لا يوجد مكان لسيارة بجانبك."),
        GetOutFirst = new("You are driving one already", "أنت تقود سيارة بالفعل");
}
