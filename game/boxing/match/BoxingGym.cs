/*
 * Builds the scene of a boxing match in one call: Furnish sets the evening light, places ring,
 * stands, beams and street lamps round the given ground point, and then adds the reward, the crowd
 * and the objects that run the match. Put makes each model, and InTheRing is also the tint that
 * FighterBody gives to boxers and gloves, so a change here alters both.
 */
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Missions;

namespace Game.Boxing;

/// <summary>A boxing night on the square: the ring under its lamps, the stands round it, and the town in the dusk behind them.</summary>
public static class BoxingGym
{
    /// <summary>
    /// RingFloor is the top of the collider, the end of the light beams and the height at which the
    /// match takes place; the three have to agree.
    /// </summary>
    public const float RingFloor = 0.95f, StandDistance = 6.9f;

    /// <summary>Light of the lamps on whatever is in the ring. The evening alone would leave it dark.</summary>
    public static readonly Vector3 InTheRing = new(2.5f, 2.25f, 1.85f);

    private const float LampHeight = 5.7f, LampDistance = 5.8f, BeamEnd = 2.1f;

    // The lamps hang high above, and so does what takes the sun's place.
    private static readonly Lighting Evening = new()
    {
        ToSun = Vector3.Normalize(new(-0.3f, 1, 0.38f)), SunLight = new(0.50f, 0.45f, 0.42f), SkyLight = new(0.20f, 0.20f, 0.33f), GroundLight = new(0.17f, 0.12f, 0.15f),
        Haze = Colours.Srgb("#8C6184"), HazeTowardsSun = Colours.Srgb("#E58A62"), MidSky = Colours.Srgb("#4C4384"), Zenith = Colours.Srgb("#1D2450"), ClearSight = 500,
    };

    public static void Furnish(Vector3 ground)
    {
        new SceneObject("Evening").Add(new SceneLighting(Evening));
        // Raised by half its height, so the box reaches from the ground up to RingFloor.
        Put("goods/boxing_ring", ground, tint: InTheRing).Add(new BoxCollider { Size = new(7, RingFloor, 7), Center = Vector3.UnitY * (RingFloor / 2) });
        foreach (var (model, light) in new[] { ("goods/boxing_ropes", InTheRing), ("goods/boxing_lights", new(1.5f)) })
            Put(model, ground, tint: light).Get<ModelRenderer>()!.Look.CastsShadow = false;
        for (var side = 0; side < 4; side++)
        {
            var yaw = side * MathF.PI / 2;
            Put("goods/boxing_stand", ground + Vector3.Transform(Vector3.UnitZ * StandDistance, Rotations.Yaw(yaw)), yaw, new(1.7f, 1.55f, 1.4f));
            for (var lamp = -1; lamp <= 1; lamp += 2)
            {
                // Coordinates as seen from one side of the ring, turned with it, so that the same
                // numbers serve all four sides.
                Vector3 At(float x, float y, float z) => ground + Vector3.Transform(new(x, y, z), Rotations.Yaw(yaw));
                new SceneObject("Beam").Add(new LightBeam { From = At(lamp * 4.2f, LampHeight, LampDistance), To = At(lamp * BeamEnd, RingFloor, BeamEnd) });
            }
        }
        for (var i = 0; i < 8; i++)
        {
            // The half step puts the lamps at 22.5, 67.5 degrees and so on, so none stands
            // straight behind a stand.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / 4);
            // The index serves as a yaw in radians, which turns each lamp differently.
            Put("town/lamp_double", ground + new Vector3(sin, 0, cos) * 17.5f, i);
        }
        new SceneObject("Reward").Add(new MissionCompleteUI { Place = (Anchor.Top, 220) });
        new SceneObject("Crowd").At(ground).Add(new CrowdController());
        var match = new SceneObject("Boxing match");
        // BoxingHud subscribes to the manager's events when it is activated and would miss any
        // raised earlier, so it goes in before the manager.
        match.Add<BoxingHud>();
        match.Add<UIMobileFightingControlsManager>();
        match.Add(new BoxingMinigameManager { Ring = ground + Vector3.UnitY * RingFloor });
    }

    private static SceneObject Put(string model, Vector3 place, float yaw = 0, Vector3? tint = null)
    {
        var thing = new SceneObject(model).At(place, yaw);
        var look = thing.Add(new ModelRenderer(model)).Look;
        (look.Tint, look.Still) = (tint ?? Vector3.One, true);
        look.SetGlow("lamp", true);
        return thing;
    }
}
