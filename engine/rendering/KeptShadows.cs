using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>
/// Shadows of still things in a box around the camera. When the camera has gone some way, or something changed, they are
/// drawn anew in a few tiles, one a frame, while the old ones stay in use. After a jump it is <paramref name="hurry"/> a frame.
/// </summary>
internal sealed class KeptShadows(int pixels, float size, float step, int tilesAcross, int hurry, Quaternion toLight) : IDisposable
{
    private const float Depth = 420, LongestShadow = 30;

    private DepthPicture _shown = new(pixels, pixels), _coming = new(pixels, pixels);
    private Box _comingBox;
    private int _nextTile = -1;
    private int _version;

    private int Tiles => tilesAcross * tilesAcross;

    public DepthPicture Picture => _shown;
    public Box Current { get; private set; }

    /// <summary>The number of tiles to draw in this frame.</summary>
    public int Follow(Vector3 centre, RenderWorld world)
    {
        var wanted = Vector3.Transform(centre, toLight);
        var jumped = IsOutOf(Current, wanted);
        if (_nextTile < 0 || IsOutOf(_comingBox, wanted))
        {
            var changed = jumped || world.StillThingsChanged(_version, centre, size * 0.75f + LongestShadow);
            _version = world.StillVersion;
            if (!changed && (wanted - Current.Middle).Length() < step)
                return 0;
            // The box moves by whole pixels, so that the edges of shadows stay where they are.
            var pixel = size / pixels;
            var middle = new Vector3(MathF.Round(wanted.X / pixel) * pixel, MathF.Round(wanted.Y / pixel) * pixel, MathF.Round(wanted.Z));
            _comingBox = new Box(middle, new Vector3(size, size, Depth), toLight);
            _nextTile = 0;
        }
        return jumped ? Math.Min(hurry, Tiles - _nextTile) : 1;
    }

    private bool IsOutOf(in Box box, Vector3 wanted) => box.IsNone || (wanted - box.Middle).Length() > size * 0.25f + step;

    /// <summary>Makes ready for the next tile and answers what it sees.</summary>
    public Matrix4x4 BeginTile()
    {
        var (column, row) = (_nextTile % tilesAcross, _nextTile / tilesAcross);
        var edge = pixels / tilesAcross;
        _coming.Begin(column * edge, row * edge, edge);
        var middle = new Vector2(column * 2 + 1, row * 2 + 1) / tilesAcross - Vector2.One;
        return _comingBox.Clip * Matrix4x4.CreateTranslation(-middle.X, -middle.Y, 0) * Matrix4x4.CreateScale(tilesAcross, tilesAcross, 1);
    }

    /// <summary>Answers true when with this tile the new shadows have taken the place of the old.</summary>
    public bool EndTile()
    {
        if (++_nextTile < Tiles)
            return false;
        (_shown, _coming) = (_coming, _shown);
        (Current, _nextTile) = (_comingBox, -1);
        return true;
    }

    public void Dispose()
    {
        _shown.Dispose();
        _coming.Dispose();
    }

    /// <summary>A box as the sun sees it.</summary>
    public readonly record struct Box(Vector3 Middle, Vector3 Size, Quaternion ToLight)
    {
        public bool IsNone => Size == Vector3.Zero;
        public Vector3 Low => Middle - Size / 2;

        /// <summary>World to 0..1 in the box. The light looks along -Z, while depth grows away from it.</summary>
        public Matrix4x4 Inside => Matrix4x4.CreateFromQuaternion(ToLight) * Matrix4x4.CreateTranslation(-Low)
            * Matrix4x4.CreateScale(1 / Size.X, 1 / Size.Y, -1 / Size.Z) * Matrix4x4.CreateTranslation(0, 0, 1);

        public Matrix4x4 Clip => Inside * Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(-1, -1, -1);
    }
}
