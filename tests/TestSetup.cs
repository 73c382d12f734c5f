using System.Runtime.CompilerServices;
using Engine.Platform;

// The engine keeps one loop for the process, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tests;

internal static class TestSetup
{
    /// <summary>Nothing that a test waits for depends on how busy the machine is.</summary>
    [ModuleInitializer]
    internal static void Begin() => Background.AtOnce = true;
}
