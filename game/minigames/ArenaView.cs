/*
 * Moves a virtual camera round the world's origin and hangs a title on the HUD for as long as the
 * component lives. The arena must therefore be centred on x = 0, z = 0.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.UI;
using Game.Foundation;

namespace Game.Minigames;

/// <summary>Circles an arena and says its name, until a match takes the camera.</summary>
public sealed class ArenaView : Component
{
    /// <summary>
    /// Radians per second: a full circle takes about 90 seconds.
    /// </summary>
    private const float Turning = 0.07f, GroundHeight = 3;

    private readonly Column _title = new(0) { Across = Across.Centre };

    public required StringLocalized Title { get; init; }
    public required string Icon { get; init; }
    public required float Distance { get; init; }
    public required float Height { get; init; }

    protected override void OnCreated()
    {
        Object.Add(new VirtualCamera { BlendTime = 0 });
        _title.Add(new Icon(Icon, 72));
        _title.Add(new Label(Title, TextStyle.Huge with { Size = 46, OutlineWidth = 5, Drop = 4 }));
        _title.PassesInput = true;
        GameWindow.Canvas.Hud.Add(_title.At(Anchor.Top, 0, 70));
    }

    protected override void OnLateFrame()
    {
        // The angle comes from the clock alone, so no state is kept. At time 0 and Distance 20 the
        // camera is at x 11.3, z 16.5.
        var (sin, cos) = MathF.SinCos((float)Clock.Now * Turning + 0.6f);
        Transform.Place(new Vector3(sin * Distance, GroundHeight + Height, cos * Distance), Quaternion.Identity);
        Transform.LookAt(new Vector3(0, GroundHeight + 1.2f, 0));
    }

    /// <summary>
    /// The title belongs to the canvas, not to this object, so it is removed by hand.
    /// </summary>
    protected override void OnDestroyed() => _title.Destroy();
}
