/*
 * Simulates one emitter's particles and shows them as sprites, streaks or models. Each late frame
 * throws the particles that have fallen due, moves the living ones in Fly and, for a style with a
 * model, poses a pool of ModelInstances; otherwise the effect's Draw turns them into canvas
 * shapes. These steps share _particles, where the first _count entries are alive in no fixed
 * order, so an index does not stay with one particle. Play starts the steady rate, while Emit
 * throws a burst whether playing or not.
 */
namespace Engine.Rendering;

public struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Life, Size, Turn, Spin;
    /// <summary>
    /// Fixed at birth: it picks the colour when ColourByLot is set, and shifts the pitch so that
    /// pieces with equal Turn tumble differently.
    /// </summary>
    internal int Lot;
}

/// <summary>Answers where a particle's way from one point to another is blocked, if it is.</summary>
public delegate (Vector3 Point, Vector3 Normal)? ParticleObstacle(Vector3 from, Vector3 to);

/// <summary>Throws particles from where its object is. All memory is taken once.</summary>
public sealed class ParticleEmitter(ParticleStyle style) : Component, IEffect
{
    private readonly Particle[] _particles = new Particle[style.MostAtOnce];
    private readonly Vector3[] _colours = [.. style.Colours.Select(Colours.Srgb)];
    private readonly List<ModelInstance> _models = [];
    private readonly Random _random = new(style.GetHashCode());
    private int _count;
    /// <summary>
    /// Particles owed but not yet thrown. The fraction carries over: a rate of 20 at 60 frames a
    /// second adds a third each frame, so about one comes every third frame.
    /// </summary>
    private float _due;
    private Vector3 _lastPosition;

    public bool IsPlaying { get; private set; }
    /// <summary>Stretches the style's rate, for smoke that thickens with speed.</summary>
    public float Strength { get; set; } = 1;
    /// <summary>Runs on while the game is paused.</summary>
    public bool InRealTime { get; init; }
    public float? FloorHeight { get; set; }
    public ParticleObstacle? Obstacle { get; set; }
    /// <summary>Hears where particles hit the obstacle, which ends them.</summary>
    public Action<Vector3, Vector3>? Hit { get; set; }

    /// <summary>All living particles, to read or to move.</summary>
    public Span<Particle> Particles => _particles.AsSpan(0, _count);

    public ParticleEmitter Play()
    {
        IsPlaying = true;
        return this;
    }

    /// <summary>No new ones; those in the air fly on.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear() => _count = 0;

    public void Emit(int count) => Emit(count, Transform.DrawnPosition, Vector3.Zero);

    public void Emit(int count, Vector3 position, Vector3 movement)
    {
        var rotation = Transform.DrawnRotation;
        // A full array drops the rest of the burst; no living particle is replaced.
        for (var i = 0; i < count && _count < _particles.Length; i++)
        {
            var room = new Vector3(Lot(), Lot(), Lot()) * style.Room;
            // The root spreads directions about evenly over the cone in place of crowding them at
            // its axis: a quarter of the draws land within half of Spread.
            var (sin, cos) = MathF.SinCos(style.Spread * MathF.Sqrt(_random.NextSingle()));
            var (aside, along) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
            var way = new Vector3(sin * along, cos, sin * aside);
            _particles[_count++] = new Particle
            {
                Position = position + Vector3.Transform(room, rotation),
                Velocity = Vector3.Transform(way, rotation) * style.Speed.Draw(_random) + movement * style.Inherit,
                Life = style.Life.Draw(_random),
                Size = style.Size.Draw(_random),
                Turn = _random.NextSingle() * MathF.Tau,
                Spin = style.Spin.Draw(_random) * (_random.Next(2) * 2 - 1),
                Lot = _random.Next(1 << 16),
            };
        }
    }

    private float Lot() => _random.NextSingle() * 2 - 1;

    protected override void OnActivated()
    {
        // Otherwise the first frame would measure movement from where the object was when last
        // active, and strew particles along that way.
        _lastPosition = Transform.Position;
        RenderWorld.Main.Add(this);
    }

    protected override void OnDeactivated()
    {
        RenderWorld.Main.Remove(this);
        foreach (var model in _models)
            RenderWorld.Main.Remove(model);
        _models.Clear();
        _count = 0;
    }

    protected override void OnLateFrame()
    {
        var seconds = InRealTime ? Clock.RealFrameTime : Clock.FrameTime;
        // A stopped clock freezes the particles, and would make the movement below a division by
        // zero.
        if (seconds <= 0)
            return;
        var position = Transform.DrawnPosition;
        if (IsPlaying)
        {
            _due += style.Rate * Strength * seconds;
            var movement = (position - _lastPosition) / seconds;
            // Spread along the way, so that a fast car leaves a cloud and not a row of dots.
            for (var whole = (int)_due; whole > 0; whole--, _due--)
                Emit(1, Vector3.Lerp(_lastPosition, position, _random.NextSingle()), movement);
        }
        // Kept up while not playing too, so that a later Play does not fill the whole way
        // travelled since.
        _lastPosition = position;
        Fly(seconds);
        if (style.Model is not null)
            PlaceModels();
    }

