/*
 * Runs a repeating sky show through coroutines: ShootRockets starts Rocket and Cracker flights,
 * and two FlyPast loops send planes in opposite directions. OnFirstFrame sets the starting time
 * and then starts the loops, which run on through the quiet and ask Rests before each launch. They
 * share _began, from which Rests tells show from quiet, and the emitters made in OnCreated. A
 * finished flag event resets _began, so that the show period starts over.
 */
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
    private const float FireworksRepeatTimer = 10, PlaneRepeatTimer = 10, PlaneToMoveTo = 20, LaunchEvery = 0.7f;
    private const float FlightHeight = 62, FlightLength = 900, PlanesApart = 15;
    private const float ShowTime = 100, Quiet = 420, HeardTo = 400;

    /// <summary>Seconds that each flies: rockets until they burst high above, crackers on their slow way up, until they have burnt out.</summary>
    private static readonly float[] Rockets = [3, 3, 2, 3, 3], Crackers = [7, 5, 10];

    private double _began;
    private ParticleEmitter _bursts = null!, _trails = null!, _sparks = null!;

    /// <summary>
    /// One cycle lasts 520 seconds: 100 of show, then 420 of quiet. After 530 seconds the remainder
    /// is 10, so the show is on again.
    /// </summary>
    private bool Rests => (Clock.Now - _began) % (ShowTime + Quiet) > ShowTime;

    protected override void OnActivated() => FlagEventHandler.OnEventFinished += BeginAnew;

    protected override void OnCreated()
    {
        _bursts = new SceneObject("Bursts", Object).Add(new ParticleEmitter(ParticleStyles.Firework));
        _trails = new SceneObject("Trails", Object).Add(new ParticleEmitter(ParticleStyles.RocketTrail));
        _sparks = new SceneObject("Sparks", Object).Add(new ParticleEmitter(ParticleStyles.Crackle));
    }

    protected override void OnFirstFrame()
    {
        _began = Clock.Now;
        Run(ShootRockets());
        Run(FlyPast(PlaneRepeatTimer, 1));
        // A flight takes 20 seconds and the delay comes before each one, so the first group takes
        // off at about 10, 40 and 70 seconds, this one at 30 and 80.
        Run(FlyPast(PlaneRepeatTimer + PlaneToMoveTo, -1));
    }

    /// <summary>
    /// The running loops aren't restarted; they notice the change when they next ask Rests.
    /// </summary>
    private void BeginAnew(Progression.Reward car) => _began = Clock.Now;

    /// <summary>Whatever is shot up has gone out when the sky gets dark again.</summary>
    private IEnumerable<Wait> ShootRockets()
    {
        while (true)
        {
            yield return Wait.Seconds(FireworksRepeatTimer);
            if (!Rests)
                foreach (var flight in Crackers) Run(Cracker(flight));
            // Passes come at 0, 0.7 and so on up to 9.8, fifteen in all, so this part lasts about
            // 10.5 seconds.
            for (var time = 0f; time < FireworksRepeatTimer; time += LaunchEvery)
            {
                var flight = Rockets[Chance.Looks.Next(Rockets.Length)];
                // A rocket goes up only if it bursts within the ten seconds: at 7.7 one of 3
                // seconds is left out (10.7), while one of 2 still flies (9.7).
                if (!Rests && time + flight <= FireworksRepeatTimer) Run(Rocket(flight));
                yield return Wait.Seconds(LaunchEvery);
            }
        }
    }

    private IEnumerable<Wait> Rocket(float flight)
    {
        const float speed = 30, gravity = 9;
        var position = SomewhereOnTheWater();
        var way = new Vector3(Chance.Looks.NextSingle() * 8 - 4, speed, 0);
        Mixer.Main.PlayOnceAt(Sounds.FireworkRise, position, minDistance: 30, maxDistance: HeardTo);
        for (var time = 0f; time < flight; time += Clock.FrameTime)
        {
            // In 3 seconds the climb slows from 30 to about 3, at some 49 above the start, so a
            // rocket bursts while still rising.
            way.Y -= gravity * Clock.FrameTime;
            position += way * Clock.FrameTime;
            _trails.Emit(2, position, Vector3.Zero);
            yield return Wait.Frame;
        }
        _bursts.Emit(90, position, Vector3.Zero);
        Mixer.Main.PlayOnceAt(Sounds.FireworkBurst.Next(), position, 0.8f, 0.9f + Chance.Looks.NextSingle() * 0.2f, minDistance: 60, maxDistance: HeardTo);
    }

    /// <summary>Screws itself up into the sky and spits sparks.</summary>
    private IEnumerable<Wait> Cracker(float flight)
    {
        const float climb = 6, swing = 7, turns = 2.6f, cracksEvery = 0.35f;
        var from = SomewhereOnTheWater();
        // Zero makes the first crack come on the first frame.
        var untilCrack = 0f;
        for (var time = 0f; time < flight; time += Clock.FrameTime)
        {
            var (sin, cos) = MathF.SinCos(time * turns);
            // The position follows from the time alone: a spiral of radius 7, one turn in about
            // 2.4 seconds, 60 high after 10 seconds.
            var position = from + new Vector3(sin * swing, time * climb, cos * swing);
            _trails.Emit(2, position, Vector3.Zero);
            if ((untilCrack -= Clock.FrameTime) <= 0)
            {
                untilCrack = cracksEvery;
                _sparks.Emit(16, position, Vector3.Zero);
                Mixer.Main.PlayOnceAt(Sounds.FireworkBurst.Next(), position, 0.2f, 1.8f + Chance.Looks.NextSingle() * 0.4f, minDistance: 40, maxDistance: HeardTo);
            }
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// The upper bounds are excluded: whole steps from -70 to 69 along X and from -25 to 24 along
    /// Z.
    /// </summary>
    private Vector3 SomewhereOnTheWater() => Transform.Position + new Vector3(Chance.Looks.Next(-70, 70), 0, Chance.Looks.Next(-25, 25));

    /// <summary>Three planes along the corniche, and away.</summary>
    private IEnumerable<Wait> FlyPast(float delay, int direction)
    {
        string[] smoke = ["palm", "limewash", "container_red"];
        while (true)
        {
            yield return Wait.Seconds(delay);
            // Asked only before take-off, so planes already up finish their flight. The wait comes
            // first, so this loop can't spin through the quiet without yielding.
            if (Rests) continue;
            var group = new List<(SceneObject Plane, Vector3 From)>();
            for (var i = 0; i < 3; i++)
            {
                // The middle plane leads: flying towards +X they start at X -465, -450 and -465
                // and Z -75, -60 and -45, seen from this object.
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
                    // Each plane's own from.Z shifts the phase, so that the three don't sway in
                    // step.
                    var roll = 0.12f * MathF.Sin(time * 0.9f + from.Z);
                    // Placed from the start point and the time, not step by step: 900 in 20
                    // seconds is 45 a second.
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
