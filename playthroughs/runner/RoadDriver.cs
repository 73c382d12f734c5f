using Engine.Input;
using Engine.Platform;
using Game.City;
using Game.Testing;
using Game.Vehicles;
using Game.World;

namespace Playthroughs;

/// <summary>
/// Drives as a beginner does: the keys are fully down or not at all, and he knows nothing but the piece of road
/// before him. He brakes when a bend looks too tight for his speed, somewhat late.
/// </summary>
internal sealed class RoadDriver(RaceCarPhysics car, Curve _road, float fastestKmh, Vector2? goal = null, bool racing = false)
{
    /// <summary>Metres right of the road's middle.</summary>
    private static readonly float[] Lanes = [1.7f, 5];
    private const float Step = 8;
    private const float Sight = 150;
    private const int MostTries = 5;
    /// <summary>From the speed that a boost strip gives, braking takes so long a way.</summary>
    private const float FarBend = 220;
    /// <summary>He changes his mind no more often than this.</summary>
    private const float Reaction = 0.1f;
    /// <summary>Seconds for which he waits behind a car that doesn't move.</summary>
    private const float Patience = 12;

    private Control? _steering;
    private float _sinceChange, _sinceLane, _stuck, _backing, _waited;
    private int _lane, _tries;

    public float Driven { get; private set; }

    public void Press(ScriptedInput keys, float seconds)
    {
        Driven += car.speed / 3.6f * seconds;
        _sinceChange += seconds;
        var position = car.Transform.Position;
        var along = _road.Nearest(new Vector2(position.X, position.Z)).Along;
        var forward = goal is not null || racing || Vector2.Dot(_road.At(along).Direction, new Vector2(car.Transform.Forward.X, car.Transform.Forward.Z)) > 0 ? 1 : -1;

        _sinceLane += seconds;
        var clear = ClearAhead(along, forward, _lane);
        if (clear < Sight && _sinceLane > 1.5f && ClearAhead(along, forward, 1 - _lane, from: -10) > clear + 25) (_lane, _sinceLane) = (1 - _lane, 0);

        var aim = car.Transform.DirectionToLocal(Ahead(along, forward, 6 + car.Along * 0.55f) - position);
        var angle = MathF.Atan2(aim.X, -aim.Z);
        Control? wanted = MathF.Abs(angle) < 0.03f ? null : angle > 0 ? Control.D : Control.A;
        if (wanted != _steering && _sinceChange > Reaction) (_steering, _sinceChange) = (wanted, 0);
        if (_steering is { } key && _backing <= 0) keys.Hold(key, seconds);

        // Behind a slow car he waits until there is room beside him. With the police at his heels he squeezes past.
        var isChased = CopSystemStateController.Instance.CurrentState == CopSystemState.InChase;
        var safe = MathF.Min(SafeSpeed(along, forward), clear < Sight ? MathF.Max(BehindOthers(clear), isChased ? 12 : 0) : 99);
        if (BacksOut(keys, seconds, safe) || Pushes(keys, seconds)) return;
        if (car.Along < safe) keys.Hold(Control.W, seconds);
        else if (car.Along > safe + 2) keys.Hold(Control.S, seconds);
    }

    /// <summary>Stuck at a wall, he backs off a little and turns the nose to where he wants to go; each time a bit further, until he is free.</summary>
    private bool BacksOut(ScriptedInput keys, float seconds, float safe)
    {
        _stuck = _backing > 0 || car.speed > 3 || safe < 3 ? 0 : _stuck + seconds;
        if (_stuck > 1.5f && ++_tries > MostTries) BackToRoad();
        else if (_stuck > 1.5f) _backing = 1.5f + 0.7f * _tries;
        if (car.Along > 6) _tries = 0;
        if (_backing <= 0) return false;
        _backing -= seconds;
        keys.Hold(Control.S, seconds);
        if (_steering is { } key) keys.Hold(key == Control.A ? Control.D : Control.A, seconds);
        return true;
    }

