/*
 * Checks the choice of camera on the air and the geometry behind it. The scene tests place
 * VirtualCamera components along the X axis, let frames run and read the shared Cameras.View. The
 * others call CameraView directly, without frames, and compare views by position, direction and
 * pixel.
 */
using Engine.Rendering;

namespace Tests.Engine.Rendering;

public class CamerasTests : EngineTest
{
    private static VirtualCamera CameraAt(float x, int priority, float blendTime = 1) =>
        new SceneObject("camera").At(new Vector3(x, 0, 0)).Add(new VirtualCamera { Priority = priority, BlendTime = blendTime });

    [Fact]
    public void The_highest_priority_is_on_the_air_and_the_picture_glides_over_and_back()
    {
        CameraAt(0, priority: 1);
        Frames(2);
        Assert.Equal(0, Cameras.View.Position.X);

        var shop = CameraAt(10, priority: 5);
        // The glide lasts one second and a frame 1/60 s, so 31 frames end about half way; the wide
        // range leaves room for easing.
        Frames(31);
        Assert.True(shop.IsOnAir && Cameras.IsBlending);
        Assert.InRange(Cameras.View.Position.X, 3, 7);
        Frames(40);
        Assert.Equal((10f, false), (Cameras.View.Position.X, Cameras.IsBlending));

        // With the stronger camera switched off, the first one is the best left, and 70 frames
        // outlast the glide back.
        shop.Object.Active = false;
        Frames(70);
        Assert.Equal(0, Cameras.View.Position.X);
    }

    [Fact]
    public void A_glide_goes_on_while_the_game_is_paused()
    {
        CameraAt(0, priority: 0);
        Frames(2);
        TimeControl.Pause.Take(this);
        // At equal priority the later camera wins, which is why the picture must end at 10.
        CameraAt(10, priority: 0);
        Frames(80);
        TimeControl.Pause.Release(this);
        Assert.Equal(10, Cameras.View.Position.X);
    }

    [Fact]
    public void What_a_screen_ray_hits_appears_at_the_same_pixel()
    {
        var (view, screen) = (CameraView.Looking(new Vector3(3, 5, 9), new Vector3(-2, 0, 1), 0.9f), new Vector2(1280, 720));
        var pixel = new Vector2(1100, 95);
        var point = view.Position + view.ScreenRay(pixel, screen) * 37;
        var seen = view.WorldToScreen(point, screen);
        Assert.True(Vector2.Distance(pixel, new Vector2(seen.X, seen.Y)) < 0.1f);
        Assert.True(view.WorldToScreen(view.Position - view.Forward, screen).Z < 0);

        // The matrix must agree with WorldToScreen. Dividing by W gives -1 to 1, and Y is turned
        // over because pixels count downwards: pixel 95 of 720 is 0.736 here.
        var clip = Vector4.Transform(new Vector4(point, 1), view.ViewProjection(screen.X / screen.Y));
        Assert.Equal(pixel.X, (clip.X / clip.W * 0.5f + 0.5f) * screen.X, 0.1f);
        Assert.Equal(pixel.Y, (0.5f - clip.Y / clip.W * 0.5f) * screen.Y, 0.1f);
    }

    [Theory]
    [InlineData(10, 60, 25, -140)]
    [InlineData(-5, 0, 35, 100)]
    [InlineData(0, 0, 70, 90)]
    public void The_horizon_stays_level_on_the_way_between_level_views(float down, float yaw, float thenDown, float thenYaw)
    {
        var (a, b) = (View(down, yaw), View(thenDown, thenYaw));
        for (var t = 0f; t <= 1; t += 0.1f)
        {
            var between = CameraView.Blend(a, b, t);
            // A limit of 0.02 allows a tilt of about one degree.
            Assert.InRange(between.Right.Y, -0.02f, 0.02f);
        }

        static CameraView View(float down, float yaw) => new(default,
            Rotations.Yaw(Rotations.Radians(yaw)) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -Rotations.Radians(down)));
    }

    [Theory]
    [InlineData(3, 4)]
    [InlineData(0, 5)]
    [InlineData(-2, 3)]
    public void Between_the_front_and_the_back_of_somebody_the_picture_goes_round_him(float aside, float back)
    {
        var head = new Vector3(10, 1.5f, -4);
        var front = CameraView.Looking(head + new Vector3(0.3f, 0.4f, -3), head + Vector3.UnitY * 0.2f);
        var behind = CameraView.Looking(head + new Vector3(aside, 1.2f, back), head);
        // Steps of 0.125 are exact in binary, so t reaches exactly 1 and the end view is compared
        // too.
        for (var t = 0f; t <= 1; t += 0.125f)
        {
            var view = CameraView.Around(front, behind, t)!.Value;
            // A straight line from front to back would pass close by the head; the distance proves
            // an arc.
            Assert.True(Vector3.Distance(view.Position, head) > 2, $"at {t} it is at {view.Position}");
            Assert.True(Vector3.Dot(view.Forward, Vector3.Normalize(head - view.Position)) > 0.95f, $"at {t} he is out of the picture");
            if (t is 0 or 1) Assert.True(Vector3.Distance(view.Position, (t == 0 ? front : behind).Position) < 0.01f);
        }
        // Turned like the front view, the rear one looks away from the head. Without a common
        // subject there is nothing to go round, and the answer is null.
        Assert.Null(CameraView.Around(front, behind with { Rotation = front.Rotation }, 0.5f));
    }
}
