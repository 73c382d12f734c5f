/*
 * Keeps a ring of ground marks and draws a band between neighbours. Callers feed points to the
 * public Draw, which stores a mark once the last is far enough away; the effect's own Draw walks
 * the ring from oldest to newest. Starts on a mark parts one stretch from the next, and a full
 * ring overwrites its oldest mark.
 */
namespace Engine.Rendering;

/// <summary>Marks left on the ground while drawing: tyres that slip, feet dragged through sand. They fade.</summary>
public sealed class GroundTrail : Component, IEffect
{
    private readonly Mark[] _marks;
    private int _next, _count;
    private bool _breaks = true;

    public GroundTrail(int longest = 160) => _marks = new Mark[longest];

    public float Width { get; set; } = 0.22f;
    public float FadeTime { get; set; } = 12;
    public float Spacing { get; init; } = 0.35f;
    public Vector4 Colour { get; set; } = new(0.10f, 0.09f, 0.11f, 0.62f);

    /// <summary>Goes on with the mark. The strength (0 to 1) is how dark it is here.</summary>
    public void Draw(Vector3 point, Vector3 normal, float strength)
    {
        if (strength <= 0.02f)
        {
            Lift();
            return;
        }
        ref var last = ref _marks[(_next - 1 + _marks.Length) % _marks.Length];
        // After a break the spacing does not count, or the new stretch would lack its first point.
        if (!_breaks && _count > 0 && Vector3.DistanceSquared(last.Point, point) < Spacing * Spacing)
            return;
        _marks[_next] = new Mark(point + normal * 0.02f, normal, strength, Clock.Now, _breaks);
        _next = (_next + 1) % _marks.Length;
        _count = Math.Min(_count + 1, _marks.Length);
        _breaks = false;
    }

    /// <summary>Ends the mark; the next one starts elsewhere.</summary>
    public void Lift() => _breaks = true;

    protected override void OnActivated() => RenderWorld.Main.Add(this);

    protected override void OnDeactivated()
    {
        RenderWorld.Main.Remove(this);
        (_count, _breaks) = (0, true);
    }

    bool IEffect.IsMark => true;

    void IEffect.Draw(EffectCanvas canvas)
    {
        for (var i = 1; i < _count; i++)
        {
            // The oldest mark lies _count places behind _next; the added lengths keep the
            // remainder from going negative. With 160 marks in use and _next at 5, i = 1 gives 165
            // % 160 = 5.
            ref readonly var from = ref _marks[(_next - _count + i - 1 + _marks.Length * 2) % _marks.Length];
            ref readonly var to = ref _marks[(_next - _count + i + _marks.Length * 2) % _marks.Length];
            var (fromColour, toColour) = (Faded(from), Faded(to));
            if (to.Starts || fromColour.W + toColour.W <= 0.01f)
                continue;
            var across = Vector3.Cross(to.Point - from.Point, to.Normal);
            // Without a sideways direction, as between two marks in one place, normalizing would
            // yield NaN.
            if (across.LengthSquared() < 1e-8f)
                continue;
            var half = Vector3.Normalize(across) * (Width / 2);
            canvas.Band(from.Point - half, from.Point + half, to.Point - half, to.Point + half, fromColour, toColour);
        }
    }

    private Vector4 Faded(in Mark mark)
    {
        // Full strength for half of FadeTime, then an even fall: at 9 of 12 seconds a quarter is
        // left, which gives 0.5.
        var left = Math.Clamp(1 - (float)(Clock.Now - mark.Time) / FadeTime, 0, 1);
        return Colour with { W = Colour.W * mark.Strength * MathF.Min(1, left * 2) };
    }

    private readonly record struct Mark(Vector3 Point, Vector3 Normal, float Strength, double Time, bool Starts);
}
