using Engine.Audio;
using Engine.Rendering;
using Game.Content;

namespace Game.City;

/// <summary>
/// Rockets over the water and planes with coloured smoke, in turns, while the town gets ready for its feast and ever after.
/// Now and then the sky rests: at a show without an end nobody would look up any more, and everybody would hear it.
/// </summary>
public sealed class FireWorksAirplaneHandler : Component
{
    private const float FireworksRepeatTimer = 10, PlaneRepeatTimer = 10, PlaneToMoveTo = 20;
    private const float FlightHeight = 62, FlightLength = 900, PlanesApart = 15;
    private const float ShowTime = 100, Quiet = 420, HeardTo = 400;

    /// <summary>Seconds that each rocket of a salvo flies before it bursts.</summary>
    private static readonly float[] Flights = [1.1f, 1.4f, 0.9f, 1.6f, 1.2f];

    private double _began;
    private ParticleEmitter _bursts = null!, _trails = null!;

    private bool Rests => (Clock.Now - _began) % (ShowTime + Quiet) > ShowTime;

    protected override void OnActivated() => FlagEventHandler.OnEventFinished += BeginAnew;

    protected override void OnCreated()
    {
        _bursts = new SceneObject("Bursts", Object).Add(new ParticleEmitter(ParticleStyles.Firework));
        _trails = new SceneObject("Trails", Object).Add(new ParticleEmitter(ParticleStyles.RocketTrail));
    }

    protected override void OnFirstFrame()
    {
        _began = Clock.Now;
        Run(ShootRockets());
        Run(FlyPast(PlaneRepeatTimer, 1));
        Run(FlyPast(PlaneRepeatTimer + PlaneToMoveTo, -1));
    }

    private void BeginAnew(Progression.Reward car) => _began = Clock.Now;

    private IEnumerable<Wait> ShootRockets()
    {
        while (true)
        {
            yield return Wait.Seconds(FireworksRepeatTimer);
            for (var time = 0f; time < FireworksRepeatTimer; time += 0.7f)
            {
                if (!Rests) Run(Rocket(Flights[Chance.Looks.Next(Flights.Length)]));
                yield return Wait.Seconds(0.7f);
            }
        }
    }

    private IEnumerable<Wait> Rocket(float flight)
    {
        const float speed = 52;
        var position = Transform.Position + new Vector3(Chance.Looks.Next(-70, 70), 0, Chance.Looks.Next(-25, 25));
        var drift = new Vector3(Chance.Looks.NextSingle() * 8 - 4, speed, 0);
        Mixer.Main.PlayOnceAt(Sounds.FireworkRise, position, minDistance: 30, maxDistance: HeardTo);
        for (var time = 0f; time < flight; time += Clock.FrameTime)
        {
            position += drift * Clock.FrameTime;
            _trails.Emit(2, position, Vector3.Zero);
            yield return Wait.Frame;
        }
        _bursts.Emit(90, position, Vector3.Zero);
        Mixer.Main.PlayOnceAt(Sounds.FireworkBurst.Next(), position, 0.8f, 0.9f + Chance.Looks.NextSingle() * 0.2f, minDistance: 60, maxDistance: HeardTo);
    }

    /// <summary>Three planes along the corniche, and away.</summary>
    private IEnumerable<Wait> FlyPast(float delay, int direction)
    {
        string[] smoke = ["palm", "limewash", "container_red"];
        while (true)
        {
            yield return Wait.Seconds(delay);
            if (Rests) continue;
            var group = new List<(SceneObject Plane, Vector3 From)>();
            for (var i = 0; i < 3; i++)
            {
                var from = Transform.Position + new Vector3(-direction * FlightLength / 2 - direction * MathF.Abs(i - 1) * PlanesApart, FlightHeight, (i - 1) * PlanesApart - 60);
                var plane = new SceneObject("Plane", Object);
                plane.Transform.Place(from, Rotations.Looking(Vector3.UnitX * direction));
                plane.Add(new ModelRenderer("town/plane_show"));
                plane.Add(new ParticleEmitter(ParticleStyles.ShowSmoke with { Colours = [smoke[i]] })).Play();
                group.Add((plane, from));
            }
            for (var time = 0f; time < PlaneToMoveTo; time += Clock.FrameTime)
            {
                foreach (var (plane, from) in group)
                {
                    var roll = 0.12f * MathF.Sin(time * 0.9f + from.Z);
                    plane.Transform.Place(from + Vector3.UnitX * (direction * FlightLength * time / PlaneToMoveTo), Rotations.Looking(Vector3.UnitX * direction, new Vector3(0, MathF.Cos(roll), MathF.Sin(roll))));
                }
                yield return Wait.Frame;
            }
            foreach (var (plane, _) in group)
            {
                plane.Destroy();
            }
        }
    }
}
