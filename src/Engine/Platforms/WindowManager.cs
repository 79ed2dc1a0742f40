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
        return display == 0 || GetOwner(display, GetName(display, "WM_S0", 0)) != 0;
    }

    /// <summary>Returns the X server's number for a name.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nuint GetName(nint display, string name, int onlyIfExists);

    /// <summary>Returns the window of the program that has taken on a task, such as that of the window manager or the input method; 0 if there is none.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XGetSelectionOwner")]
    public static partial nuint GetOwner(nint display, nuint task);
}
