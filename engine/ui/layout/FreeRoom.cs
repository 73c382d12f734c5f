namespace Engine.UI;

/// <summary>Finds room beside things that lie somewhere already.</summary>
public static class FreeRoom
{
    private const float Touch = 0.01f;

    /// <summary>The nearest place inside a larger rectangle where it meets none of the others; where there is none, as near as it gets inside.</summary>
    public static Vector2 Nearest(Rect wish, Rect within, List<Rect> taken)
    {
        var (size, furthest) = (wish.Size, Vector2.Max(within.Position, new Vector2(within.Right, within.Bottom) - wish.Size));
        var from = Vector2.Clamp(wish.Position, within.Position, furthest);
        var (best, shortest) = (from, float.PositiveInfinity);
        Try(from);
        // The nearest place touches whatever is in its way: above or below it, on one side of it, or in a corner between two.
        for (var i = -1; i < taken.Count && shortest > 0; i++)
        {
            for (var j = -1; j < taken.Count; j++)
            {
                for (var sides = 0; sides < 4; sides++)
                {
                    Try(new(i < 0 ? from.X : sides % 2 == 0 ? taken[i].X - size.X : taken[i].Right,
                        j < 0 ? from.Y : sides < 2 ? taken[j].Y - size.Y : taken[j].Bottom));
                }
            }
        }
        return best;

        void Try(Vector2 at)
        {
            var far = Vector2.DistanceSquared(at, from);
            if (far >= shortest || Vector2.Clamp(at, within.Position, furthest) != at) return;
            var here = new Rect(at, size).Grow(-Touch);
            foreach (var other in taken)
                if (other.Meets(here)) return;
            (best, shortest) = (at, far);
        }
    }
}
