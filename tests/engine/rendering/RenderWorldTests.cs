using Engine.Rendering;

namespace Tests.Engine.Rendering;

public class RenderWorldTests
{
    [Theory]
    [InlineData(1, 5, true)]
    [InlineData(1, 500, false)]
    // Who hasn't looked for so long must look again, even if all that is remembered was far away.
    [InlineData(100_000, 500, true)]
    public void Stored_shadows_are_out_of_date_after_a_change_nearby_or_too_many(int changes, float away, bool outOfDate)
    {
        var world = new RenderWorld();
        for (var i = 0; i < 3000; i++) world.StillThingChanged(Vector3.Zero, 1);
        var seen = world.StillVersion;
        for (var i = 0; i < changes; i++) world.StillThingChanged(Vector3.UnitX * away, 1);
        Assert.Equal(outOfDate, world.StillThingsChanged(seen, Vector3.Zero, 10));
    }
}
