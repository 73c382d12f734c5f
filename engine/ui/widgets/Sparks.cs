namespace Engine.UI;

/// <summary>Small stars that fly off to all sides from its middle and go out, each time that <see cref="Burst"/> is called.</summary>
public sealed class Sparks : Widget
{
    private const int Count = 12;
    private const float Lifetime = 0.55f, StarSize = 22, Reach = 78, Drop = 26;

    private float _age = Lifetime;

    public void Burst() => _age = 0;

    protected override void OnFrame(float seconds) => _age += seconds;

    protected override void Paint(Painter painter)
    {
        if (_age >= Lifetime) return;
        var share = _age / Lifetime;
        var star = painter.Icons.Get("star", StarSize, painter.PixelsPerUnit);
        for (var i = 0; i < Count; i++)
        {
            // Evenly turned by the golden angle: a full burst without chance.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var flown = Reach * MathF.Sqrt((i + 1f) / Count) * Eases.OutCubic(share);
            var at = Size / 2 + new Vector2(cos, sin) * flown + Vector2.UnitY * (Drop * share * share);
            var size = StarSize * (1 - share * share);
            painter.Sprite(star, new Rect(at - new Vector2(size / 2), new(size)), Color.White);
        }
    }
}
