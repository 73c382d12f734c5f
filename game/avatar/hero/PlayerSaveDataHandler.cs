using Engine.Physics;
using Game.Saves;
using Game.Vehicles;

namespace Game.Avatar;

/// <summary>Keeps the saved game up to date about where the hero is and what he drives, and pulls him out of places where he can't be.</summary>
public sealed class PlayerSaveDataHandler : Component
{
    private const float NoteEvery = 1;
    /// <summary>Higher than the hero ever flies.</summary>
    private const float Bottomless = 300;
    /// <summary>Lower he stands in water.</summary>
    private const float Surf = -0.5f;
    /// <summary>Steeper than this no street is.</summary>
    private const float Upright = 0.8f;

    private static readonly LayerMask Carriers = LayerMask.Of(GameLayers.Vehicle);

    private Vector3 _lastSafe;
    private float _untilNote = NoteEvery;

    public required EnterExitPlayer Driver { get; init; }

    private static PlayerData? Data => PlayerEntity.Instance?.Data;

    protected override void OnActivated()
    {
        EnterExitPlayer.OnPlayerEnteredAVehicle += SaveActiveCar;
        App.Quitting += SaveData;
    }

    protected override void OnDeactivated() => EnterExitPlayer.OnPlayerEnteredAVehicle -= SaveActiveCar;

    /// <summary>A hero who drives will find himself beside his car.</summary>
    public void SaveData()
    {
        var hero = Driver.Player;
        if (Driver.inVehicle is { } vehicle)
        {
            // A car that flies or tumbles waits tomorrow where it last stood on its wheels.
            if (vehicle.Car.IsAirborne || vehicle.Transform.Up.Y < Upright) return;
            FakeCarsHandler.Remember(vehicle);
            Data?.SaveOrentation(vehicle.Doors.OutPosPlayer(out _), Rotations.Yaw(vehicle.Transform.Yaw), true);
        }
        // While he climbs out he still has the ground in mind on which he got in.
        else if (hero.Motor is { IsRunning: true, IsOnStableGround: true })
        {
            if (IsSafe(hero.Transform.Position)) _lastSafe = hero.Transform.Position;
            Data?.SaveOrentation(hero.Transform.Position, hero.Transform.Rotation, false);
        }
    }

    /// <summary>Where he is put into the city, there is room: that was looked at before.</summary>
    protected override void OnFirstFrame() => _lastSafe = Transform.Position;

    protected override void OnFrame()
    {
        _untilNote -= Clock.FrameTime;
        if (_untilNote > 0) return;
        _untilNote = NoteEvery;
        SaveData();
        var hero = Driver.Player;
        if (Driver.inVehicle is not null || hero.Motor is not { IsRunning: true, IsOnAnyGround: false }) return;
        if (!PhysicsWorld.Raycast(hero.Transform.Position + Vector3.UnitY, -Vector3.UnitY, Bottomless, out _, GameLayers.AllButPlayer))
            hero.Motor.SetPose(_lastSafe + Vector3.UnitY * 0.1f, hero.Transform.Rotation);
    }

    /// <summary>The roof of a sinking car is a place to stand, but none to come back to.</summary>
    private static bool IsSafe(Vector3 feet) =>
        feet.Y > Surf && !PhysicsWorld.Raycast(feet + Vector3.UnitY * 0.5f, -Vector3.UnitY, 1, out _, Carriers);

    private static void SaveActiveCar(EnterExitPlayer player, EnterExitVehicle vehicle) => Data?.SaveActiveCar(vehicle.Entity.id);
}
