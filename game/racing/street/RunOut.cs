using Game.World;

namespace Game.Racing;

/// <summary>The road behind a finishing line, for those who are through.</summary>
public static class RunOut
{
    private const float Metres = 170, MovesOver = 25;

    /// <summary>The same course, led on along the lane that goes on straightest.</summary>
    public static Way Extend(Way course, RoadNetwork roads)
    {
        var (end, way) = course.At(course.Length);
        var sameWay = roads.Lanes.Where(lane => lane.Across is null && Vector3.Dot(AtEnd(lane).Direction, way) > 0.8f);
        var lane = sameWay.MinBy(lane => Vector3.Distance(AtEnd(lane).Position, end));
        var points = new List<Vector3>(course.Points);
        var left = Metres;
        for (var along = (lane?.Nearest(end) ?? 0) + MovesOver; lane is not null && left > 0; along = 0)
        {
            for (; along < lane.Length && left > 0; along += 3, left -= 3) points.Add(lane.At(along).Position);
            var before = lane.At(lane.Length).Direction;
            lane = lane.Next.MaxBy(next => Vector3.Dot(before, next.At(next.Length).Direction));
        }
        return new Way([.. points]);

        (Vector3 Position, Vector3 Direction) AtEnd(Lane lane) => lane.At(lane.Nearest(end));
    }
}
