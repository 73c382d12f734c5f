namespace Engine.UI;

/// <summary>A drawing from assets/icons.</summary>
public sealed class Icon : Widget
{
    private string _drawing;
    private Sprite? _sprite;
    private float _spriteScale;

    public Icon(string drawing, float size = 40)
    {
        _drawing = drawing;
        Width = Height = size;
    }

    /// <summary>Without outline and in one colour, as inside a text.</summary>
    public bool Plain { get; init; }
    public Color Tint { get; set; } = Color.White;

    /// <summary>For arrows: points the other way in right-to-left languages.</summary>
    public bool Directional { get; set; }

    /// <summary>The part that is shown, from noon clockwise.</summary>
    public float Part { get; set; } = 1;

    public string Drawing
    {
        get => _drawing;
        set
        {
            if (_drawing == value) return;
            _drawing = value;
            _sprite = null;
        }
    }

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter)
    {
        if (_sprite is not { Valid: true } || _spriteScale != painter.PixelsPerUnit)
        {
            _spriteScale = painter.PixelsPerUnit;
            _sprite = painter.Icons.Get(_drawing, MathF.Min(Size.X, Size.Y), _spriteScale, Plain);
        }
        var side = MathF.Min(Size.X, Size.Y);
        var rect = new Rect((Size - new Vector2(side)) / 2, new(side));
        var uv = _sprite.Uv;
        if (Directional && Mirrored) uv = new(uv.Right, uv.Y, -uv.Width, uv.Height);
        painter.Pie(_sprite.Texture, uv, rect, Part, Tint);
    }
}