    private void Fly(float seconds)
    {
        // Exponential decay does not depend on the frame rate: two half steps keep as much speed
        // as one whole.
        var kept = MathF.Exp(-style.Drag * seconds);
        // Backwards, because an ended particle is overwritten by the last living one, which has
        // then already moved this frame. Forwards, that one would miss its step.
        for (var i = _count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            particle.Velocity = particle.Velocity * kept - new Vector3(0, style.Gravity * seconds, 0);
            particle.Turn += particle.Spin * seconds;
            var next = particle.Position + particle.Velocity * seconds;
            var ended = particle.Age >= particle.Life;
            if (Obstacle?.Invoke(particle.Position, next) is var (point, normal))
            {
                Hit?.Invoke(point, normal);
                ended = true;
            }
            // A fall at speed 4 with Bounce 0.5 turns into a rise at 2, while sideways speed and
            // spin shrink with each touch.
            if (FloorHeight is { } floor && next.Y < floor && style.Bounce >= 0)
            {
                next.Y = floor;
                particle.Velocity *= new Vector3(0.7f, -style.Bounce, 0.7f);
                particle.Spin *= 0.6f;
            }
            particle.Position = next;
            if (ended)
                particle = _particles[--_count];
        }
    }

    private void PlaceModels()
    {
        // The pool grows to the highest count reached, and spare models are hidden until
        // deactivation removes them. Model i belongs to slot i, not to a particle.
        while (_models.Count < _count)
            _models.Add(RenderWorld.Main.Add(new ModelInstance(Models.Get(style.Model!)) { CastsShadow = false }));
        for (var i = 0; i < _models.Count; i++)
        {
            _models[i].Visible = i < _count;
            if (i >= _count)
                continue;
            ref readonly var particle = ref _particles[i];
            var size = particle.Size * Along(style.SizeOverLife, particle.Age / particle.Life);
            _models[i].Pose = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(Tumbled(particle)) * Matrix4x4.CreateTranslation(particle.Position);
        }
    }

    void IEffect.Draw(EffectCanvas canvas)
    {
        if (style.Model is not null)
            return;
        var daylight = style.LitByDay ? canvas.Daylight : Vector3.One;
        foreach (ref readonly var particle in Particles)
        {
            var t = particle.Age / particle.Life;
            var size = particle.Size * Along(style.SizeOverLife, t);
            var colour = new Vector4(ColourOf(particle, t) * daylight, Along(style.Opacity, t));
            if (style.Stretch > 0)
            {
                // Half the streak, along its flight; crossing it with the line of sight turns the
                // flat side to the camera. Speed 10 with Stretch 0.05 makes a streak 0.5 long.
                var way = particle.Velocity * (style.Stretch / 2);
                var side = Vector3.Cross(way, particle.Position - canvas.View.Position);
                // A particle at rest, or flying straight along the line of sight, has no side to
                // show and is left out.
                if (side.LengthSquared() < 1e-10f)
                    continue;
                side = Vector3.Normalize(side) * (size / 2);
                if (style.Sprite == Sprite.Band)
                    DrawLine(canvas, particle.Position, way, side, colour);
                else
                    canvas.Quad(style.Sprite, particle.Position, side, way, colour, style.Shine);
            }
            else if (style.Tumbles)
            {
                var turn = Tumbled(particle);
                canvas.Quad(style.Sprite, particle.Position, Vector3.Transform(new Vector3(size / 2, 0, 0), turn), Vector3.Transform(new Vector3(0, size / 2, 0), turn), colour, style.Shine);
            }
            else
                canvas.Sprite(style.Sprite, particle.Position, size, colour, particle.Turn, style.Shine);
        }
    }

    /// <summary>Too long for a sprite; it fades towards both ends.</summary>
    private static void DrawLine(EffectCanvas canvas, Vector3 middle, Vector3 way, Vector3 side, Vector4 colour)
    {
        var clear = colour with { W = 0 };
        canvas.Band(middle - way - side, middle - way + side, middle - side, middle + side, clear, colour);
        canvas.Band(middle - side, middle + side, middle + way - side, middle + way + side, colour, clear);
    }

    private Vector3 ColourOf(in Particle particle, float t)
    {
        if (style.ColourByLot)
            return _colours[particle.Lot % _colours.Length];
        // Three colours at t = 0.75 give 1.5, halfway from the second to the third. The limits let
        // t = 1 rest on the last colour.
        var at = t * (_colours.Length - 1);
        var first = Math.Min((int)at, _colours.Length - 1);
        return Vector3.Lerp(_colours[first], _colours[Math.Min(first + 1, _colours.Length - 1)], at - first);
    }

    private static Quaternion Tumbled(in Particle particle) =>
        Quaternion.CreateFromYawPitchRoll(particle.Turn, particle.Turn * 1.3f + particle.Lot, particle.Turn * 0.7f);

    private static float Along(float[] curve, float t)
    {
        // The curve needs at least one value, and a single one holds for the whole life. [1, 0] at
        // t = 0.25 gives 0.75.
        var at = Math.Clamp(t, 0, 1) * (curve.Length - 1);
        var first = (int)at;
        return first + 1 >= curve.Length ? curve[^1] : float.Lerp(curve[first], curve[first + 1], at - first);
    }
}
