/*
 * Puts up a flag as a trigger zone with a turning model, and lets the player take it by entering.
 * OnTriggerEnter hides the flag and raises OnCatchFlag, on which FlagEventHandler marks the id as
 * captured in the save. OnCreated reads that mark, so a flag taken earlier starts hidden.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.Saves;
using Game.World;

namespace Game.City;

/// <summary>A flag that waits to be taken, once and for all.</summary>
public sealed class FlagElement : Component, ITriggerListener
{
    private const float Turning = 1.1f, Size = 1.25f;

    private Transform _look = null!;

    public required EntityId id { get; init; }

    public event Action<EntityId>? OnCatchFlag;

    public static FlagElement PutUp(Place place, SceneObject parent)
    {
        var flag = new SceneObject(place.Name, parent) { Layer = GameLayers.Zone }.At(place.Position, place.Yaw);
        flag.Add(new BoxCollider { Size = new(2.2f, 3, 2.2f), Center = new(0, 1.5f, 0), IsTrigger = true });
        // The place name becomes the id under which the save finds this flag again, so renaming a
        // place makes its flag count as new.
        return flag.Add(new FlagElement { id = place.Name });
    }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (!Object.Active || !Visitors.IsPlayer(other)) return;
        // Hidden before the event goes out, so a second collider of the player is turned away by
        // the check above.
        Object.Active = false;
        OnCatchFlag?.Invoke(id);
    }

    protected override void OnCreated()
    {
        var look = new SceneObject("Look", Object);
        look.Transform.LocalScale = new(Size);
        look.Add(new ModelRenderer("goods/flag")).Look.Paint = Colours.Linear("palm");
        _look = look.Transform;
        Object.Active = !SaveDataManager.SaveData.flags.Exists(flag => flag.id == id && flag.flagCaptured);
    }

    protected override void OnFrame() => _look.LocalRotation = Rotations.Yaw(Clock.Phase * Turning);
}
