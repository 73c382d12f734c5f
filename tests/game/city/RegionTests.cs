/*
 * Checks the desert border from two sides: that crossing it reports the new area just once each
 * way, and that the wall of a closed border holds or gives way depending on where the hero stands.
 * Both tests find the border in the shared city plan, put a body at measured distances from it and
 * let frames run, so that the game itself notices the move.
 */
using Engine.Physics;
using Game;
using Game.Avatar;
using Game.City;
using Game.Foundation;
using Tests.Game.World;

namespace Tests.Game.City;

public class RegionTests : GameTest
{
    [Fact]
    public void Crossing_a_border_tells_once_where_one_comes()
    {
        var border = CityPlanTests.Plan.Find("border-desert")!;
        RegionEntry.PutUp(CityPlanTests.Plan, border);
        var regions = new SceneObject("regions").Add<RegionManager>();
        var traveller = new SceneObject("traveller") { Layer = GameLayers.Player }.At(Along(-20));
        traveller.Add(new BoxCollider());
        traveller.Add(new Rigidbody { IsKinematic = true });
        // The starting area is set before the listener is added, so the list begins empty and
        // holds nothing but crossings.
        regions.RegionChanged(AreaAt(-20));
        var told = new List<string>();
        RegionManager.OnSetRegion += told.Add;

        foreach (var to in (int[])[20, -20])
        {
            // One metre a frame, from -20 to 19 on the way out, so that the traveller passes
            // through the border instead of jumping over it.
            for (var at = -to; at != to; at += Math.Sign(to)) Put(at);
            Assert.Equal([AreaAt(to)], told);
            told.Clear();
        }

        void Put(float along)
        {
            traveller.Transform.Position = Along(along);
            Frames(1);
        }
        Vector3 Along(float metres) => border.Position + border.Forward * metres + Vector3.UnitY;
        string AreaAt(float metres) => CityPlanTests.Plan.AreaAt(Along(metres).X, Along(metres).Z).ToString();
    }

    /// <summary>Nobody unlocked the desert for him: he got there by other ways, and goes home through its gate.</summary>
    [Fact]
    public void A_closed_border_shuts_behind_whoever_comes_home_and_not_on_him()
    {
        LevelLockController.Furnish(CityPlanTests.Plan, Scenes.Active);
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        var gate = CityPlanTests.Plan.Find("border-desert")!;
        var wall = Scenes.FindAll<BorderWall>().Single(static wall => wall.Object.Name == "border-desert wall");
        // The order matters, because the same hero is moved from one distance to the next: 0.7 m
        // past the gate the wall must not close on him yet, at 5 m it holds, and back at -5 m it
        // lets go.
        Assert.Equal([false, false, true, false], ((float[])[-5, 0.7f, 5, -5]).Select(HoldsAt));

        bool HoldsAt(float metres)
        {
            hero.Motor.SetPose(gate.Position + Vector3.UnitZ * metres, Quaternion.Identity);
            Frames(15);
            return wall.Holds;
        }
    }
}
