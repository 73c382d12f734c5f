namespace Engine.Rendering;

/// <summary>Marks on walls and ground: paint, scorches, holes. The oldest gives way to the newest.</summary>
public sealed class Decals(int most = 200) : Component, IEffect
{
    private readonly Decal[] _decals = new Decal[most];
    private int _next, _count;
    private readonly Random _random = new(3);

    /// <summary>Seconds until a mark is gone; it fades in the last third.</summary>
    public float Life { get; set; } = float.PositiveInfinity;

    public void Add(Sprite sprite, Vector3 point, Vector3 normal, float size, Vector4 colour)
    {
        var aside = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var right = Vector3.Transform(aside, Quaternion.CreateFromAxisAngle(normal, _random.NextSingle() * MathF.Tau)) * (size / 2);
        // Each lies a hair above the one before, so that overlapping marks do not flicker.
        _decals[_next] = new Decal(sprite, point + normal * (0.012f + _next % 16 * 0.0008f), right, Vector3.Cross(normal, right), colour, Clock.Now);
        _next = (_next + 1) % _decals.Length;
        _count = Math.Min(_count + 1, _decals.Length);
    }

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    bool IEffect.IsMark => true;

    void IEffect.Draw(EffectCanvas canvas)
    {
        for (var i = _count; i > 0; i--)
        {
            ref readonly var decal = ref _decals[(_next - i + _decals.Length) % _decals.Length];
            var left = float.IsFinite(Life) ? Math.Clamp((1 - (float)(Clock.Now - decal.Time) / Life) * 3, 0, 1) : 1;
            if (left > 0)
                canvas.Quad(decal.Sprite, decal.Point, decal.Right, decal.Up, decal.Colour with { W = decal.Colour.W * left });
        }
    }

    private readonly record struct Decal(Sprite Sprite, Vector3 Point, Vector3 Right, Vector3 Up, Vector4 Colour, double Time);
}
