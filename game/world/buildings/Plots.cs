/*
 * Keeps a grid with one number for each square metre of the map, which tells whether the square is
 * free, kept clear, shut, or taken by a house. The constructor fills it from the ground kinds and
 * from the places that need room; Add, Close and Fence write to it later, and the queries only
 * read it. House numbers are positions in Houses, so the grid and that list have to change
 * together. Add and Close write over whatever was there, so IsFree has to be asked before them.
 */
namespace Game.World;

/// <summary>Which square metres are taken, and by which house.</summary>
public sealed class Plots
{
    /// <summary>
    /// Numbers below zero are states; from zero up they are positions in Houses. Kept squares are
    /// neither free nor built on, while Shut ones count as built though no house owns them.
    /// </summary>
    private const short Free = -1, Kept = -2, Shut = -3;

    private readonly SurfaceMap _map;
    /// <summary>
    /// Row by row from the north, each row from west to east.
    /// </summary>
    private readonly short[] _owners;

    public List<House> Houses { get; } = [];

    /// <summary>Buildings that the kit has in one piece.</summary>
    public List<Prop> Wholes { get; } = [];

    /// <summary>The ground that buildings other than houses stand on.</summary>
    public List<Vector2[]> Closed { get; } = [];

    public Plots(SurfaceMap map, IEnumerable<Place> places)
    {
        _map = map;
        _owners = new short[_map.Width * _map.Height];
        for (var row = 0; row < _map.Height; row++)
            for (var column = 0; column < _map.Width; column++)
                _owners[row * _map.Width + column] =
                    _map.At(_map.West + column + 0.5f, _map.North + row + 0.5f) is GroundKind.Sand or GroundKind.Gravel ? Free : Kept;
        // Has to follow the loop above, which would otherwise free these squares again. A place of
        // 4 by 6 keeps 5.6 by 7.6.
        foreach (var place in places)
        {
            var room = PlotSizes.Of(place.Kind);
            if (room.Width > 0)
                Mark(new(place.Position.X, place.Position.Z), new(place.Forward.X, place.Forward.Z), room.Width + 1.6f, room.Depth + 1.6f, Kept);
        }
    }

    public House? At(Vector2 point) => Owner(point) is >= 0 and var owner ? Houses[owner] : null;

    /// <summary>Whether a wall, looking along its own -Z, stands at a street or a square.</summary>
    public bool FacesStreet(Vector3 wall, in Matrix4x4 toWorld)
    {
        var outward = Vector3.TransformNormal(-Vector3.UnitZ, toWorld);
        for (var away = 3.3f; away < 14; away += 2)
        {
            var ahead = wall + outward * away;
            // Asked before the ground is, so that a street behind another building does not count.
            // Kept squares do not block the view.
            if (IsBuilt(new Vector2(ahead.X, ahead.Z)))
                return false;
            if (_map.At(ahead.X, ahead.Z) is GroundKind.Pavement or GroundKind.Paving or GroundKind.Asphalt or GroundKind.Cobbles or GroundKind.Kerb)
                return true;
        }
        return false;
    }

    /// <summary>Whether a house, a wall or another building stands there.</summary>
    public bool IsBuilt(Vector2 point) => Owner(point) is >= 0 or Shut;

    public bool IsFree(Vector2 point) => Owner(point) == Free;

    public bool IsFree(Vector2 middle, Vector2 ahead, float width, float length)
    {
        // The squares are coarse: what only grazes one does not count.
        const float graze = 0.55f;
        var right = Curve.RightOf(ahead);
        // Samples lie less than a square apart: a width of 10 gives 12 steps over 8.9, about 0.74
        // each.
        int across = (int)(width / 0.9f) + 1, along = (int)(length / 0.9f) + 1;
        for (var i = 0; i <= across; i++)
            for (var j = 0; j <= along; j++)
                if (!IsFree(middle + right * ((width - 2 * graze) * ((float)i / across - 0.5f)) + ahead * ((length - 2 * graze) * ((float)j / along - 0.5f))))
                    return false;
        return true;
    }

    public void Add(House house)
    {
        // The count before adding is the position the house is about to get, so marking comes
        // first.
        Mark(house.Middle, house.Ahead, house.Width, house.Length, (short)Houses.Count);
        Houses.Add(house);
    }

    public void Close(Vector2 middle, Vector2 ahead, float width, float length)
    {
        Mark(middle, ahead, width, length, Shut);
        Closed.Add(Outlines.Turned(middle, ahead, width, length));
    }

    /// <summary>Marks a thin wall so that no gap is left to slip through.</summary>
    public void Fence(Vector2 middle, Vector2 ahead, float width)
    {
        var right = Curve.RightOf(ahead);
        for (var across = -width / 2; across <= width / 2; across += 0.5f)
        {
            var point = middle + right * across;
            int column = (int)(point.X - _map.West), row = (int)(point.Y - _map.North);
            // Only negative squares are shut; those of a house stay with it, or At would no longer
            // find it.
            if (column >= 0 && row >= 0 && column < _map.Width && row < _map.Height && _owners[row * _map.Width + column] < 0)
                _owners[row * _map.Width + column] = Shut;
        }
    }

    private short Owner(Vector2 point)
    {
        int column = (int)(point.X - _map.West), row = (int)(point.Y - _map.North);
        // Beyond the map all is Kept, so nothing can be placed there and nothing seems to stand
        // there.
        return column < 0 || row < 0 || column >= _map.Width || row >= _map.Height ? Kept : _owners[row * _map.Width + column];
    }

    private void Mark(Vector2 middle, Vector2 ahead, float width, float length, short owner) =>
        Scanlines.Fill(Outlines.Of(Outlines.Turned(middle, ahead, width, length)), _map.West, _map.North, 1, _map.Width, _map.Height,
            (row, from, to) => _owners.AsSpan(row * _map.Width + from, to - from).Fill(owner), parallel: false);
}
