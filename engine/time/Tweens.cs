/*
 * Holds the tweens, which add themselves when constructed, and moves them on by the frame's real
 * or game time.
 */
namespace Engine;

internal static class Tweens
{
    private static readonly List<Tween> Running = [];

    public static void Add(Tween tween) => Running.Add(tween);

    public static void Advance()
    {
        // Tweens made by a callback lie beyond this count and first move in the next call.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = Running[i];
            try
            {
                tween.Advance(tween.UsesRealTime ? Clock.RealFrameTime : Clock.FrameTime);
            }
            catch (Exception e)
            {
                tween.Kill();
                Guard.Report(e, "tween");
            }
        }
        Running.RemoveAll(static t => t.IsDone);
    }

    public static void Reset() => Running.Clear();
}
