using System.Runtime.InteropServices;

namespace Engine.Rendering.Gl;

/// <summary>
/// Without a graphics card, Mesa's llvmpipe draws on threads of its own. It frees the lock of a pass as soon as the pass is
/// drawn, though the thread that drew it may still be letting go of that lock: on a busy machine this writes into memory which
/// is somebody else's by then, and the game crashes. The lock lives on while somebody holds a fence of the pass.
/// </summary>
internal static unsafe class DrawnPasses
{
    /// <summary>Those of several frames; each frame waits until the one before it is drawn.</summary>
    private const int MostKept = 128;

    private static readonly bool AreFreedEarly = Marshal.PtrToStringUTF8((nint)GL.GetString(GL.RendererName))?.Contains("llvmpipe") == true;
    private static readonly Queue<nint> Fences = [];

    /// <summary>Call where a pass ends.</summary>
    public static void Keep()
    {
        if (!AreFreedEarly) return;
        Fences.Enqueue(GL.FenceSync(GL.AllCommandsComplete, 0));
        if (Fences.Count > MostKept) GL.DeleteSync(Fences.Dequeue());
    }
}
