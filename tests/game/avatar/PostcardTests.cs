/*
 * Builds a fresh postcard camera for each moment tried and sends it home, to see that it is gone
 * within 60 frames.
 */
using Game.Avatar;

namespace Tests.Game.Avatar;

public class PostcardTests : GameTest
{
    [Fact]
    public void Whoever_wants_to_play_may_do_so_at_any_moment()
    {
        // At 60 frames a second, 10.4 means about 624 frames before FlyHome.
        for (var seconds = 10.4f; seconds < 11.6f; seconds += 0.1f)
        {
            var postcards = new SceneObject("Postcards").Add(new PostcardCamera());
            Frames((int)(seconds * 60));
            postcards.FlyHome();
            Frames(60);
            // There is no hero here to whom it could fly.
            Assert.True(postcards.IsDestroyed, $"{seconds}");
        }
    }
}
