using SDL;
using static SDL.SDL_GLAttr;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>Connects to the screen, and opens the game's window.</summary>
internal static unsafe class WindowOpening
{
    /// <summary>Connects to the screen. Ends the program if that fails.</summary>
    public static void Connect(string title)
    {
        SDL_SetAppMetadata(title, default, title.ToLowerInvariant());
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8); // the game ends by itself when the user logs out
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // a click that gives the window the focus also counts in the game
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8); // otherwise each finger would be reported twice
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8); // a pen is a mouse
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8); // otherwise clicks that the window manager handles, such as Alt and a drag, would also reach the game
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8); // otherwise some desktops would turn off their effects
        SDL_SetHint(SDL_HINT_MAC_BACKGROUND_APP, "0"u8); // otherwise the window would open behind the terminal
        if (OperatingSystem.IsLinux())
        {
            ServerEvents.Watch();
        }
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
        {
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8); // otherwise the search for Wayland, which needs this folder, would print an error
        }
        if (!InputMethod.StartVideo())
        {
            Fail();
        }
    }

    /// <summary>Opens a window with an OpenGL context. Ends the program if that fails.</summary>
    public static SDL_Window* Open(int width, int height, string title)
    {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        var window = SDL_CreateWindow(title, width, height, flags);
        if (window == null || SDL_GL_CreateContext(window) == null || !HasOpenGl3())
        {
            Fail();
        }
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            WindowManager.IgnoreErrors();
        }
        InputMethod.Connect(window);
        return window;
    }

    /// <summary>Whether the context has the wanted version. Windows without a graphics driver only has OpenGL 1.1, and SDL returns such a context without a failure.</summary>
    private static bool HasOpenGl3()
    {
        var major = 0;
        Gl.GetIntegerv(Gl.MajorVersion, &major); // versions below 3 don't know this value, and leave it as it is
        return major >= 3;
    }

    /// <summary>Shows and logs why there is no window, and ends the program with code 1.</summary>
    private static void Fail()
    {
        const string problem = "No window could be opened. The game needs a screen and OpenGL 3.3.";
        Log.Warning(SDL_GetError() ?? "");
        Log.Error(problem);
        ErrorMessage.Show(problem);
        Environment.Exit(1);
    }
}
