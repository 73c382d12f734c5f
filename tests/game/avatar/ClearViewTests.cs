/*
 * Checks that the camera finds a place from which the hero can be seen, and that scenery hiding
 * him is shown through. The earlier tests put boxes into the physics world with Block, run frames,
 * and ask ClearView for an eye or a free direction. The later ones put models and virtual cameras
 * into the scene, run frames, and read SeenThrough, where 0 means the thing is shown in full.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Foundation;
using Game.World;

namespace Tests.Game.Avatar;

public class ClearViewTests : GameTest
{
    private static readonly Vector3 Head = new(0, 1.35f, 0);
    /// <summary>
    /// An offset from Head, not a place. It is about 4.86 long, so with nothing in the way the eye
    /// must end between 4.8 and 5 from the head.
    /// </summary>
    private static readonly Vector3 Behind = new(0, 0.75f, 4.8f);

    private static void Block(int layer, Vector3 middle, Vector3 size) => new SceneObject("block") { Layer = layer }.At(middle).Add(new BoxCollider { Size = size });

    /// <summary>
    /// The eye moves over many steps, so one call would give only a point on its way. The same view
    /// must be passed throughout, because it carries its progress from call to call.
    /// </summary>
    private static Vector3 Settled(ClearView view, Vector3 back)
    {
        Vector3 eye = default;
        for (var i = 0; i < 180; i++) eye = view.Eye(Head, back, Clock.StepTime);
        return eye;
    }

    [Theory]
    [InlineData("nothing", GameLayers.World, 50, 1, 4.8f)]
    [InlineData("a wall far behind him", GameLayers.World, 3.5f, 8, 2.5f)]
    [InlineData("a wall at his back", GameLayers.World, 0.9f, 8, 0.5f)]
    [InlineData("a car beside him", GameLayers.Vehicle, 1.7f, 1.5f, 4)]
    [InlineData("a van beside him", GameLayers.Vehicle, 2.4f, 2.2f, 4)]
    public void He_is_seen_whatever_stands_behind_him(string what, int layer, float away, float height, float nearest)
    {
        // Half the height as middle puts the block on the ground. It is 1.2 deep, so its near face
        // lies 0.6 before the given distance: a wall at 0.9 begins 0.3 behind him, and the eye
        // still has to keep 0.5 away.
        Block(layer, new Vector3(0, height / 2, away), new Vector3(4, height, 1.2f));
        Frames(2);
        var eye = Settled(new ClearView(), Behind);
        Assert.False(PhysicsWorld.Blocked(eye, Head), what);
        // A free line to the head is not enough: the eye also needs 0.1 of room around it.
        Assert.Equal(0, PhysicsWorld.OverlapSphere(eye, 0.1f, []));
        Assert.InRange(Vector3.Distance(eye, Head), nearest, 5);
    }

    /// <summary>The end of a container is narrow, and lies between the places where the camera begins, turns and stops.</summary>
    [Fact]
    public void A_camera_that_goes_round_him_passes_behind_nothing()
    {
        const float sweep = 1.6f;
        // Seen from the target, the container covers turns from about 0.11 to 0.77 radians. Looks
        // at 0, 0.8 and 1.6 alone would miss it, though a camera starting at (0, 3, 9) would pass
        // behind it.
        Block(GameLayers.World, Vector3.Transform(new(0, 1.3f, 3.5f), Rotations.Yaw(0.4f)), new(1.8f, 2.6f, 1.8f));
        Frames(2);
        var target = Vector3.UnitY * 0.6f;
        var free = ClearView.FreeSide(target, new(0, 3, 9), around: 0.8f, sweep);
        // The steps of 0.1 are much finer than the container is wide, so it can't slip between two
        // of them.
        for (var turn = 0f; turn <= sweep; turn += 0.1f)
            Assert.False(PhysicsWorld.Blocked(target, target + Vector3.Transform(free, Rotations.Yaw(turn))), $"after {turn:0.0}");
    }

    [Fact]
    public void A_car_that_only_passes_does_not_move_the_picture()
    {
        Frames(1);
        var view = new ClearView();
        var before = Settled(view, Behind);
        // The car fills z from 1 to 3 and reaches up to 2.25, while the line to the eye is only
        // 1.5 high at z = 1. It does hide him, and the view must hold still for these ten steps
        // all the same.
        Block(GameLayers.Vehicle, new Vector3(0, 0.75f, 2), new Vector3(4, 3, 2));
        Frames(1);
        for (var i = 0; i < 10; i++) Assert.Equal(before, view.Eye(Head, Behind, Clock.StepTime));
    }

    [Theory]
    [InlineData("a wall a little away on the right", 1.9f, 0, 20, 1)]
    [InlineData("a wall on the right", 0.8f, 0, 20, -1)]
    [InlineData("a container behind his right shoulder", 1, 1.4f, 1, -1)]
    public void Who_aims_is_seen_over_the_shoulder_that_is_free(string what, float x, float z, float length, int side)
    {
        // The wished eye is 0.8 to the right. A wall at 1.9 begins at 1.4 and leaves room; one at
        // 0.8 covers 0.3 to 1.3, so the eye must go left. The container covers z from 0.9 to 1.9,
        // between him and the eye at 3.
        Block(GameLayers.World, new Vector3(x, 1, z), new Vector3(1, 4, length));
        Frames(1);
        var view = new ClearView();
        Vector3 eye = default;
        for (var i = 0; i < 120; i++) eye = view.EyeOverShoulder(Head, Quaternion.Identity, new(0.8f, 0.3f, 3), Clock.StepTime);
        // Multiplying by the side makes the expected shoulder positive, so one range serves left
        // and right.
        Assert.True(eye.X * side is > 0.5f and < 0.9f, $"{what}: {eye}");
    }

    [Fact]
    public void A_trunk_gives_way_only_while_it_hides_him()
    {
        // The trunk stands halfway to the camera. The line of sight is about 1.7 high there, and
        // Bulk reaches up to 3, so he is hidden.
        var palm = RenderWorld.Main.Add(new ModelInstance(Models.Get("plants/palm_1")) { Pose = Matrix4x4.CreateTranslation(0, 0, 2.4f), Bulk = [new(new(-0.3f, 0, -0.3f), new(0.3f, 3, 0.3f))] });
        var camera = new SceneObject("camera").At(Head + Behind).Add(new VirtualCamera { Subject = Head });
        Frames(60);
        Assert.InRange(palm.SeenThrough, 0.7f, 0.95f);
        // From the side the line runs along z = 0, and the trunk begins at 2.1.
        camera.Transform.Position = Head + new Vector3(5, 0, 0);
        Frames(60);
        Assert.Equal(0, palm.SeenThrough);
        // The palm was put straight into the shared render world, so the test takes it out itself.
        RenderWorld.Main.Remove(palm);
    }

    /// <summary>He stands at a counter, before a wall, or on the roof.</summary>
    [Theory]
    [InlineData("clothes_shop", 0, 0, 3.6f)]
    [InlineData("gas_station", 0, 0, -2.2f)]
    [InlineData("roof_garden", 0, 3.2f, 4.5f)]
    public void Whoever_walks_into_a_house_still_sees_it(string name, float x, float y, float z)
    {
        var look = CityScenery.Look(PartCatalogue.Read().Find(name)!, new Prop(name, default, 0));
        RenderWorld.Main.Add(look);
        var head = Head + new Vector3(x, y, z);
        var camera = new SceneObject("camera").Add(new VirtualCamera { Subject = head });
        for (var turn = 0f; turn < MathF.Tau; turn += 0.5f)
        {
            // At 0.4 of the usual offset the camera is about 1.9 from him, and goes round him in
            // thirteen places.
            camera.Transform.Position = head + Vector3.Transform(Behind * 0.4f, Rotations.Yaw(turn));
            Frames(20);
            Assert.True(look.SeenThrough == 0, $"{turn:0.0}");
        }
        RenderWorld.Main.Remove(look);
    }

    /// <summary>The price sign of a petrol station stands far from its middle, and nobody bumps into the roof.</summary>
    [Theory]
    [InlineData("sign", 7.6f, -6.5f, 0.5f)]
    [InlineData("roof", 0, -5, 6)]
    public void A_large_thing_shows_whom_it_hides(string what, float x, float z, float above)
    {
        var look = CityScenery.Look(PartCatalogue.Read().Find("gas_station")!, new Prop("gas_station", default, 0));
        RenderWorld.Main.Add(look);
        var head = Head + new Vector3(x, 0, z);
        new SceneObject("camera").Add(new VirtualCamera { Subject = head }).Transform.Position = head + new Vector3(0, above, -3);
        Frames(20);
        Assert.True(look.SeenThrough > 0.7f, what);
        RenderWorld.Main.Remove(look);
    }

    [Fact]
    public void Whoever_sits_in_a_car_gives_way_with_it()
    {
        var van = new SceneObject("van").At(new(0, 0, 2.4f)).Add(new ModelRenderer("vehicles/van"));
        van.Look.Bulk = [new(new(-1, 0.3f, -1), new(1, 2.5f, 1))];
        // The driver gets no Bulk of his own. He is a child of the van, and what hides the hero is
        // the van's Bulk; once the parent is gone he must be shown in full again.
        var driver = new SceneObject("driver", van.Object).Add(new ModelRenderer("goods/pizza_box"));
        new SceneObject("camera").At(Head + Behind).Add(new VirtualCamera { Subject = Head });
        Frames(60);
        Assert.InRange(driver.Look.SeenThrough, 0.7f, 1);
        driver.Transform.SetParent(null);
        Frames(60);
        Assert.Equal(0, driver.Look.SeenThrough);
    }
}
