namespace Game.World;

/// <summary>How much room the solid things of the town take up, so that nothing more is put into one of them.</summary>
public sealed class Standing(PartCatalogue catalogue)
{
    /// <summary>Metres by which things may lean on each other.</summary>
    private const float Touch = 0.1f;
    private const float Cell = 8;

    /// <summary>Stones lie on stones, and fences meet at their ends.</summary>
    private static readonly string[] Joining = ["rock", "fence", "hedge"];

    private readonly record struct Block(string Category, Vector2 Middle, Vector2 Right, Vector2 Half, float Foot, float Top);

    private readonly Dictionary<(int, int), List<Block>> _blocks = [];

    public void Add(House house) => Add(BlockOf("house", Solids.Of(house)));

    /// <summary>Nothing shall stand there, however high or low.</summary>
    public void Keep(Vector2 middle, Vector2 ahead, float width, float length) =>
        Add(new Block("", middle, Curve.RightOf(ahead), new Vector2(width, length) / 2, float.MinValue, float.MaxValue));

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
        return Solids.Of(part, prop).Select(solid => BlockOf(part.Category, solid));
    }

    private static Block BlockOf(string category, Solid solid)
    {
        var (middle, half, yaw) = (solid.Box.Center, solid.Box.Size / 2, solid.Box.Yaw);
        return new(category, new(middle.X, middle.Z), new(MathF.Cos(yaw), -MathF.Sin(yaw)), new(half.X, half.Z), middle.Y - half.Y, middle.Y + half.Y);
    }

    private static IEnumerable<(int, int)> CellsOf(Block block)
    {
        var (low, high) = (block.Middle - new Vector2(block.Half.Length()), block.Middle + new Vector2(block.Half.Length()));
        for (var x = (int)MathF.Floor(low.X / Cell); x <= high.X / Cell; x++)
            for (var z = (int)MathF.Floor(low.Y / Cell); z <= high.Y / Cell; z++)
                yield return (x, z);
    }

    private static bool Meet(in Block one, in Block other)
    {
        if (one.Category == other.Category && Joining.Contains(one.Category)) return false;
        if (MathF.Min(one.Top, other.Top) - MathF.Max(one.Foot, other.Foot) < Touch) return false;
        // Two rectangles lie apart if they do so as seen along one of their sides.
        foreach (var side in (ReadOnlySpan<Vector2>)[one.Right, Curve.RightOf(one.Right), other.Right, Curve.RightOf(other.Right)])
            if (Reach(one, side) + Reach(other, side) - MathF.Abs(Vector2.Dot(one.Middle - other.Middle, side)) < Touch) return false;
        return true;
    }

    private static float Reach(in Block block, Vector2 side) =>
        block.Half.X * MathF.Abs(Vector2.Dot(block.Right, side)) + block.Half.Y * MathF.Abs(Vector2.Dot(Curve.RightOf(block.Right), side));
}
