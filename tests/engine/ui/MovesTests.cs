using Engine.UI;

namespace Tests.Engine.UI;

public sealed class MovesTests : UiTest
{
    [Fact]
    public void What_is_shown_again_while_it_still_fades_stays()
    {
        var stars = new Widget().Sized(10, 10);
        Canvas.Hud.Add(stars);
        stars.FadeOut(0.25f);
        Run(0.1f);
        stars.FadeIn(0.25f);
        Run(1);
        Assert.Equal((true, 1f), (stars.Visible, stars.Alpha));
    }
}
