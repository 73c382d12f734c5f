/*
 * Sends a capsule on foot along a given way up the stairs of several places in the finished city.
 * The test turns each way into points and hands them one by one to the Walker, which steers the
 * CapsuleMover towards its Target while the frames run. A leg must be finished before the next
 * begins, and the height is judged only at the end.
 */
using Engine.Physics;
using Game.World;

namespace Tests.Game.World;

/// <summary>The finished city: whoever sees stairs can go up.</summary>
public sealed class StairsTests : GameTest
{
    private static readonly CityPlan Plan = CityPlanTests.Plan;

    public StairsTests() => CityPlanTests.BuildTown();

    /// <summary>A way in metres right and ahead of the place, and how much higher than at its start he ends.</summary>
    public static TheoryData<string, float[], float> Ways => new()
    {
        { "sea-terrace", [0, 8, 0, 0, 2.5f, -4], 2.4f },
        { "weavers-roof", [4.05f, 5, 4.05f, -2.8f, 0, -2.2f], 3.2f },
        { "roof-garden", [4.05f, 5, 4.05f, -2.8f, 0, -2.2f], 3.2f },
        // Through the gate, up beside it, and round on the walls to the far side.
        { "hill-fort", [0, 19, 0, 11.5f, 4, 12.9f, 11.9f, 12.9f, 14.4f, 14.4f, 14.4f, -14.4f, 8.6f, -14.6f], 3.2f },
    };

    [Theory, MemberData(nameof(Ways))]
    public void One_can_climb(string name, float[] way, float height)
    {
        var place = Plan.Find(name)!;
        // Each pair is metres right, then metres ahead: 2.5, -4 lies 2.5 m right of the place and
        // 4 m behind it.
        var points = way.Chunk(2).Select(step => place.Position + place.Right * step[0] + place.Forward * step[1]).ToArray();
        var walker = new Walker();
        var start = Plan.OnGround(points[0].X, points[0].Z);
        var mover = new SceneObject("Walker").At(start + Vector3.UnitY * 0.1f).Add(new CapsuleMover { Controller = walker });
        foreach (var point in points.Skip(1))
        {
            walker.Target = point;
            // Distance is measured flat, so a walker passing below a point has reached it too; the
            // height check after the last leg catches that.
            for (var i = 0; i < 900 && Away() > 0.4f; i++) Frames(1);
            Assert.True(Away() <= 0.4f, $"stuck at {place.Position - mover.Transform.Position:0.0} on the way to {place.Position - point:0.0}");

            float Away() => Vector2.Distance(new(point.X, point.Z), new(mover.Transform.Position.X, mover.Transform.Position.Z));
        }
        Assert.InRange(mover.Transform.Position.Y - place.Position.Y, height - 0.6f, height + 0.6f);
    }

    private sealed class Walker : IMoverController
    {
        public Vector3 Target { get; set; }

        private Vector3 _position;

        public void UpdateRotation(ref Quaternion rotation, float time) { }

        public void UpdateVelocity(ref Vector3 velocity, float time)
        {
            var way = (Target - _position) with { Y = 0 };
            // Close to the target the direction is too short to normalise reliably, so he stands
            // still. The fall speed is kept and grows by gravity either way.
            velocity = (way.Length() < 0.1f ? default : Vector3.Normalize(way) * 3) with { Y = velocity.Y - 10 * time };
        }

        public void AfterUpdate(float time) => _position = Scenes.FindFirst<CapsuleMover>()!.Transform.Position;
    }
}
