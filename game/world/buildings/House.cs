namespace Game.World;

/// <summary>A house as placed by the rules: whole wall modules along its front and its sides, whole storeys up.</summary>
public sealed record House(BuildingStyle Style, Vector2 Middle, Vector2 Ahead, int Front, int Depth, int Storeys, float Floor, int Seed, RoadKind Street)
{
    public const float Module = 3, Storey = 3.2f;

    public float Width => Front * Module;
    public float Length => Depth * Module;
    public float Roof => Floor + Storeys * Storey;
    /// <summary>Which module of its front has the door, and where that is.</summary>
    public int DoorModule => Front / 2;
    public Vector2 Door => Middle + Ahead * (Length / 2) + Curve.RightOf(Ahead) * ((DoorModule + 0.5f) * Module - Width / 2);
    public float Yaw => Rotations.YawOf(Ahead);
    public Matrix4x4 Pose => Matrix4x4.CreateRotationY(Yaw) * Matrix4x4.CreateTranslation(Middle.X, Floor, Middle.Y);

    public bool Contains(Vector2 point, float margin = 0)
    {
        var away = point - Middle;
        return MathF.Abs(Vector2.Dot(away, Ahead)) <= Length / 2 + margin
            && MathF.Abs(Vector2.Dot(away, Curve.RightOf(Ahead))) <= Width / 2 + margin;
    }
}
