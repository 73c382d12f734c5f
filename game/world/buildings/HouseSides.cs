namespace Game.World;

/// <summary>A wall module without a window or a door.</summary>
readonly record struct BareWall(int Module, int Storey, Matrix4x4 Pose);

/// <summary>
/// What gathers on the sides of houses that look at a yard or an open plot: small windows above each other, pipes, coolers,
/// mended plaster, and now and then an advertisement that somebody painted on them long ago.
/// </summary>
sealed class HouseSides(PartCatalogue catalogue, Plots plots)
{
    private enum Idea { None, Windows, Stairs, Pipe, Cooler, Mended, Foot, Vine }

    private static readonly Idea[] Ideas = [Idea.Windows, Idea.Windows, Idea.Windows, Idea.Stairs, Idea.Stairs, Idea.Pipe, Idea.Cooler, Idea.Mended, Idea.Foot, Idea.Vine];
    private static readonly string[] Windows = ["side_window", "side_shutters"], Adverts = ["advert_tea", "advert_sardines", "advert_sail"];

    public void Dress(House house, bool isNew, int side, List<BareWall> walls, List<PlacedPart> parts)
    {
        if (walls.Count == 0) return;
        var luck = new Random((house.Seed ^ side * 73856093) & int.MaxValue);
        if (luck.Next(7) == 0 && Advert(walls, Adverts[house.Seed % Adverts.Length]) is { } advert)
        {
            parts.Add(advert.Picture);
            walls.RemoveAll(wall => wall.Storey < 2 && wall.Module - advert.Module is 0 or 1);
        }
        // Each column keeps to one idea, and none to its neighbour's.
        var (column, idea, chosen) = (-1, Idea.None, 0);
        foreach (var wall in walls)
        {
            if (wall.Module != column)
            {
                var before = idea;
                while (idea == before) idea = Ideas[luck.Next(Ideas.Length)];
                (column, chosen) = (wall.Module, luck.Next(house.Storeys));
            }
            if (Thing(wall.Storey) is { } name && catalogue.Find(name) is { } thing)
                parts.Add(new(thing, wall.Pose));
        }

        string? Thing(int storey) => idea switch
        {
            Idea.Windows => isNew ? "side_slot" : Windows[(house.Seed + side) % 2],
            Idea.Stairs => isNew ? "side_tall" : Windows[(house.Seed + side) % 2],
            Idea.Pipe => "side_pipe",
            Idea.Cooler => storey == Math.Max(1, chosen) ? "side_cooler" : null,
            Idea.Mended => storey == chosen && !isNew ? "side_mended" : null,
            Idea.Foot => storey != 0 ? null : isNew ? "side_lamp" : "side_arch",
            Idea.Vine => storey == 0 && house.Storeys > 1 ? "side_vine" : null,
            _ => null,
        };
    }

    /// <summary>It takes two modules and two storeys, and is worth painting only where people see it from some way off.</summary>
    private (PlacedPart Picture, int Module)? Advert(List<BareWall> walls, string picture)
    {
        foreach (var wall in walls)
            if (wall.Storey == 0 && Has(wall.Module, 1) && Has(wall.Module + 1, 0) && Has(wall.Module + 1, 1))
            {
                var pose = Matrix4x4.CreateTranslation(House.Module / 2, 0, 0) * wall.Pose;
                for (var away = 2; away < 12; away += 2)
                    if (Vector3.Transform(new(0, 0, -away), pose) is var ahead && plots.IsBuilt(new(ahead.X, ahead.Z)))
                        return null;
                return catalogue.Find(picture) is { } part ? (new(part, pose), wall.Module) : null;
            }
        return null;

        bool Has(int module, int storey) => walls.Exists(wall => wall.Module == module && wall.Storey == storey);
    }
}
