namespace Game.City;

/// <summary>Something that minds a rock. Its colliders are on the layers that weapons see.</summary>
public interface ISlingshotTarget
{
    void Struck(Vector3 direction);
}
