using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.World;

namespace Game.City;

/// <summary>Flies the player's view to a part of the map that has just opened, while its barrier goes.</summary>
public sealed class UnlockAreaCinematicHandler : Component
{
    private const float StartsAt = 1, FlightThere = 5, OpensAt = 6, LeavesAt = 8, FlightBack = 4, Height = 60, Before = 24;
    private const float NewsTime = 6;

    public static UnlockAreaCinematicHandler? Instance { get => field.Alive(); private set; }

    /// <summary>False while another film runs.</summary>
    public bool ShowNewAreaCinematic(LockedLevel level)
    {
        if (level.ObjectsToToggle is not [.., var barrier])
        {
            Log.Error("unable to find proper camera level");
            return false;
        }
        if (Cutscene.Begin(this) is not { } film) return false;
        Run(Show(film, level, barrier));
        return true;
    }

    /// <summary>It waits for a calm moment: the player isn't torn out of a chase or a job.</summary>
    public void Announce(LockedLevel level) => Moments.I?.Add(Moment.Area, this, Film(level));

    protected override void OnCreated() => Instance ??= this;

    private IEnumerable<Wait> Film(LockedLevel level)
    {
        if (ShowNewAreaCinematic(level)) yield return Wait.Until(static () => Cutscene.Current is null);
    }

    private IEnumerable<Wait> Show(Cutscene film, LockedLevel level, AreaBarrier barrier)
    {
        barrier.Guards.Take(this);
        var camera = new SceneObject("Area camera") { Active = false }.Add(new VirtualCamera { Priority = 60, FieldOfView = 0.95f });
        var home = Cameras.View.Position;
        // From the side on which he lives, looking over the barrier into the land behind it.
        var way = barrier.Transform.Forward;
        if (Vector3.Dot(way, barrier.Transform.Position - home) < 0) way = -way;
        // Above the middle of the road, where no palm stands before the barrier.
        var eye = CityScene.Plan.Routes.Nearest(barrier.Transform.Position - way * Before).Position + Vector3.UnitY * 9;
        camera.Transform.Place(eye, Rotations.Looking(barrier.Transform.Position + way * Before - eye));
        yield return Wait.RealSeconds(StartsAt);
        film.FlyTo(camera, FlightThere, bend: Climb);
        yield return Wait.RealSeconds(OpensAt - StartsAt);
        barrier.Guards.Release(this);
        var dust = camera.Object.Add(new ParticleEmitter(ParticleStyles.BlastDust));
        for (var aside = -12; aside <= 12; aside += 4) dust.Emit(8, barrier.Transform.ToWorld(new(aside, 0.5f, 0)), Vector3.Zero);
        Mixer.Main.PlayOnce(Sounds.Achievement);
        SnackBar.I?.Show(new(level.OpenText, TreasureTexts.GoAndSee, "unlock", NewsTime));
        yield return Wait.RealSeconds(LeavesAt - OpensAt);
        film.EndAtHome(FlightBack, Climb);
        yield return Wait.RealSeconds(FlightBack + 0.1f);
        camera.Object.Destroy();
    }

    /// <summary>Over the roofs.</summary>
    private static void Climb(ref Vector3 position, float share) => position += Vector3.UnitY * (Height * MathF.Sin(share * MathF.PI));
}
