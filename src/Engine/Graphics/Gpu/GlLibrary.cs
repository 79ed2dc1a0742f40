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
    /// The driver's function that returns the addresses of other functions. It is needed because some systems' libraries export
    /// only the oldest functions.
    /// </summary>
    private static readonly delegate* unmanaged<byte*, nint> _getProcAddress = (delegate* unmanaged<byte*, nint>)FindExport(
        OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddressARB");

    /// <summary>
    /// Returns the address of an OpenGL function, or 0 if there is none. Linux may return an address even for functions that the driver
    /// doesn't have, so check extensions with <see cref="Gl.Has"/>.
    /// </summary>
    public static nint Find(string name)
    {
        var found = FindExport(name);
        if (found != 0 || _getProcAddress == null)
        {
            return found;
        }
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + '\0'))
        {
            return _getProcAddress(text);
        }
    }

    private static nint FindExport(string name) => NativeLibrary.TryGetExport(_library, name, out var address) ? address : 0;
}
