namespace Game.Foundation;

public static class ListExtensions
{
    /// <summary>0 for an empty list.</summary>
    public static int GetRandomIndex<T>(this IReadOnlyCollection<T> list) => list.Count == 0 ? 0 : Chance.Rules.Next(list.Count);

    /// <summary>The list must not be empty.</summary>
    public static T GetRandomItem<T>(this IReadOnlyList<T> list) => list[list.GetRandomIndex()];

    public static void Shuffle<T>(this IList<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var other = Chance.Rules.Next(i, list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>The length of the way through all points.</summary>
    public static float DistanceOfArray(this IReadOnlyList<Vector3> points)
    {
        var distance = 0f;
        for (var i = 1; i < points.Count; i++) distance += Vector3.Distance(points[i - 1], points[i]);
        return distance;
    }
}
