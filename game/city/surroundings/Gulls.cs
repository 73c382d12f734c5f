/*
 * Samples the map in steps of 85, puts four gulls over each shore point, and moves them as a
 * function of the clock alone. OnCreated fixes each bird's values, and OnLateFrame poses the
 * flocks near the camera. As no flight state is kept between frames, a flock that was out of range
 * reappears where it would have been. Wings poses or hides the wing nodes, for the pigeons too.
 */
using Engine.Rendering;
using Game.World;

namespace Game.City;

/// <summary>Gulls circle wherever sea and land meet.</summary>
public sealed class Gulls(CityPlan plan) : Component
{
    private const float Between = 85, SeenWithin = 230, Flaps = 8.5f;
    private const int Together = 4;

    private readonly List<(Vector3 Middle, Gull[] Birds)> _flocks = [];

    /// <summary>
    /// Reach runs from 14 to 40 and Height from 9 to 25; Speed is in radians a second, 0.16 to
    /// 0.28, and negative for the other way round.
    /// </summary>
    private sealed record Gull(ModelInstance Look, float Phase, float Reach, float Height, float Speed);

    protected override void OnCreated()
    {
        var model = Models.Get("goods/gull");
        // The fixed seed gives the same plan the same flocks; one more draw in between would
        // change all birds after it.
        var chance = new Random(5);
        var (west, north, east, south) = plan.Layout.Bounds;
        for (var x = west; x < east; x += Between)
            for (var z = north; z < south; z += Between)
                if (IsShore(x, z))
                    _flocks.Add((new(x, 0, z), [.. Enumerable.Range(0, Together).Select(_ => new Gull(new ModelInstance(model) { CastsShadow = false, VisibleTo = SeenWithin },
                        chance.NextSingle() * MathF.Tau, 14 + chance.NextSingle() * 26, 9 + chance.NextSingle() * 16, (0.16f + chance.NextSingle() * 0.12f) * (chance.Next(2) * 2 - 1)))]));
        foreach (var (_, birds) in _flocks)
            foreach (var bird in birds) RenderWorld.Main.Add(bird.Look);
    }

    protected override void OnLateFrame()
    {
        var viewer = Cameras.View.Position;
        // The extra 50 covers birds far from their middle: 40 out and 27 up is about 48 away.
        foreach (var (middle, birds) in _flocks)
            if (Vector3.DistanceSquared(middle, viewer) < (SeenWithin + 50) * (SeenWithin + 50))
                foreach (var bird in birds) Fly(bird, middle, Clock.Phase);
    }

    protected override void OnDestroyed()
    {
        foreach (var (_, birds) in _flocks)
            foreach (var bird in birds) RenderWorld.Main.Remove(bird.Look);
    }

    private static void Fly(Gull bird, Vector3 middle, float time)
    {
        var around = bird.Phase + time * bird.Speed;
        var (sin, cos) = MathF.SinCos(around);
        var lift = MathF.Sin(time * 0.31f + bird.Phase * 3);
        var position = middle + new Vector3(cos * bird.Reach, bird.Height + lift * 2.2f, sin * bird.Reach * 0.75f);
        // Follows the change of the position above, so the gull looks along its path; the sign
        // turns it round when it circles backwards.
        var way = new Vector3(-sin, 0, cos * 0.75f) * MathF.Sign(bird.Speed) + Vector3.UnitY * (MathF.Cos(time * 0.31f + bird.Phase * 3) * 0.14f);
        // Leans into its circle; flaps while it climbs, and glides down.
        var inwards = new Vector3(-cos, 0, -sin);
        bird.Look.Pose = Matrix4x4.CreateFromQuaternion(Rotations.Looking(way, Vector3.UnitY + inwards * 0.45f)) * Matrix4x4.CreateTranslation(position);
        // Above a cosine of 0.35 the effort is full, below -0.15 it is 0 and the wings stay at
        // 0.12.
        var effort = Math.Clamp(MathF.Cos(time * 0.31f + bird.Phase * 3) * 2 + 0.3f, 0, 1);
        Wings.Beat(bird.Look, 0.12f + effort * 0.5f * MathF.Sin(time * Flaps + bird.Phase * 5));
    }

    /// <summary>
    /// The point itself must be water, with other ground 45 away along an axis; diagonals are not
    /// tried.
    /// </summary>
    private bool IsShore(float x, float z)
    {
        if (plan.SurfaceAt(x, z) != GroundKind.Water) return false;
        foreach (var (aside, ahead) in (ReadOnlySpan<(int, int)>)[(45, 0), (-45, 0), (0, 45), (0, -45)])
            if (plan.SurfaceAt(x + aside, z + ahead) != GroundKind.Water) return true;
        return false;
    }
}

/// <summary>Birds' models have a node for each wing, which rests stretched out.</summary>
public static class Wings
{
    /// <param name="raised">Radians above level.</param>
    public static void Beat(ModelInstance bird, float raised)
    {
        // The two wings need opposite angles to rise together.
        Turn(bird, "wing_l", -raised);
        Turn(bird, "wing_r", raised);
    }

    /// <summary>Folded wings belong to the body.</summary>
    public static void Fold(ModelInstance bird)
    {
        bird.HideNode(bird.Model.File.FindNode("wing_l"));
        bird.HideNode(bird.Model.File.FindNode("wing_r"));
    }

    private static void Turn(ModelInstance bird, string wing, float angle)
    {
        var node = bird.Model.File.FindNode(wing);
        // Starts from the rest pose, so an angle replaces the last one instead of adding to it.
        bird.SetNodePose(node, Matrix4x4.CreateRotationZ(angle) * bird.Model.RestPose(node));
    }
}
