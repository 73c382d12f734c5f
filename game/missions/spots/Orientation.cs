namespace Game.Missions;

/// <summary>A spot of the city on which a job can place something. One who takes it away frees the spot.</summary>
public class Orientation
{
    public bool IsReserved { get; set; }
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
}
