using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>The program that frames and maximises the windows of an X server. Virtual screens often have none.</summary>
internal static unsafe partial class WindowManager
{
    /// <summary>Whether a window manager runs. Always true on systems without an X server, which do this work themselves.</summary>
    public static bool IsRunning(SDL_Window* window)
    {
        var display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        return display == 0 || GetOwner(display, GetName(display, "WM_S0", 0)) != 0 || HasProperty(display, "_NET_SUPPORTING_WM_CHECK");
    }

    /// <summary>
    /// Keeps the program alive if the X server refuses a request, for example because the window's frame or the input method has just gone. Otherwise,
    /// the X server's library would end the program.
    /// </summary>
    public static void IgnoreErrors() => HandleErrors(&IgnoreError);

    /// <summary>Returns the X server's number for a name.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nuint GetName(nint display, string name, int onlyIfExists);

    /// <summary>Returns the window of the program that has taken on a task, such as that of the window manager or the input method; 0 if there is none.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XGetSelectionOwner")]
    public static partial nuint GetOwner(nint display, nuint task);

    /// <summary>Whether the whole screen has a property. Some window managers can only be recognised by theirs.</summary>
    private static bool HasProperty(nint display, string name)
    {
        var properties = GetProperties(display, GetRootWindow(display), out var count);
        var isFound = new ReadOnlySpan<nuint>(properties, count).Contains(GetName(display, name, 0));
        Free(properties);
        return isFound;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int IgnoreError(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint HandleErrors(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nuint GetRootWindow(nint display);

    /// <summary>Returns the names of a window's properties. <see cref="Free"/> must be called for them.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XListProperties")]
    private static partial nuint* GetProperties(nint display, nuint window, out int count);

    [LibraryImport("libX11.so.6", EntryPoint = "XFree")]
    private static partial int Free(nuint* data);
}
