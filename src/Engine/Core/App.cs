using System.Diagnostics;

namespace Vantor.Engine;

/// <summary>Runs the program until the game or the player ends it, and opens web pages.</summary>
public static class App
{
    /// <summary>Raised when no browser could be started to show a web page.</summary>
    public static event Action? LinkFailed;

    /// <summary>Whether <see cref="Quit"/> was called. Stays false when the player closes the window.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Runs frame after frame until the program ends, then destroys everything in the scene.</summary>
    public static void Run()
    {
        while (!IsQuitting && !Loop.Platform.IsCloseRequested)
        {
            Loop.Frame();
        }
        Loop.Stop();
    }

    /// <summary>Adds "https://" to an address that lacks it. People often write only "www.example.com".</summary>
    public static string CompleteLink(string address) => address.Contains("://") ? address.Trim() : $"https://{address.Trim()}";

    /// <summary>
    /// Opens a web page in the browser. Refuses all other addresses, since they could start programs. The address may contain the
    /// player's key to the page, so it isn't logged.
    /// </summary>
    public static void OpenLink(string address)
    {
        if (!Uri.TryCreate(CompleteLink(address), UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https"))
        {
            Log.Warning("A link isn't opened, because it isn't a web address.");
            return;
        }
        try
        {
            Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error)
        {
            Log.Warning($"No browser could be started for {link.Host}: {error.GetType().Name}");
            LinkFailed?.Invoke();
        }
    }

    /// <summary>Resets this class and the graphics settings when the engine starts, because tests start it several times in one process.</summary>
    internal static void Reset()
    {
        (IsQuitting, Screen.WorldScale, Screen.IdleFrameRate, Screen.ShowsBattle) = (false, 1, 30, false);
        GraphicsQuality.Reset();
    }
}
