/*
 * Fills the plots with ramparts, houses and whole buildings. Build lays the ramparts first, then
 * sends Line down both sides of each paved section, where ZoneAt gives the rules and either Whole
 * or Fit looks for room. Both ask the plots whether the ground is free and Line or Whole then
 * records what was taken, so the order of the calls decides who gets the land. Each side of a
 * section has its own Random, so its draws don't depend on those of other streets.
 */
namespace Game.World;

/// <summary>Lines the streets with houses, following the rules of the zone they stand in.</summary>
static class HousePlanner
{
    public static void Build(CityPlan plan, Plots plots)
    {
        // The sort of the sections below is stable, so roads of one kind keep the order of the
        // plan.
        foreach (var rampart in plan.Layout.Ramparts)
            Rampart(plan, plots, rampart);
        // The great streets choose first; alleys take what is left.
        foreach (var section in plan.Roads.Sections.Where(section => section.Road.Paved).OrderBy(section => section.Road.Kind))
            foreach (var side in (int[])[1, -1])
                Line(plan, plots, section, side);
    }

    /// <summary>A thick wall in pieces that step up and down with the land, and towers beside its gates.</summary>
    public static void Rampart(CityPlan plan, Plots plots, Vector2[] line)
    {
        const int modules = 4;
        const float length = modules * House.Module;
        // Carried over from piece to piece and round corners, so that a tower rises only where
        // wall and opening meet.
        var open = false;
        for (var corner = 1; corner < line.Length; corner++)
        {
            // Two neighbouring points of the line must differ, or there is no direction to
            // normalise.
            var along = Vector2.Normalize(line[corner] - line[corner - 1]);
            var north = new Vector2(along.Y, -along.X);
            // Rounded up so that no gap is left at a corner: a stretch of 2.5 pieces gets 3, and
            // the last runs half a piece past the point.
            var count = (int)MathF.Ceiling(Vector2.Distance(line[corner], line[corner - 1]) / length);
            for (var piece = 0; piece < count; piece++)
            {
                var start = line[corner - 1] + along * (piece * length);
                var middle = start + along * (length / 2);
                var wasOpen = open;
                // Nine points, both ends included; a single one on a street surface opens the
                // whole piece.
                open = Enumerable.Range(0, 9).Any(i => plan.SurfaceAt((start + along * (length * i / 8)).X, (start + along * (length * i / 8)).Y) is GroundKind.Asphalt or GroundKind.Cobbles or GroundKind.Pavement or GroundKind.Kerb);
                if (open != wasOpen)
                    Tower(plan, plots, start, north);
                // On a mountain no wall is needed.
                var isCliff = Enumerable.Range(0, 5).Select(i => start + along * (length * i / 4)).All(at => plan.Heights.Normal(at.X, at.Y).Y < 0.72f);
                // A cliff leaves the wall out but does not count as open, so no tower marks it.
                // The floor follows the lower end of the piece, so neither end hangs in the air.
                if (!open && !isCliff)
                    plots.Add(new House(BuildingStyle.Rampart, middle, north, modules, 1, 2,
                        MathF.Min(plan.Heights.At(start.X, start.Y), plan.Heights.At((start + along * length).X, (start + along * length).Y)) - 0.1f, corner * 100 + piece, RoadKind.Track));
            }
        }
    }

    private static void Tower(CityPlan plan, Plots plots, Vector2 at, Vector2 ahead)
    {
        plots.Close(at, ahead, 5, 5);
        // Sunk a little, so that its foot does not show on uneven land.
        plots.Wholes.Add(new Prop("watch_tower", new Vector3(at.X, plan.Heights.At(at.X, at.Y) - 0.2f, at.Y), Rotations.YawOf(ahead)));
    }

    private static void Line(CityPlan plan, Plots plots, Section section, int side)
    {
        // Gives each side its own seed: section 3 has 7 for side 1 and 6 for side -1.
        var random = new Random(section.Index * 2 + (side + 1) / 2);
        var along = section.From + 2;
        var last = 0;
        // Every way through the loop must move along forward, or it would not end.
        while (along < section.To - 4)
        {
            var edge = section.Road.Width / 2 + section.Road.PavementWidth;
            // The zone is looked up a little ahead and behind the pavement, where the building
            // would stand, not on the road.
            if (ZoneAt(plan.Layout, section.Curve.Beside(along + 4, side * (edge + 6))) is not { } zone)
            {
                along += 5;
                continue;
            }
            if (random.NextSingle() < zone.Openness)
            {
                along += 3 + random.NextSingle() * 7;
                continue;
            }
            // Such a zone gets whole buildings only. The step below skips the last one: with four
            // buildings and last = 2 it gives 3, 0 or 1. The remainder also brings an index from a
            // longer list of another zone back into range.
            if (zone.Wholes.Length > 0)
            {
                // Never the same one twice in a row.
                last = (last + 1 + random.Next(zone.Wholes.Length - 1)) % zone.Wholes.Length;
                along += Whole(plan, plots, section, side, along, edge + zone.Setback, zone.Wholes[last]) is { } taken
                    ? taken + 3 + random.NextSingle() * 8 : 4;
                continue;
            }
            var storeys = random.Next(zone.LowestStoreys, zone.HighestStoreys + 1);
            var house = Fit(plan, plots, section, side, along, edge + zone.Setback + 0.05f, zone, storeys, random);
            if (house is null)
            {
                along += 1.5f;
                continue;
            }
            plots.Add(house);
            // Old town houses stand 0.1 apart, close enough to count as neighbours that hide each
            // other's walls. Elsewhere about half leave a gap of 1.5 to 4.5.
            along += house.Width + (zone.Style == BuildingStyle.OldTown ? 0.1f : random.NextSingle() < 0.5f ? 0.1f : 1.5f + random.NextSingle() * 3);
        }
    }

