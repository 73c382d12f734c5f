/*
 * Keeps groups of light beams dark until the flags are complete, then lets them sway.
 * LaserRotations.Build makes a group on an inactive object, and LightBeamHandle activates the
 * groups it was given when FlagEventHandler raises its signal. A group has to be added before
 * that, since SwitchOn goes through the list once per signal.
 */
using Engine.Rendering;

namespace Game.City;

/// <summary>Beams of light that sweep the sky; dark until the feast has begun.</summary>
public sealed class LightBeamHandle : Component
{
    private readonly List<LaserRotations> _lasers = [];

    public void Add(LaserRotations lasers) => _lasers.Add(lasers);

    protected override void OnActivated() => FlagEventHandler.OnEventFinishedTurnOffTheEvent += SwitchOn;
    private void SwitchOn()
    {
        foreach (var laser in _lasers) laser.Object.Active = true;
    }
}

/// <summary>A few beams from one place, each swinging its own way.</summary>
public sealed class LaserRotations : Component
{
    private const int Beams = 3;
    private const float Reach = 170, SwingTime = 3, Faint = 0.55f;

    private readonly LineDrawer[] _lasers = new LineDrawer[Beams];
    private readonly Vector2[] _swings = new Vector2[Beams];

    public static LaserRotations Build(Vector3 place, SceneObject parent) =>
        new SceneObject("Lasers", parent) { Active = false }.At(place).Add(new LaserRotations());

    protected override void OnCreated()
    {
        for (var i = 0; i < Beams; i++)
        {
            _lasers[i] = new SceneObject("Beam", Object).Add(new LineDrawer { Width = 5.5f, Colour = new(0.6f, 1, 0.8f, Faint), EndColour = new(0.8f, 1, 0.9f, 0) });
            // Five to thirty degrees, either way.
            _swings[i] = new Vector2(Swing(), Swing());
        }

        // Zero cannot come out, so each beam leans along both axes.
        static float Swing() => Rotations.Radians(Chance.Looks.Next(5, 31)) * (Chance.Looks.Next(2) == 0 ? 1 : -1);
    }

    protected override void OnLateFrame()
    {
        var from = Transform.Position;
        for (var i = 0; i < Beams; i++)
        {
            // There and back again.
            var time = (1 - MathF.Cos(Clock.Phase * MathF.PI / SwingTime / (1 + i * 0.3f))) / 2;
            // The tangent turns an angle into a sideways lean for one unit of height. The middle
            // term splays the beams by -0.2, 0 and 0.2 radians. With a swing of at most 30 degrees
            // the angle stays far below 90, where the tangent would run away.
            var way = Vector3.Normalize(new Vector3(MathF.Tan(_swings[i].X * time + (i - 1) * 0.2f), 1, MathF.Tan(_swings[i].Y * time)));
            _lasers[i].SetPoints([from, from + way * (Reach / 3), from + way * Reach]);
        }
    }
}
