using Engine.Physics;
using Engine.Rendering;

namespace Game.City;

/// <summary>The building of a paint shop: room for one car, and a door in front that rolls up.</summary>
public sealed class PaintBooth : Component
{
    /// <summary>Roomy enough for a van to be turned round inside.</summary>
    private const float Size = 1.15f;

    private RollerDoor _door = null!;

    protected override void OnCreated()
    {
        Transform.LocalScale = new Vector3(Size);
        var look = Object.Add(new ModelRenderer("goods/paint_booth")).Look;
        new SceneObject("Walls", Object).Add(new BoxesCollider
        {
            Surface = Surface.Metal,
            Boxes =
            [
                new(new(-3, 1.9f, 0), new(0.5f, 3.8f, 9), 0), new(new(3, 1.9f, 0), new(0.5f, 3.8f, 9), 0),
                new(new(0, 1.9f, 4.4f), new(6.4f, 3.8f, 0.3f), 0), new(new(0, 3.9f, 0), new(6.4f, 0.3f, 9), 0),
                // The shelves with the tins. A car's bonnet fits below them.
                new(new(0, 2.05f, 4.1f), new(4.7f, 1.1f, 0.5f), 0),
            ],
        });
        _door = Object.Add(new RollerDoor { Look = look, Size = new(5.6f, 3.2f) });
    }

    public bool IsOpen => _door.IsOpen;
    public void SetDoor(bool open) => _door.Set(open);
}
