/*
 * Puts two lines at the lamp of the plan's lighthouse, if there is one, and turns them with the
 * clock, half a turn apart.
 */
using Engine.Rendering;
using Game.World;

namespace Game.City;

/// <summary>The light that sweeps over cape and sea, faint by day.</summary>
public sealed class LighthouseBeam : Component
{
    private const float Reach = 130, RadiansASecond = 0.55f, LampHeight = 24.2f, Faint = 0.2f;

    private readonly LineDrawer[] _beams = new LineDrawer[2];

    public static void Light(CityPlan plan, SceneObject parent)
    {
        if (plan.Find("lighthouse") is { } place) new SceneObject("Lighthouse beam", parent).At(place.Position + Vector3.UnitY * LampHeight).Add(new LighthouseBeam());
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < _beams.Length; i++)
            _beams[i] = new SceneObject("Beam", Object).Add(new LineDrawer { Width = 5, Colour = new(1, 0.95f, 0.75f, Faint), EndColour = new(1, 0.95f, 0.8f, 0) });
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < _beams.Length; i++)
        {
            // The remainder is taken before the cast, as a large float would make the turning
            // jerky. One turn takes about 11.4 seconds.
            var (sin, cos) = MathF.SinCos((float)(Clock.Now * RadiansASecond % MathF.Tau) + i * MathF.PI);
            // The slight fall brings the far end 3.9 below the lamp.
            var way = new Vector3(sin, -0.03f, cos);
            _beams[i].SetPoints([Transform.Position + way * 1.2f, Transform.Position + way * (Reach / 3), Transform.Position + way * Reach]);
        }
    }
}
