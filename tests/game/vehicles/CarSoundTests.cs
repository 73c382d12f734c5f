using Engine.Audio;
using Game.Vehicles;

namespace Tests.Game.Vehicles;

public sealed class CarSoundTests : GameTest
{
    [Fact]
    public void Tyres_that_slide_and_grip_by_turns_make_one_noise()
    {
        const int frame = Mixer.Rate / 60;
        var squeal = new CarLoop(new Clip("steady", Enumerable.Repeat(short.MaxValue, Mixer.Rate).ToArray(), 1, Mixer.Rate));
        Mixer.Main.Listener = new(Vector3.Zero, Vector3.UnitX);
        var heard = new List<float>();
        var output = new float[frame * 2];
        for (var i = 0; i < 60; i++)
        {
            GameLoop.Advance(1 / 60f);
            squeal.Set(i % 2 == 0 ? 0.6f : 0, Vector3.Zero);
            Mixer.Main.Update(1 / 60f);
            Mixer.Main.Mix(output);
            heard.Add(output.Average());
        }
        squeal.Stop();
        Assert.All(heard.Skip(30), static level => Assert.InRange(level, 0.2f, 0.4f));
    }
}
