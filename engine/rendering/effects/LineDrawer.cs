namespace Engine.Rendering;

/// <summary>A band through points of the world: routes on the road, aiming lines, ropes.</summary>
public sealed class LineDrawer : Component, IEffect
{
    private Vector3[] _points = [];
    private int _count;

    public float Width { get; set; } = 0.3f;
    public Vector4 Colour { get; set; } = Vector4.One;
    public Vector4? EndColour { get; set; }
    /// <summary>Lies on the ground in place of facing the camera.</summary>
    public bool Flat { get; set; }

    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        if (points.Length > _points.Length)
            _points = new Vector3[points.Length * 2];
        points.CopyTo(_points);
        _count = points.Length;
    }

    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    void IEffect.Draw(EffectCanvas canvas)
    {
        var end = EndColour ?? Colour;
        var before = Vector3.Zero;
        for (var i = 0; i < _count; i++)
        {
            var side = SideAt(i, canvas.View.Position);
            if (i > 0)
                canvas.Band(_points[i - 1] - before, _points[i - 1] + before, _points[i] - side, _points[i] + side,
                    Vector4.Lerp(Colour, end, (i - 1f) / (_count - 1)), Vector4.Lerp(Colour, end, (float)i / (_count - 1)));
            before = side;
        }
    }

    /// <summary>Half the width, square to the way through the point, so that neighbouring pieces meet.</summary>
    private Vector3 SideAt(int point, Vector3 eye)
    {
        var way = _points[Math.Min(point + 1, _count - 1)] - _points[Math.Max(point - 1, 0)];
        var side = Vector3.Cross(way, Flat ? Vector3.UnitY : _points[point] - eye);
        return side.LengthSquared() < 1e-10f ? Vector3.Zero : Vector3.Normalize(side) * (Width / 2);
    }
}
