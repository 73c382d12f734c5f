using Engine.Physics;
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
        regions.RegionChanged(AreaAt(-20));
        var told = new List<string>();
        RegionManager.OnSetRegion += told.Add;

        foreach (var to in (int[])[20, -20])
        {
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
}