    /// <summary>Puts down a whole building; answers how much of the street it takes, or nothing if there is no room.</summary>
    private static float? Whole(CityPlan plan, Plots plots, Section section, int side, float along, float edge, PlaceBuilding building)
    {
        if (along + building.Width > section.To)
            return null;
        var (_, direction) = section.Curve.At(along + building.Width / 2);
        var away = Curve.RightOf(direction) * side;
        var front = section.Curve.Beside(along + building.Width / 2, side * (edge + 1));
        var middle = front + away * (building.Depth / 2);
        var floor = plan.HeightAt(front.X, front.Y);
        // Where a hill begins, it would stand in the ground up to its eaves.
        const float rise = 1, apart = 0.6f;
        // Asks for 0.6 more room than it closes below, so a gap stays round the building. Only
        // corners more than 1 above the floor refuse the place; lower ones are accepted.
        if (!plots.IsFree(middle, -away, building.Width + apart, building.Depth + apart)
            || Outlines.Turned(middle, -away, building.Width, building.Depth).Any(corner => plan.HeightAt(corner.X, corner.Y) > floor + rise))
            return null;
        plots.Close(middle, -away, building.Width, building.Depth);
        // The prop is placed by the middle of its front, while the plots are closed round the
        // middle of its ground.
        plots.Wholes.Add(new Prop(building.Part, new Vector3(front.X, floor + 0.02f, front.Y), MathF.Atan2(away.X, away.Y)));
        return building.Width;
    }

    /// <summary>
    /// Tries the widest front first and, for each front, the deepest house first, so the first that
    /// fits is taken. The seed is drawn only on success.
    /// </summary>
    private static House? Fit(CityPlan plan, Plots plots, Section section, int side, float along, float edge, BuildingZone zone, int storeys, Random random)
    {
        var widest = random.Next(zone.NarrowestFront, zone.WidestFront + 1);
        var deepest = random.Next(3, zone.Style == BuildingStyle.Industrial ? 8 : 6);
        for (var front = widest; front >= zone.NarrowestFront; front--)
        {
            var width = front * House.Module;
            // A narrower front may still end before the section does, so the search goes on.
            if (along + width > section.To)
                continue;
            Vector2 from = section.Curve.Beside(along, side * edge), to = section.Curve.Beside(along + width, side * edge);
            var line = Vector2.Normalize(to - from);
            var away = Curve.RightOf(line) * side;
            // Where the street bends towards the house, the house steps back.
            var bulge = 0f;
            // Measures at five points how far the street's edge pushes past the straight line
            // between the ends. If it bends the other way, the bulge stays 0.
            for (var i = 1; i < 6; i++)
                bulge = MathF.Max(bulge, Vector2.Dot(section.Curve.Beside(along + width * i / 6, side * edge) - from, away));
            for (var depth = deepest; depth >= 2; depth--)
            {
                var middle = (from + to) / 2 + away * (bulge + depth * House.Module / 2);
                if (!plots.IsFree(middle, -away, width, depth * House.Module))
                    continue;
                // The floor follows the ground just before the front wall, so that the door meets
                // the street even on a slope.
                var door = middle - away * (depth * House.Module / 2 + 0.4f);
                return new House(zone.Style, middle, -away, front, depth, storeys, plan.HeightAt(door.X, door.Y) + 0.04f, random.Next(), section.Road.Kind);
            }
        }
        return null;
    }

    public static BuildingZone? ZoneAt(Layout layout, Vector2 point)
    {
        // Searched from the end, so where zones overlap the later one wins.
        for (var i = layout.Zones.Length - 1; i >= 0; i--)
            if (Outlines.Contains(layout.Zones[i].Outline, point))
                return layout.Zones[i];
        return null;
    }
}
