using Engine.Physics;
using Engine.Rendering;
using Game.Saves;

namespace Game.Vehicles;

/// <summary>
/// A parked car: a model and a box, in the place of the real car, which rests hidden in the same pose until
/// somebody drives it or drives near it.
/// </summary>
public sealed class FakeCarDataHandler : Component, IStandIn
{
    public required EnterExitVehicle orignalVehicle { get; init; }
    EnterExitVehicle? IStandIn.orignalVehicle => orignalVehicle;
    public required ModelInstance Look { get; init; }

    public bool IsShown => Object.Active;

    public event Action? OnEnterFakeCar;

    public static FakeCarDataHandler Build(EnterExitVehicle real)
    {
        var shape = real.Model.Shape;
        var parked = new SceneObject($"Parked {shape.Name}", scene: real.Scene) { Tag = "Car", Layer = GameLayers.Vehicle, Active = false };
        parked.Add(new BoxCollider { Center = shape.Middle, Size = shape.BodyMax - shape.BodyMin, Surface = Surface.Metal });
        return parked.Add(new FakeCarDataHandler { orignalVehicle = real, Look = shape.ShowOn(parked) });
    }

    /// <summary>The real car goes to rest behind this one.</summary>
    public void ShowFake()
    {
        var real = orignalVehicle;
        real.Model.CopyTo(Look);
        Transform.Place(real.Transform.Position, real.Transform.Rotation);
        real.Object.Active = false;
        Object.Active = true;
    }

    /// <summary>The player sees no difference: the real car stands as this one stood.</summary>
    public void HideFake()
    {
        if (!IsShown) return;
        Object.Active = false;
        orignalVehicle.Transform.Place(Transform.Position, Transform.Rotation);
        orignalVehicle.Object.Active = true;
    }

    /// <summary>While the city is furnished, cars are parked before they have got their paint.</summary>
    protected override void OnCreated() => orignalVehicle.Model.CopyTo(Look);

    public void PlayerEnter()
    {
        SaveDataManager.SaveData.lastEnteredCarIDTest = orignalVehicle.Entity.id.value;
        HideFake();
        OnEnterFakeCar?.Invoke();
    }
}
