/*
 * Checks that entering a car sets Save.firstDefaultCarEntered, that the rays are gone 200 frames
 * later, and that another Furnish with the flag set brings none back.
 */
using Game.Navigation;
using Game.Vehicles;

namespace Tests.Game.Navigation;

public sealed class FirstCarTests : GameTest
{
    [Fact]
    public void Rays_show_the_first_car_until_he_sits_in_one_and_never_again()
    {
        StartCarRays_FTUE.Furnish();
        Frames(10);
        Assert.NotNull(Scenes.FindFirst<StartCarRays_FTUE>());
        EnterExitPlayer.ForceCallEnterEvent(null!, null!);
        Assert.True(Save.firstDefaultCarEntered);
        Frames(200);
        Assert.Null(Scenes.FindFirst<StartCarRays_FTUE>());
        StartCarRays_FTUE.Furnish();
        Frames(1);
        Assert.Null(Scenes.FindFirst<StartCarRays_FTUE>());
    }
}
