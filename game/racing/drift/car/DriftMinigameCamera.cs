using Game.Vehicles;

namespace Game.Racing;

/// <summary>Is pulled along as on a leash: in a slide it shows the car from the side, and swings round only as the car moves on.</summary>
public sealed class DriftMinigameCamera : CarCamera
{
    private const float LeashLength = 6.5f;
    /// <summary>On a leash alone it would look into the face of a player who drives back towards it.</summary>
    private const float SwingsBack = 1.3f;

    private Vector3 _leash;

    protected override float Swing(float yaw, RaceCarPhysics car, float time)
    {
        var place = car.Transform.DrawnPosition;
        var way = (place - _leash) with { Y = 0 };
        if (time == 0 || way.Length() is < 0.01f or > 3 * LeashLength) way = -Vector3.Transform(Vector3.UnitZ, Rotations.Yaw(yaw));
        var pulled = Rotations.YawOf(way);
        if (car.speed > 12)
        {
            var velocity = car.Body.Velocity * MathF.Sign(car.Along);
            pulled += Rotations.Wrap(Rotations.YawOf(velocity) - pulled) * Share(SwingsBack, time);
        }
        _leash = place + Vector3.Transform(Vector3.UnitZ, Rotations.Yaw(pulled)) * LeashLength;
        return pulled;
    }
}
