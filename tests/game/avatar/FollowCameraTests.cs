/*
 * Checks that the third person camera turns with the look input and keeps the hero on the screen
 * beside walls. Begin builds the walls, hangs a follow point on the hero and lets the camera
 * settle; it must run before a test moves him or looks around. Walker takes the player's place:
 * the tests write its Look and position, and the camera reads them.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Foundation;

namespace Tests.Game.Avatar;

public sealed class FollowCameraTests : GameTest
{
    private static readonly Vector2 Screen = new(1280, 720);

    private readonly Walker _hero;
    private readonly ThirdPersonCameraFollow _camera;

    public FollowCameraTests()
    {
        _hero = new SceneObject("hero").Add(new Walker());
        _camera = new SceneObject("camera").Add(new ThirdPersonCameraFollow());
    }

    private Vector3 Head => _hero.Transform.Position + Vector3.UnitY * 1.5f;

    private void Begin(params (float X, float Z, float Width, float Depth)[] walls)
    {
        // The walls are 8 high with their middle at 4, so they stand on the ground and the camera
        // can't simply look over them.
        foreach (var (x, z, width, depth) in walls)
            new SceneObject("wall") { Layer = GameLayers.World }.At(new(x, 4, z)).Add(new BoxCollider { Size = new(width, 8, depth) });
        var point = new SceneObject("camera point", _hero.Object);
        point.Transform.LocalPosition = new(0, 1.35f, 0);
        Frames(1);
        _camera.SetFollowTransform(point.Transform);
        Frames(30);
    }

    private void AssertInPicture(string when)
    {
        var seen = Cameras.View.WorldToScreen(Head, Screen);
        // Z above 0 means before the lens. Without it, a point behind the camera could still give
        // coordinates within the screen.
        Assert.True(seen is { Z: > 0, X: > 0, Y: > 0 } && seen.X < Screen.X && seen.Y < Screen.Y, $"{when}: {seen}");
    }

    public static TheoryData<string, (float, float, float, float)[]> Places => new()
    {
        { "in the open", [] },
        { "a wall at his left", [(-1.1f, 0, 1, 30)] },
        { "in a corner", [(-0.9f, 0, 1, 30), (0, 0.9f, 30, 1)] },
        { "in an alley", [(-1.3f, 0, 1, 30), (1.3f, 0, 1, 30)] },
    };

    [Theory]
    [MemberData(nameof(Places))]
    public void The_picture_turns_with_the_mouse_and_keeps_the_hero(string where, (float, float, float, float)[] walls)
    {
        Begin(walls);
        foreach (var side in new[] { 1, -1 })
            for (var turn = 0; turn < 12; turn++)
            {
                // A look to the positive side lowers the yaw, so the turn is before minus after,
                // times the side. Wrap keeps it right where the angle jumps from one end of its
                // range to the other.
                var before = _camera.Transform.Yaw;
                // Dividing by the smoothness keeps the turn much the same if that setting changes.
                // The input lasts one frame, and the next 12 let the camera follow.
                _hero.Look = new(side * 30 / _camera.orbitSmoothness, 0);
                Frames(1);
                _hero.Look = default;
                Frames(12);
                // Walls push the eye a little aside, which turns the picture too.
                Assert.InRange(Rotations.Wrap(before - _camera.Transform.Yaw) * side, Rotations.Radians(5), Rotations.Radians(60));
                AssertInPicture($"{where}, turned {turn + 1} times to side {side}");
            }
    }

    [Fact]
    public void Who_steps_back_to_a_wall_stays_in_the_picture()
    {
        Begin((0, 6, 30, 1));
        for (var frame = 0; frame < 240; frame++)
        {
            // He goes back at 8 metres a second and stops at 5.1, which is 0.4 before the wall's
            // face at 5.5. That takes about 38 frames; then he slides 3 sideways, and stands still
            // for the rest.
            var z = MathF.Min(5.1f, _hero.Transform.Position.Z + 8 * Clock.StepTime);
            _hero.Transform.Position = new(z < 5.1f ? 0 : MathF.Min(3, _hero.Transform.Position.X + 8 * Clock.StepTime), 0, z);
            Frames(1);
            AssertInPicture($"frame {frame}");
        }
    }

    [Fact]
    public void With_a_wall_behind_the_lens_he_does_not_look_at_the_pavement_for_long()
    {
        Begin();
        // For one frame the look is not zero, but too small to turn the picture visibly.
        _hero.Look = new(0.001f, 0);
        Frames(1);
        _hero.Look = default;
        new SceneObject("wall") { Layer = GameLayers.World }.At(new(0, 4, 0.9f)).Add(new BoxCollider { Size = new(30, 8, 1) });
        Frames(42);
        // The wall begins 0.4 behind him, which leaves the camera little room but above. A forward
        // Y of -0.6 is a view about 37 degrees downward.
        Assert.True(_camera.Transform.Forward.Y > -0.6f, $"it looks down: {_camera.Transform.Forward.Y:0.0}");
    }

    private sealed class Walker : Component, IPlayerController
    {
        public Vector2 Look { get; set; }
        public Vector2 GetLookInputVector() => Look;
        public Transform GetMeshRoot() => Transform;
    }
}
