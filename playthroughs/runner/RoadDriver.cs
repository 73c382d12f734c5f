using System.Numerics;
using Engine;
using Engine.Input;
using Game.Vehicles;
using Game.World;

namespace Playthroughs;

/// <summary>
/// Drives as a beginner does: the keys are fully down or not at all, and he knows nothing but the piece of road
/// before him. He brakes when a bend looks too tight for his speed, somewhat late.
/// </summary>
internal sealed class RoadDriver(RaceCarPhysics car, string road, float fastestKmh)
{
    private const float Lane = 3;
    private const float Step = 8;
    /// <summary>He changes his mind no more often than this.</summary>
    private const float Reaction = 0.1f;

    private readonly Curve _road = CityScene.Plan.Roads.Curve(road);
    private Control? _steering;
    private float _sinceChange;

    public float Driven { get; private set; }

    public void Press(ScriptedInput keys, float seconds)
    {
        Driven += car.speed / 3.6f * seconds;
        _sinceChange += seconds;
        var position = car.Transform.Position;
        var along = _road.Nearest(new Vector2(position.X, position.Z)).Along;
        var forward = Vector2.Dot(_road.At(along).Direction, new Vector2(car.Transform.Forward.X, car.Transform.Forward.Z)) > 0 ? 1 : -1;

        var aim = car.Transform.DirectionToLocal(Ahead(along, forward, 6 + car.Along * 0.55f) - position);
        var angle = MathF.Atan2(aim.X, -aim.Z);
        Control? wanted = MathF.Abs(angle) < 0.03f ? null : angle > 0 ? Control.D : Control.A;
        if (wanted != _steering && _sinceChange > Reaction) (_steering, _sinceChange) = (wanted, 0);
        if (_steering is { } key) keys.Hold(key, seconds);

        var safe = SafeSpeed(along, forward);
        if (car.Along < safe) keys.Hold(Control.W, seconds);
        else if (car.Along > safe + 2) keys.Hold(Control.S, seconds);
    }

    private Vector3 Ahead(float along, int forward, float distance)
    {
        var point = _road.Beside(Wrap(along + forward * distance), Lane * forward);
        return new Vector3(point.X, car.Transform.Position.Y, point.Y);
    }

    private float SafeSpeed(float along, int forward)
    {
        var safe = fastestKmh / 3.6f;
        for (var distance = Step; distance < 130; distance += Step)
        {
            var (from, to) = (_road.At(Wrap(along + forward * (distance - Step))).Direction, _road.At(Wrap(along + forward * (distance + Step))).Direction);
            var bend = MathF.Acos(Math.Clamp(Vector2.Dot(from, to), -1, 1));
            var there = MathF.Sqrt(9.5f * 2 * Step / MathF.Max(bend, 0.001f));
            safe = MathF.Min(safe, MathF.Sqrt(there * there + 14 * (distance - Step)));
        }
        return safe;
    }

    private float Wrap(float along) => _road.Closed ? (along % _road.Length + _road.Length) % _road.Length : Math.Clamp(along, 0, _road.Length);
}
