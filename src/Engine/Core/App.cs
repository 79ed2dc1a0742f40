using System.Diagnostics;

namespace Vantor.Engine;

/// <summary>The program as a whole: it runs until the game or the player ends it.</summary>
public static class App
{
    /// <summary>A page was to be shown, and there is no browser.</summary>
    public static event Action? LinkFailed;

    public static bool IsQuitting { get; private set; }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Shows frame after frame, then ends everything that stands in the scene.</summary>
    public static void Run()
    {
        while (!IsQuitting && !Loop.Platform.IsCloseRequested)
        {
            Loop.Frame();
        }
        Loop.Stop();
    }

    /// <summary>
    /// Shows a web page in the browser. Other addresses are refused, since they could start programs. An address may hold the
    /// player's key to the page, so it isn't logged.
    /// </summary>
    public static void OpenLink(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https"))
        {
            Log.Warning("not a web page");
            return;
        }
        try
        {
            Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error)
        {
            Log.Warning($"no browser for {link.Host}: {error.GetType().Name}");
            LinkFailed?.Invoke();
        }
    }

    internal static void Reset()
    {
        (IsQuitting, Screen.WorldScale, Screen.IdleFrameRate) = (false, 1, 30);
        GraphicsQuality.Reset();
    }
}
