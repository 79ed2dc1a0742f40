using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Finds OpenGL's functions in the system's library.</summary>
internal static unsafe class GlLibrary
{
    private static readonly nint _library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1");

    /// <summary>
    /// The driver's own function for finding functions. It is needed because on some systems the library exports only the oldest
    /// ones.
    /// </summary>
    private static readonly delegate* unmanaged<byte*, nint> _getProcAddress = (delegate* unmanaged<byte*, nint>)Export(
        OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddressARB");

    public static nint Find(string name)
    {
        var found = Export(name);
        if (found != 0 || _getProcAddress == null)
        {
            return found;
        }
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + '\0'))
        {
            return _getProcAddress(text);
        }
    }

    private static nint Export(string name) => NativeLibrary.TryGetExport(_library, name, out var address) ? address : 0;
}
