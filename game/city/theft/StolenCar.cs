using Engine.Rendering;
using Game.Vehicles;

namespace Game.City;

/// <summary>What is kept of somebody else's car while the player is away with it in a minigame: enough to make it again.</summary>
public sealed record StolenCar(CarDesign Design, Vector3 Paint, int Mark)
{
    /// <summary>The one that he sits in; none if it is his own. A tank only drives where it belongs.</summary>
    public static StolenCar? Driven =>
        EnterExitPlayer.instance?.inVehicle is { Entity.Design: { Shape.Kind: not VehicleKind.Tank } design, Model.Look: var look } car && FakeCarsHandler.Instance.Find(car) is null
            ? new(design, look.Paint, look.Mark) : null;

    public void PaintOn(ModelInstance look) => (look.Paint, look.Mark) = (Paint, Mark);
}
