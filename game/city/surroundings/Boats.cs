/*
 * Gives each boat among the parts that CityScenery left out a model of its own, and rocks those on
 * the water late in each frame. _all holds every model for removal at the end, _afloat just those
 * that move. The colliders go into one shared component and stay where they were put, so the
 * rocking is only seen, not felt.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.World;

namespace Game.City;

/// <summary>What floats rocks on the waves.</summary>
public sealed class Boats : Component
{
    private const float SeenWithin = 260;

    private readonly List<ModelInstance> _all = [];
    private readonly List<(ModelInstance Look, Prop Place, float Length)> _afloat = [];

    public static bool Floats(Part part) => part is { Category: "boat", Floor: "water", Name: not "jetty" };

    protected override void OnCreated()
    {
        var solid = new List<BoxesCollider.Box>();
        foreach (var (part, place) in Scenes.FindFirst<CityScenery>()?.LeftOut ?? [])
        {
            if (!Floats(part)) continue;
            var look = RenderWorld.Main.Add(CityScenery.Look(part, place));
            _all.Add(look);
            foreach (var (middle, size) in part.Colliders) solid.Add(new(Vector3.Transform(middle, place.Pose), size, place.Yaw));
            // Some lie on the beach.
            if (place.Position.Y > 0.2f) continue;
            look.Still = false;
            _afloat.Add((look, place, part.Max.Z - part.Min.Z));
        }
        if (solid.Count > 0) Object.Add(new BoxesCollider { Boxes = [.. solid], Surface = Surface.Wood });
    }

    protected override void OnDestroyed()
    {
        foreach (var look in _all) RenderWorld.Main.Remove(look);
    }

    protected override void OnLateFrame()
    {
        var time = Clock.Phase;
        foreach (var (look, place, length) in _afloat)
        {
            if (Vector3.DistanceSquared(place.Position, Cameras.View.Position) > SeenWithin * SeenWithin) continue;
            // Small boats dance, large ones sway.
            var phase = place.Position.X * 0.13f + place.Position.Z * 0.09f;
            // A boat of length 4 gets pace 1.2 and unrest 0.15, one of 16 half of both. Lengths
            // below 1 count as 1.
            var pace = 2.4f / MathF.Sqrt(MathF.Max(1, length));
            var unrest = 0.3f / MathF.Sqrt(MathF.Max(1, length));
            // Built from the resting pose each time, so the swaying never adds up; the rocking
            // comes first in the product and so turns about the boat's own origin.
            look.Pose = Matrix4x4.CreateRotationZ(unrest * 0.5f * MathF.Sin(time * pace + phase)) * Matrix4x4.CreateRotationX(unrest * 0.22f * MathF.Sin(time * pace * 0.73f + phase * 2))
                * Matrix4x4.CreateTranslation(0, 0.07f * MathF.Sin(time * pace * 0.9f + phase), 0) * place.Pose;
        }
    }
}
