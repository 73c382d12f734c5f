namespace Game.World;

/// <summary>Garden walls that close the gaps between houses, and hand-placed railings.</summary>
static class Fences
{
    /// <summary>A wall with a gate in it.</summary>
    public const string Gate = "wall_garden_gate";
    private const float Module = 3;

    /// <summary>What closes a gap towards the street; a plain wall is the most frequent.</summary>
    private static readonly string[] GardenWalls =
        ["wall_garden", "wall_garden_pierced", "wall_garden", "hedge", "wall_garden_overgrown", "wall_garden", "wall_garden_pierced", "wall_garden", Gate, "hedge", "wall_garden"];

    public static List<Prop> Build(CityPlan plan)
    {
        var fences = new List<Prop>();
        foreach (var rail in plan.Layout.Rails)
            Put(plan, fences, rail.Part, rail.Road is null ? [.. rail.Line] : Beside(plan, rail));
        foreach (var section in plan.Roads.Sections)
            if (section.Road.Paved)
                foreach (var side in (int[])[1, -1])
                    CloseGaps(plan, fences, section, side);
        foreach (var fence in fences)
            plan.Plots.Fence(new(fence.Position.X, fence.Position.Z), new(-MathF.Sin(fence.Yaw), -MathF.Cos(fence.Yaw)), Module);
        return fences;
    }

    private static List<Vector2> Beside(CityPlan plan, Rail rail)
    {
        var curve = plan.Roads.Curve(rail.Road!);
        var line = new List<Vector2>();
        for (var along = rail.From; along <= rail.To; along += Module)
            line.Add(curve.Beside(along, rail.Aside));
        return line;
    }

    private static void Put(CityPlan plan, List<Prop> fences, string part, List<Vector2> line)
    {
        for (var i = 1; i < line.Count; i++)
        {
            var length = Vector2.Distance(line[i - 1], line[i]);
            var count = Math.Max(1, (int)MathF.Round(length / Module));
            for (var piece = 0; piece < count; piece++)
            {
                Vector2 from = Vector2.Lerp(line[i - 1], line[i], (float)piece / count), to = Vector2.Lerp(line[i - 1], line[i], (piece + 1f) / count);
                // Where the shore is a beach, a railing would stand in the water.
                const float beach = 1;
                if (!CrossesRoad(plan, from, to) && Piece(plan, part, from, to) is var fence && fence.Position.Y > beach)
                    fences.Add(fence);
            }
        }
    }

    /// <summary>Nor does a wall stand across the way of those who walk beside it.</summary>
    private static bool CrossesRoad(CityPlan plan, Vector2 from, Vector2 to)
    {
        foreach (var (road, curve) in plan.Roads.Roads)
            if (MathF.Min(MathF.Abs(curve.Nearest(from).Away), MathF.Abs(curve.Nearest(to).Away)) < road.WalkAside + 0.4f)
                return true;
        return false;
    }

    private static Prop Piece(CityPlan plan, string part, Vector2 from, Vector2 to)
    {
        var middle = (from + to) / 2;
        var along = to - from;
        // Stands on the lower end, so that no light shows below.
        var floor = MathF.Min(plan.HeightAt(from.X, from.Y), plan.HeightAt(to.X, to.Y));
        return new Prop(part, new Vector3(middle.X, floor, middle.Y), MathF.Atan2(-along.Y, along.X), along.Length() / Module);
    }

    /// <summary>It has no street of its own: one drives in from the next.</summary>
    private static bool IsBeforeTankArena(CityPlan plan, Vector2 point)
    {
        const float yard = 28;
        return plan.All(PlaceKind.TankWarsEntrance).Any(gate => Vector2.Distance(new(gate.Position.X, gate.Position.Z), point) < yard);
    }

    private static void CloseGaps(CityPlan plan, List<Prop> fences, Section section, int side)
    {
        var edge = section.Road.Width / 2 + section.Road.PavementWidth + 0.25f;
        var random = new Random(section.Index * 2 + side);
        var run = new List<Prop>();
        for (var along = section.From + section.StartTrim; along + Module < section.To - section.EndTrim; along += Module)
        {
            var inside = section.Curve.Beside(along + Module / 2, side * (edge + 2.5f));
            var beyond = section.Curve.Beside(along + Module / 2, side * (edge + 10));
            // Only yards are walled in; open country stays open, and here and there one can slip through.
            var wall = HousePlanner.ZoneAt(plan.Layout, beyond) is { Style: not BuildingStyle.Industrial } && plan.Plots.IsFree(inside) && random.Next(9) != 0
                ? GardenWalls[random.Next(GardenWalls.Length)] : null;
            if (wall is null || IsBeforeTankArena(plan, inside))
                Finish();
            else
            {
                // Its middle is free, but its ends may reach before a house's door or window, or at a corner onto the next street.
                const float shortest = 1, step = 0.1f;
                float from = along, to = along + Module;
                while (to - from > shortest && IsInTheWay(from + step)) from += step;
                while (to - from > shortest && IsInTheWay(to - step)) to -= step;
                // Nobody would fit through a gate that had to shrink so much.
                const float narrowestGate = 2.2f;
                if (wall == Gate && to - from < narrowestGate) wall = "wall_garden";
                run.Add(Piece(plan, wall, section.Curve.Beside(from, side * edge), section.Curve.Beside(to, side * edge)));
            }
        }
        Finish();

        bool IsInTheWay(float at)
        {
            var point = section.Curve.Beside(at, side * (edge + 1));
            return plan.SurfaceAt(point.X, point.Y) == GroundKind.Pavement || plan.Houses.Any(house => house.Contains(point));
        }

        // A single piece would only stand in the way.
        void Finish()
        {
            if (run.Count > 1)
                fences.AddRange(run);
            run.Clear();
        }
    }
}
