using Engine.Rendering;
using Engine.UI;

namespace Game.Missions;

/// <summary>A ring on the ground and an arrow that bobs over it: here is something to do. From afar its icon shows.</summary>
public static class RoadMark
{
    private const float IconFrom = 14, IconTo = 90;

    /// <param name="colour">From the palette.</param>
    /// <param name="height">Of the arrow's point.</param>
    public static SceneObject Build(SceneObject over, string icon, string colour, float radius, float height = 2.3f)
    {
        var mark = new SceneObject("Road mark", over);
        var ring = new SceneObject("Ring", mark);
        ring.Transform.LocalScale = new Vector3(radius, 1, radius);
        ring.Transform.LocalPosition = new Vector3(0, 0.05f, 0);
        ring.Add(new ModelRenderer("goods/marker_ring")).Look.CastsShadow = false;

        var arrow = new SceneObject("Arrow", mark);
        arrow.Add(new MissionObjectAnimator { yOffset = height + 0.6f });
        var look = arrow.Add(new ModelRenderer("goods/marker_arrow")).Look;
        (look.Paint, look.CastsShadow) = (Colours.Linear(colour), false);
        mark.Add(new FarSign(icon, height + 1.2f));
        return mark;
    }

    /// <summary>An icon in place of the arrow where that would be too small to see.</summary>
    private sealed class FarSign(string icon, float height) : Component
    {
        private WorldMark _sign = null!;

        protected override void OnCreated()
        {
            _sign = new WorldMark(Place) { VisibleTo = IconTo, FullSizeAt = 26, SmallestScale = 0.55f };
            _sign.Add(new Icon(icon, 56));
            GameWindow.Canvas.Hud.Add(_sign);
        }

        protected override void OnDestroyed() => _sign.Destroy();

        private Vector3? Place() => IsRunning && !Hud.GameHud.Hidden.Any && Vector3.Distance(Cameras.View.Position, Transform.Position) > IconFrom
            ? Transform.Position + Vector3.UnitY * height
            : null;
    }
}
