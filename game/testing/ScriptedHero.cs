/*
 * Links scripted plays to the hero. OnCreated registers named facts as functions, so that each
 * answer is worked out from the hero as he is when it is asked for, and subscribes Move to
 * Cheats.Moved, which then puts down either his car or himself.
 */
using Engine.Platform;
using Game.Avatar;
using Game.Vehicles;
using Game.World;

namespace Game.Testing;

/// <summary>What scripted plays can ask about the hero, and how they put him somewhere else.</summary>
public sealed class ScriptedHero : Component
{
    /// <summary>
    /// Lifts whatever is put down by 0.05, so that a point exactly on the ground does not start it
    /// touching or inside the ground.
    /// </summary>
    private static readonly Vector3 Clearance = Vector3.UnitY * 0.05f;

    public required PlayerController Player { get; init; }
    public required ThirdPersonCameraFollow Camera { get; init; }

    protected override void OnCreated()
    {
        Cheats.Moved += Move;
        // Cuts the prefix off by its length: a type named PlayerState_InCar reads "InCar". A state
        // whose type name is shorter than the prefix would make this throw.
        Facts.Tell("state", () => Player.CurrentState.GetType().Name["PlayerState_".Length..]);
        Facts.Tell("position", () => new[] { Transform.Position.X, Transform.Position.Y, Transform.Position.Z }.Select(static n => MathF.Round(n, 2)).ToArray());
        Facts.Tell("yaw", () => MathF.Round(Rotations.Degrees(Transform.Yaw)));
        Facts.Tell("carInReach", static () => EnterExitPlayer.instance?.targetVehicle?.Entity.vehicleName);
        // Measured against the plan's ground height under him, so it is negative when he is below
        // that.
        Facts.Tell("aboveGround", () => MathF.Round(Transform.Position.Y - CityScene.Plan.HeightAt(Transform.Position.X, Transform.Position.Z), 2));
        Facts.Tell("inTheWay", InTheWay.Find);
        Facts.Tell("heroSpeed", () => MathF.Round(Player.Motor.Velocity.Length(), 2));
    }

    /// <summary>Together with the car that he drives.</summary>
    private void Move(Vector3 position, float yaw)
    {
        if (EnterExitPlayer.instance?.inVehicle is { } car)
        {
            // Ends the motion it had, so that the car does not arrive still rolling.
            car.Car.Body.Stop();
            car.Car.Body.Place(position + Clearance, Rotations.Yaw(yaw));
            // The hero himself is not posed here: the car is what gets moved while he sits in it.
            return;
        }
        // On his way in or out the car holds him.
        if (Player.CurrentState == Player.States.InCar) return;
        Player.Motor.SetPose(position + Clearance, Rotations.Yaw(yaw));
        // Whatever the camera followed until now, it goes back to his own follow point.
        Camera.SetFollowTransform(Player.CameraFollowPoint);
    }
}
