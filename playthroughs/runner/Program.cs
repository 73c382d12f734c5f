using Engine.Platform;
using Playthroughs;

if (args is not [var file, ..] || file.StartsWith('-'))
{
    Console.Error.WriteLine("usage: ./playthrough FILE [--out FOLDER]");
    return 2;
}
var output = Array.IndexOf(args, "--out") is > 0 and var at && at + 1 < args.Length ? args[at + 1] : "out";
try
{
    new Player(output).Play(File.ReadAllLines(file));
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
