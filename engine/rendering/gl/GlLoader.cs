using System.Runtime.InteropServices;

namespace Engine.Rendering.Gl;

/// <summary>Asks the platform's OpenGL library for the addresses of its functions.</summary>
internal static unsafe class GlLoader
{
    public static Func<string, nint> Open()
    {
        if (OperatingSystem.IsMacOS())
        {
            var framework = NativeLibrary.Load("/System/Library/Frameworks/OpenGL.framework/OpenGL");
            return name => NativeLibrary.GetExport(framework, name);
        }

        var windows = OperatingSystem.IsWindows();
        var library = NativeLibrary.Load(windows ? "opengl32.dll" : "libGL.so.1");
        var ask = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, windows ? "wglGetProcAddress" : "glXGetProcAddressARB");
        return name =>
        {
            var text = Marshal.StringToCoTaskMemUTF8(name);
            var address = ask((byte*)text);
            Marshal.FreeCoTaskMem(text);
            // On Windows the oldest functions come from the library itself, and small numbers mean "not found".
            if (address is >= -1 and <= 3 && !NativeLibrary.TryGetExport(library, name, out address))
                throw new Engine.Platform.WindowException($"The graphics driver lacks {name}: OpenGL 3.3 is needed.");
            return address;
        };
    }
}
