/*
 * Walks along both the length and the verge of every road section and asks CarRecovery for the
 * nearest road from there, which must lie within 40 m.
 */
using Game.Vehicles;
using Game.World;

namespace Tests.Game.World;

public class WayBackTests : GameTest
{
    [Fact]
    public void Who_is_stuck_beside_any_road_is_set_down_nearby()
    {
        const float metresApart = 10, nearby = 40;
        var plan = CityScene.Plan;
        CarRecovery.Furnish(plan, new SceneObject("roads").Scene);
        var wrong = new List<string>();
        foreach (var section in plan.Roads.Sections)
            for (var along = section.From + section.StartTrim; along < section.To - section.EndTrim; along += metresApart)
            {
                // One metre beyond the road's edge: 5 m from the middle of a road 8 m wide.
                var kerb = section.Curve.Beside(along, section.Road.Width / 2 + 1);
                var from = plan.OnGround(kerb.X, kerb.Y);
                var away = Vector3.Distance(from, CarRecovery.NearestRoad!(from, default).Place);
                if (away > nearby) wrong.Add($"{away:0} m from {section.Road.Name} at {from.X:0} {from.Z:0}");
            }
        // The hook is static and would otherwise outlast this test, so it is cleared before the
        // assertion can throw.
        CarRecovery.NearestRoad = null;
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }
}
