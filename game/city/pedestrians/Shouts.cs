using Game.Content;

namespace Game.City;

/// <summary>What people call after a driver who nearly ran them over. In a crowd not all of them shout at once.</summary>
public static class Shouts
{
    private const float HeardFrom = 24, ShortestShout = 1.4f;

    private static double _next;

    public static void AfterCar(NPC_Controller person)
    {
        if (Clock.Now < _next && _next - Clock.Now < 1) return;
        _next = Clock.Now + 0.05 + Chance.Looks.NextDouble() * 0.45;
        var length = person.Say(person.Voice.Scared);
        Speech.Show(() => person.IsRunning ? person.Head : null, SmallTalk.Shouts.GetRandomItem(), HeardFrom, MathF.Max(ShortestShout, length));
    }
}
