using Engine;
using Engine.Animation;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;

namespace Game.TankWars;

/// <summary>Somebody who looks out of a tank's hatch and turns with its turret.</summary>
public sealed class TankCommander : Component
{
    public required TankModel Tank { get; init; }

    public static TankCommander Seat(TankCrewman crewman)
    {
        var person = new SceneObject("Commander");
        Person.Embody(person, crewman.Crew.Commander, Movements.Townsfolk).Play("In Car");
        return person.Add(new TankCommander { Tank = crewman.Head.Model });
    }

    protected override void OnLateFrame()
    {
        if (Tank.IsDestroyed) return;
        var (position, rotation) = Tank.HatchPose;
        Transform.Place(position, rotation);
    }
}
