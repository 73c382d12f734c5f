namespace Engine.UI;

/// <summary>
/// Coins, gems or stars that pop out of a place and fly to another, one by one:
/// <code>canvas.Overlay.Add(new Flight("coin", 12, chest.CentreOnCanvas, counter.Target) { Arrived = _ => counter.Set(++shown) });</code>
/// It takes itself away at the end.
/// </summary>
public sealed class Flight : Widget
{
    private const float PopTime = 0.32f, FlyTime = 0.5f, Between = 0.045f;

    private readonly record struct Piece(Vector2 Aside, float Start);

    private readonly string _icon;
    private readonly Vector2 _from;
    private readonly Widget _target;
    private readonly Piece[] _pieces;
    private float _time;
    private int _arrived;

    public Flight(string icon, int count, Vector2 from, Widget target)
    {
        (_icon, _from, _target) = (icon, from, target);
        PassesInput = true;
        _pieces = new Piece[count];
        for (var i = 0; i < count; i++)
        {
            // Evenly turned by the golden angle: a full burst without chance.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            _pieces[i] = new(new Vector2(cos, sin) * (40 + 70 * MathF.Sqrt((i + 0.5f) / count)), i * Between);
        }
    }

    public float IconSize { get; init; } = 46;

    /// <summary>Called for each piece, with its number.</summary>
    public Action<int>? Arrived { get; init; }

    protected override void OnFrame(float seconds)
    {
        _time += seconds;
        while (_arrived < _pieces.Length && _time >= _pieces[_arrived].Start + PopTime + FlyTime)
        {
            Arrived?.Invoke(_arrived);
            _arrived++;
        }
        if (_arrived == _pieces.Length) Destroy();
    }

    protected override void Paint(Painter painter)
    {
        var sprite = painter.Icons.Get(_icon, IconSize, painter.PixelsPerUnit);
        var to = _target.CentreOnCanvas;
        for (var i = _pieces.Length - 1; i >= _arrived; i--)
        {
            var piece = _pieces[i];
            var popped = Eases.OutBack(Math.Clamp(_time / PopTime, 0, 1));
            var home = Eases.InQuad(Math.Clamp((_time - piece.Start - PopTime) / FlyTime, 0, 1));
            var at = Vector2.Lerp(_from + piece.Aside * popped, to, home);
            var size = IconSize * MathF.Min(1, popped) * (1 - 0.25f * home);
            painter.Sprite(sprite, new Rect(at - new Vector2(size / 2), new(size)), Color.White);
        }
    }
}