    /// <summary>In a jam that doesn't end he pushes, and takes the help that he is offered.</summary>
    private bool Pushes(ScriptedInput keys, float seconds)
    {
        _waited = car.speed > 5 ? 0 : _waited + seconds;
        if (_waited < Patience) return false;
        keys.Hold(Control.W, seconds);
        if (Facts.Get("stuck") is true)
        {
            keys.Tap(Control.Backspace);
            _waited = 0;
        }
        return true;
    }

    /// <summary>People find their way out of a yard; he is helped, and it is said.</summary>
    private void BackToRoad()
    {
        var (at, way) = _road.At(_road.Nearest(new Vector2(car.Transform.Position.X, car.Transform.Position.Z)).Along);
        Cheats.Moved.Invoke(CityScene.Plan.OnGround(at.X, at.Y), Rotations.YawOf(way));
        (_tries, _stuck) = (0, 0);
        Console.WriteLine("He was stuck, and is helped back to the road.");
    }

    private Vector3 Ahead(float along, int forward, float distance)
    {
        // Into a yard he turns only where it is, past the houses before it.
        const float PullsOver = 45, TurnsIn = 16, Kerb = 6;
        var at = Wrap(along + forward * distance);
        var beside = goal is { } there ? BesideGoal(there) : 0;
        var aside = goal is not null && _road.Length - at < (MathF.Abs(beside) > Kerb ? TurnsIn : PullsOver) ? beside : Lane(_road.At(at).Position) * forward;
        var point = _road.Beside(at, aside);
        return new Vector3(point.X, car.Transform.Position.Y, point.Y);
    }

    /// <summary>At the kerb before the goal, on whichever side that is.</summary>
    private float BesideGoal(Vector2 there)
    {
        const float FromGoal = 3.2f;
        var (end, direction) = _road.At(_road.Length);
        var aside = Vector2.Dot(there - end, Curve.RightOf(direction));
        return MathF.CopySign(MathF.Max(0, MathF.Abs(aside) - FromGoal), aside);
    }

    /// <summary>In an alley there is one lane for both ways.</summary>
    private float Lane(Vector2 middle) => MathF.Min(Lanes[_lane], CityScene.Plan.Routes.Nearest(new(middle.X, 0, middle.Y)).Road.Width / 2 - 1.8f);

    /// <summary>Metres to the next car in a lane.</summary>
    private float ClearAhead(float along, int forward, int lane, float from = 5)
    {
        for (var distance = from; distance < Sight; distance += 3)
        {
            var point = _road.Beside(Wrap(along + forward * distance), Lanes[lane] * forward);
            if (TrafficController.Instance?.Users.IsFree(CityScene.Plan.OnGround(point.X, point.Y), 1.3f, except: car.Object) == false) return distance;
        }
        return Sight;
    }

    /// <summary>Slow enough to fall in behind a car that keeps to the limit, or to stop before one that stands.</summary>
    private static float BehindOthers(float clear) => clear < 8 ? -1.5f : clear < 14 ? clear * 0.5f : MathF.Sqrt(60 + 12 * (clear - 14));

    private float SafeSpeed(float along, int forward)
    {
        var safe = fastestKmh / 3.6f;
        for (var distance = Step; distance < FarBend; distance += Step)
        {
            var (from, to) = (_road.At(Wrap(along + forward * (distance - Step))).Direction, _road.At(Wrap(along + forward * (distance + Step))).Direction);
            var bend = MathF.Acos(Math.Clamp(Vector2.Dot(from, to), -1, 1));
            var there = MathF.Sqrt(9.5f * 2 * Step / MathF.Max(bend, 0.001f));
            safe = MathF.Min(safe, MathF.Sqrt(there * there + 14 * (distance - Step)));
        }
        // He lets it roll to the end of his way.
        return goal is not null ? MathF.Min(safe, MathF.Sqrt(9 * MathF.Max(0, _road.Length - along - 1)) - 0.5f) : safe;
    }

    private float Wrap(float along) => _road.Closed ? (along % _road.Length + _road.Length) % _road.Length : Math.Clamp(along, 0, _road.Length);
}
