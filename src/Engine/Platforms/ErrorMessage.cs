using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>Shows why the game ends. Players who started it without a terminal don't see the log.</summary>
public static unsafe class ErrorMessage
{
    /// <summary>Shows a text in a window of its own until the player closes it. Returns at once if there is no screen.</summary>
    public static void Show(string text)
    {
        var hasScreen = !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") != null || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") != null;
        if (!hasScreen)
        {
            return; // otherwise the system's program for messages would print warnings
        }
        try
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Vantor", text, null);
        }
        catch (DllNotFoundException)
        {
            // The library that shows windows is missing. The log already has the reason why the game ends.
        }
    }

    /// <summary>From now on, shows errors that end the game because nothing has handled them.</summary>
    public static void ShowUnhandledErrors() => AppDomain.CurrentDomain.UnhandledException += static (_, ending) =>
        Show($"The game ends because of an error:\n{Shorten((Exception)ending.ExceptionObject)}\n\nThe file log.txt says more. It is in {Folders.Data}");

    /// <summary>Returns the cause of an error in one line. Some systems don't wrap lines, so that a long one wouldn't fit on the screen.</summary>
    private static string Shorten(Exception error)
    {
        const int maxLength = 150;
        var cause = error.GetBaseException(); // the outer errors only say where it occurred
        var lines = cause.Message.Split('\n');
        var line = cause is DllNotFoundException && lines.Length > 1 ? lines[1] : lines[0]; // the second line names the missing library, the first one only what needs it
        return line.Length > maxLength ? line[..maxLength] + "…" : line;
    }
}
