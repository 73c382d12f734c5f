using Game.Navigation;
using Tests.Engine;

namespace Tests.Game.Navigation;

public sealed class CompassTests : EngineTest
{
    [Theory]
    [InlineData(0, 10, 0, 90)]
    [InlineData(0, -10, 0, -90)]
    [InlineData(0, 0, -10, 0)]
    [InlineData(90, 0, -10, 90)]   // facing west, north is to the right
    [InlineData(-135, 10, 0, -45)] // facing south-east, east is to the left
    [InlineData(20, 0, 0, 0)]
    public void Bearings_grow_to_the_right(float yawDegrees, float east, float south, float expected)
    {
        var player = new SceneObject("player").Transform;
        player.Yaw = Rotations.Radians(yawDegrees);
        Assert.Equal(expected, Compass.Bearing(player, new(east, 3, south)), 0.01f);
    }
}
