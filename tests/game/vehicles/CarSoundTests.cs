/*
 * Switches a tyre noise on and off every frame and checks that it is heard as one steady level,
 * then that it dies away completely. Hear advances the game by one frame, sets the volume, mixes
 * the sound and returns the average output.
 */
using Engine.Audio;
using Game.Vehicles;

namespace Tests.Game.Vehicles;

public sealed class CarSoundTests : GameTest
{
    [Fact]
    public void Tyres_that_slide_and_grip_by_turns_make_one_noise()
    {
        const int frame = Mixer.Rate / 60;
        // Each sample has the same value, so the average of the output is a direct measure of the
        // loudness.
        var squeal = new CarLoop(new Clip("steady", Enumerable.Repeat(short.MaxValue, Mixer.Rate).ToArray(), 1, Mixer.Rate));
        Mixer.Main.Listener = new(Vector3.Zero, Vector3.UnitX);
        var output = new float[frame * 2];

        var slides = Enumerable.Range(0, 60).Select(i => Hear(i % 2 == 0 ? 0.6f : 0)).ToArray();
        // The first half second is for settling. After it the level has to stay around 0.3, the
        // mean of 0.6 and 0, instead of jumping between them.
        Assert.All(slides.Skip(30), static level => Assert.InRange(level, 0.2f, 0.4f));
        var rolls = Enumerable.Range(0, 60).Select(_ => Hear(0)).ToArray();
        Assert.Equal(0, rolls[^1]);

        float Hear(float volume)
        {
            GameLoop.Advance(1 / 60f);
            squeal.Set(volume, Vector3.Zero);
            Mixer.Main.Update(1 / 60f);
            Mixer.Main.Mix(output);
            return output.Average();
        }
    }
}
