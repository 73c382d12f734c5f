/*
 * Plays the script named first on the command line and reports by exit code: 0 when it ran
 * through, 1 when the script, a window or file access failed, 2 when no script was named.
 */
using System.Globalization;
using Engine.Platform;
using Playthroughs;

NativeMemory.KeepTidy();
if (args is not [var file, ..] || file.StartsWith('-'))
{
    Console.Error.WriteLine("usage: ./playthrough FILE [--out FOLDER] [--save FOLDER] [--sound FILE.wav] [--seed N] [--frames N] [--hitches S]");
    return 2;
}
try
{
    var pace = new Pace { FramesASecond = Number("--frames", 30), BetweenHitches = Number("--hitches", 0) };
    new Player(Option("--out") ?? "out", pace, Option("--save"), Option("--sound"), (int)Number("--seed", 1)).Play(File.ReadAllLines(file));
    return 0;
}
catch (ScriptException e)
{
    Console.Error.WriteLine($"{file}{(e.Line > 0 ? $", line {e.Line}" : "")}: {e.Message}");
    return 1;
}
catch (Exception e) when (e is WindowException or IOException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

// In "a.txt --seed 7" the name is found at 1, so "7" is returned; a name that comes last has no
// value and counts as absent.
string? Option(string name) => Array.IndexOf(args, name) is > 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

// Invariant, so that "0.5" reads the same under every system language.
float Number(string name, float usual) => Option(name) is { } number ? float.Parse(number, CultureInfo.InvariantCulture) : usual;
