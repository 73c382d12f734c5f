/*
 * Checks how a ParticleEmitter throws, moves and ends its particles. Play throws at the style's
 * rate until Stop, while Emit throws a given number at once; the tests then run frames and look at
 * Particles.
 */
using Engine.Rendering;

namespace Tests.Engine.Rendering;

public class ParticleEmitterTests : EngineTest
{
    private static ParticleEmitter Emitter(ParticleStyle style) => new SceneObject("emitter").At(new Vector3(0, 2, 0)).Add(new ParticleEmitter(style));

    [Fact]
    public void It_throws_at_its_rate_and_never_more_than_there_is_room_for()
    {
        // In 61 frames of 1/60 s a rate of 30 gives about 30 particles; the other emitter is held
        // at 50.
        var steady = Emitter(new ParticleStyle { Rate = 30, Life = 10 }).Play();
        var crowded = Emitter(new ParticleStyle { Rate = 3000, Life = 10, MostAtOnce = 50 }).Play();
        Frames(61);
        Assert.InRange(steady.Particles.Length, 29, 31);
        Assert.Equal(50, crowded.Particles.Length);

        // Stop ends the throwing only. What is in the air lives out its 10 seconds.
        steady.Stop();
        Frames(60);
        Assert.InRange(steady.Particles.Length, 29, 31);
        Frames(600);
        Assert.Equal(0, steady.Particles.Length);
    }

    [Fact]
    public void Particles_stay_in_the_air_while_the_game_is_paused_unless_told_otherwise()
    {
        var style = new ParticleStyle { Life = 0.5f };
        var inGame = Emitter(style);
        var onScreen = new SceneObject("reward").Add(new ParticleEmitter(style) { InRealTime = true });
        Frames(1);
        inGame.Emit(5);
        onScreen.Emit(5);
        TimeControl.Pause.Take(this);
        // One second passes, twice a particle's life, but only the emitter in real time ages.
        Frames(60);
        TimeControl.Pause.Release(this);
        Assert.Equal((5, 0), (inGame.Particles.Length, onScreen.Particles.Length));
    }

    [Fact]
    public void They_bounce_on_the_floor_and_end_at_an_obstacle_that_hears_of_it()
    {
        // Without speed they fall from 2, and a bounce of half must not carry them higher again.
        var bouncing = Emitter(new ParticleStyle { Speed = 0, Gravity = 10, Life = 5, Bounce = 0.5f });
        bouncing.FloorHeight = 0;
        var hits = new List<Vector3>();
        var shot = Emitter(new ParticleStyle { Speed = 20, Spread = 0, Life = 5 });
        // Is asked about the way from one point to the next, and gives the place and normal of a
        // hit, or null for a free way.
        shot.Obstacle = (from, to) => to.Y > 6 ? (to with { Y = 6 }, -Vector3.UnitY) : null;
        shot.Hit = (point, _) => hits.Add(point);
        Frames(1);
        bouncing.Emit(3);
        shot.Emit(3);
        for (var i = 0; i < 120; i++)
        {
            Frames(1);
            foreach (var particle in bouncing.Particles)
                Assert.InRange(particle.Position.Y, 0, 2);
        }
        Assert.Equal([6f, 6f, 6f], hits.Select(hit => hit.Y));
        Assert.Equal(0, shot.Particles.Length);
    }
}
