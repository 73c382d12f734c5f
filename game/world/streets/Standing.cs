namespace Game.World;

/// <summary>How much room the solid things of the town take up, so that nothing more is put into one of them.</summary>
public sealed class Standing(PartCatalogue catalogue)
{
    /// <summary>Metres by which things may lean on each other.</summary>
    private const float Touch = 0.1f;
    private const float Cell = 8;

    /// <summary>Stones lie on stones, and fences meet at their ends.</summary>
    private static readonly string[] Joining = ["rock", "fence", "hedge"];

    private readonly record struct Block(string Category, TakenRoom Room);

    private readonly Dictionary<(int, int), List<Block>> _blocks = [];

    public void Add(House house) => Add(new Block("house", TakenRoom.Of(Solids.Of(house))));

    /// <summary>Nothing shall stand there, however high or low.</summary>
    public void Keep(Vector2 middle, Vector2 ahead, float width, float length) =>
        Add(new Block("", new(new(middle, ahead, length / 2, width / 2), float.MinValue, float.MaxValue)));

    public void Add(Prop prop)
    {
        foreach (var block in BlocksOf(prop)) Add(block);
    }

    /// <summary>Whether it would stand in nothing that is there.</summary>
    public bool HasRoomFor(Prop prop) => !BlocksOf(prop).Any(block => CellsOf(block).Any(cell => _blocks.TryGetValue(cell, out var near) && near.Exists(other => Meet(block, other))));

    private void Add(Block block)
    {
        foreach (var cell in CellsOf(block))
        {
            if (!_blocks.TryGetValue(cell, out var near)) _blocks[cell] = near = [];
            near.Add(block);
        }
    }

    private IEnumerable<Block> BlocksOf(Prop prop)
    {
        if (catalogue.Find(prop.Part) is not { } part) return [];
        // Below an arch cars pass, but no palm grows through it.
        if (part.Category == "arch") part = part with { Colliders = [((part.Min + part.Max) / 2, part.Max - part.Min)] };
        return Solids.Of(part, prop).Select(solid => new Block(part.Category, TakenRoom.Of(solid)));
    }

    private static IEnumerable<(int, int)> CellsOf(Block block)
    {
        var ground = block.Room.Ground;
        var reach = new Vector2(new Vector2(ground.HalfWidth, ground.HalfLength).Length());
        var (low, high) = (ground.Middle - reach, ground.Middle + reach);
        for (var x = (int)MathF.Floor(low.X / Cell); x <= high.X / Cell; x++)
            for (var z = (int)MathF.Floor(low.Y / Cell); z <= high.Y / Cell; z++)
                yield return (x, z);
    }

    private static bool Meet(in Block one, in Block other) =>
        (one.Category != other.Category || !Joining.Contains(one.Category)) && one.Room.Meets(other.Room, Touch);
}
