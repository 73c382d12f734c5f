/*
 * Steers the hero by holding control keys, with one call of Press for each slice of time. A call
 * reads where hero and goal are, compares the flat distance with that of the last call to tell
 * whether he gets on, and turns the direction into keys as the camera sees it. _stuck, _evading
 * and _side carry a detour from call to call.
 */
using Engine.Input;
using Engine.Rendering;
using Game.Avatar;
using Game.World;

namespace Playthroughs;

/// <summary>Walks the hero to a named place, or to the nearest thing of a name, with the keys fully down or not at all.</summary>
public sealed class Walker(string goal)
{
    private readonly string _name = goal.Replace('_', ' ');
    private readonly Place? _place = CityScene.Plan.Find(goal);

    private float _stuck, _evading;
    private int _side = 1;

    /// <summary>Metres, on the map.</summary>
    public float Away { get; private set; } = float.PositiveInfinity;

    public void Press(ScriptedInput input, float seconds)
    {
        var hero = PlayerController.Instance?.Transform.Position ?? throw new ScriptException("there is no hero");
        var goal = _place?.Position ?? Nearest(hero)?.Transform.Position ?? throw new ScriptException($"nothing here is called '{_name}'");
        var way = (goal - hero) with { Y = 0 };
        // Over a fence, or round a corner.
        _stuck = way.Length() > Away - 0.5f * seconds ? _stuck + seconds : 0;
        // Less than half a metre a second counts as stuck; Away begins infinite, so the first call
        // never does.
        if (_stuck > 0.5f)
        {
            _stuck = 0;
            input.Hold(Control.Space, 0.1f);
            // He goes straight on for the first 0.3 s of this, with the jump; only the last 0.3 s
            // turn him by 45 degrees, to the other side each time.
            _evading = 0.6f;
            _side = -_side;
        }
        Away = way.Length();
        way /= MathF.Max(0.01f, Away);
        var ahead = Vector3.Dot(way, Vector3.Normalize(Cameras.View.Forward with { Y = 0 }));
        var aside = Vector3.Dot(way, Cameras.View.Right);
        if ((_evading -= seconds) is > 0 and < 0.3f) (ahead, aside) = (ahead - _side * aside, aside + _side * ahead);
        // About the sine of 22.5 degrees, which shares the circle evenly among eight directions:
        // 10 degrees aside gives 0.17 and W alone, 45 give 0.71 and W with D.
        const float worthAKey = 0.38f;
        if (ahead > worthAKey) input.Hold(Control.W, seconds);
        if (ahead < -worthAKey) input.Hold(Control.S, seconds);
        if (aside > worthAKey) input.Hold(Control.D, seconds);
        if (aside < -worthAKey) input.Hold(Control.A, seconds);
    }

    private SceneObject? Nearest(Vector3 hero) => Scenes.FindAll<Component>().Select(static component => component.Object)
        .Where(thing => thing.ActiveInHierarchy && string.Equals(thing.Name, _name, StringComparison.OrdinalIgnoreCase))
        .MinBy(thing => Vector3.DistanceSquared(thing.Transform.Position, hero));
}
