namespace Game.Avatar;

/// <summary>What every playable hero offers to cameras and skins.</summary>
public interface IPlayerController
{
    Transform GetMeshRoot();

    /// <summary>How far the player turns the view in this frame, in screen widths.</summary>
    Vector2 GetLookInputVector();
}
