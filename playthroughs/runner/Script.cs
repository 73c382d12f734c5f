using System.Globalization;
using Engine.Platform;

namespace Playthroughs;

/// <summary>The lines of a play in the order in which they are played: some come again, and of some luck draws one.</summary>
internal sealed class Script(string[] lines, Func<Random> luck)
{
    /// <summary>Where each loop begins, and how often it is still to be played.</summary>
    private readonly Stack<(int Start, int Rounds)> _loops = new();
    private int _next;

    /// <summary>The one that is played, counted from 1.</summary>
    public int Line => _next;
    public int RoundsLeft => _loops.Count > 0 ? _loops.Last().Rounds : 0;

    /// <summary>The words of the next command; none at the end.</summary>
    public string[]? Next()
    {
        while (_next < lines.Length)
        {
            var words = WordsOf(_next++);
            switch (words)
            {
                case [] or ["end"]: break;
                case ["repeat", var rounds]: _loops.Push((_next, int.Parse(rounds, CultureInfo.InvariantCulture))); break;
                case ["again", .. var unless]:
                    var (start, left) = _loops.Pop();
                    if (left <= 1 || unless is [_, var fact, var value] && Player.Matches(Facts.Get(fact), value)) break;
                    _loops.Push((start, left - 1));
                    _next = start;
                    break;
                case ["when", var what, var wanted]:
                    if (!Player.Matches(Facts.Get(what), wanted)) SkipToEnd();
                    break;
                case ["either", ..]: Draw(); break;
                case ["or", ..]: SkipToEnd(); break;
                default: return words;
            }
        }
        return null;
    }

    /// <summary>Goes on with one of what "either" and each "or" before the "end" begin, and says with which.</summary>
    private void Draw()
    {
        int[] ways = [_next, .. LinesUntilEnd(_next).Where(line => WordsOf(line) is ["or", ..]).Select(static line => line + 1)];
        _next = ways[luck().Next(ways.Length)];
        Console.WriteLine(string.Join(' ', WordsOf(_next - 1)[1..]));
    }

    private void SkipToEnd() => _next = LinesUntilEnd(_next).Last() + 1;

    /// <summary>Without those that belong to another "either" or "when" among them.</summary>
    private IEnumerable<int> LinesUntilEnd(int line)
    {
        for (var depth = 0; ; line++)
        {
            var words = WordsOf(line);
            if (words is ["either" or "when", ..]) depth++;
            else if (depth == 0) yield return line;
            if (words is ["end"] && depth-- == 0) yield break;
        }
    }

    private string[] WordsOf(int line) => line < lines.Length
        ? lines[line].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries)
        : throw new ScriptException("there is no 'end'", _next);
}
