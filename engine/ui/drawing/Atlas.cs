/*
 * Paints each picture once into a bitmap, uploads it to a texture page and hands out a Sprite
 * telling where it lies. Get answers from the dictionary while the sprite is valid; otherwise
 * FindRoom reserves a spot, the caller's action paints, and the key is noted in the dictionary and
 * on the page. The pages form a ring, and wiping one invalidates its sprites together. Whoever
 * keeps a Sprite must test Valid before using it again and ask Get anew when it is false.
 */
using Raylib_cs;
using SkiaSharp;

namespace Engine.UI;

/// <summary>
/// Keeps everything that was painted for the screens in a few large textures, so that a steady screen is one or
/// two draw calls. Pictures are laid on shelves; when all pages are full the oldest one is wiped and repainted on demand.
/// </summary>
public sealed class Atlas(Action beforeWipe) : IDisposable
{
    private const int PageSize = 2048;
    private const int MostPages = 4;
    private const int Gutter = 2;

    private readonly List<Page> _pages = [];
    private readonly Dictionary<object, Sprite> _sprites = [];
    private int _current = -1;

    public Sprite Get(object key, int width, int height, Action<SKCanvas> paint)
    {
        if (_sprites.TryGetValue(key, out var known) && known.Valid) return known;

        // Picture and gutter together must fit an empty page, at most 2046 + 2 = 2048. A larger
        // picture is cut, not scaled; zero or less becomes 1.
        width = Math.Clamp(width, 1, PageSize - Gutter);
        height = Math.Clamp(height, 1, PageSize - Gutter);
        var (page, x, y) = FindRoom(width + Gutter, height + Gutter);
        // The transparent gutter to the right and below is uploaded too, so bilinear filtering
        // there blends in neither a neighbour nor the old pixels of a wiped page, which are not
        // erased.
        using var bitmap = new SKBitmap(new SKImageInfo(width + Gutter, height + Gutter, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap)) paint(canvas);
        unsafe
        {
            Rlgl.UpdateTexture(page.Texture, x, y, bitmap.Width, bitmap.Height, PixelFormat.UncompressedR8G8B8A8,
                (void*)bitmap.GetPixels());
        }
        var sprite = new Sprite
        {
            Texture = page.Texture,
            Uv = new((float)x / PageSize, (float)y / PageSize, (float)width / PageSize, (float)height / PageSize),
            Width = width,
            Height = height,
        };
        page.Sprites.Add(key);
        return _sprites[key] = sprite;
    }

    private (Page, int X, int Y) FindRoom(int width, int height)
    {
        if (_current >= 0 && _pages[_current].TryPlace(width, height, out var x, out var y)) return (_pages[_current], x, y);

        // Runs 0, 1, 2, 3, 0: an index equal to the count means a page not made yet, otherwise it
        // is the page begun longest ago.
        _current = (_current + 1) % MostPages;
        if (_current == _pages.Count) _pages.Add(new Page());
        else Wipe(_pages[_current]);
        // The result needs no check: the page is empty and Get has limited the size.
        _pages[_current].TryPlace(width, height, out x, out y);
        return (_pages[_current], x, y);
    }

    private void Wipe(Page page)
    {
        // Comes first, while the page's sprites are still valid and its pixels untouched.
        beforeWipe();
        foreach (var key in page.Sprites)
        {
            if (_sprites.Remove(key, out var sprite)) sprite.Valid = false;
        }
        page.Clear();
    }

    public void Dispose()
    {
        foreach (var page in _pages) Rlgl.UnloadTexture(page.Texture);
        foreach (var sprite in _sprites.Values) sprite.Valid = false;
        _pages.Clear();
        _sprites.Clear();
        _current = -1;
    }

    private sealed class Page
    {
        private readonly List<Shelf> _shelves = [];
        private int _bottom;

        public unsafe Page()
        {
            Texture = Rlgl.LoadTexture(null, PageSize, PageSize, PixelFormat.UncompressedR8G8B8A8, 1);
            var texture = new Texture2D { Id = Texture, Width = PageSize, Height = PageSize, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        }

        public uint Texture { get; }
        public List<object> Sprites { get; } = [];

        public bool TryPlace(int width, int height, out int x, out int y)
        {
            // A shelf takes what is not much lower than itself, so that small texts do not waste tall rows.
            foreach (var shelf in _shelves)
            {
                // A picture 80 high may join a shelf of 100; one of 60 may not and opens its own.
                if (height > shelf.Height || height < shelf.Height * 0.7f || shelf.Used + width > PageSize) continue;
                (x, y) = (shelf.Used, shelf.Top);
                shelf.Used += width;
                return true;
            }
            (x, y) = (0, _bottom);
            if (_bottom + height > PageSize) return false;
            _shelves.Add(new Shelf { Top = _bottom, Height = height, Used = width });
            _bottom += height;
            return true;
        }

        public void Clear()
        {
            _shelves.Clear();
            Sprites.Clear();
            _bottom = 0;
        }
    }

    private sealed class Shelf
    {
        public int Top, Height, Used;
    }
}
