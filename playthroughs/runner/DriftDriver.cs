/*
 * Drives a car round the drift circuit by holding keys, deciding anew at each call of Press from
 * where the car is, how fast it goes and how the track bends ahead.
 */
using Engine.Input;
using Game.Racing;
using Game.Vehicles;

namespace Playthroughs;

/// <summary>Goes round the drift circuit as a player does who has just read what the handbrake is for.</summary>
internal sealed class DriftDriver(RaceCarPhysics car, DriftCircuit circuit)
{
    private const float FastestKmh = 85, SlidesFromKmh = 45, Slides = 1 / 80f;

    public void Press(ScriptedInput keys, float seconds)
    {
        var along = circuit.AlongOf(car.Transform.Position);
        // Looks farther ahead at speed: 7 metres at rest, about 18 at 85 km/h.
        var ahead = car.Transform.ToLocal(circuit.Point(along + 7 + car.speed * 0.13f));
        var angle = MathF.Atan2(ahead.X, -ahead.Z);
        var steers = MathF.Abs(angle) > 0.05f;
        if (steers) keys.Hold(angle > 0 ? Control.D : Control.A, seconds);
        if (car.speed < FastestKmh || car.driftingNow) keys.Hold(Control.W, seconds);
        // Pulls only while the car hardly slides yet, so a drift under way is not pulled further.
        if (steers && car.speed > SlidesFromKmh && MathF.Abs(car.Drift.Angle) < 0.25f && MathF.Abs(circuit.BendAt(along + 12)) > Slides) keys.Hold(Control.Space, seconds);
    }
}
