using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Keeps the screen on while the game runs, since players also watch battles without touching anything.</summary>
internal sealed partial class ScreenSaverBlocker : IDisposable
{
    // Windows' flags for keeping the screen on, until the program ends.
    private const uint _continuous = 0x80000000;
    private const uint _displayRequired = 2;

    /// <summary>The connection to the X server, or 0. The screen stays on as long as this connection is open.</summary>
    private readonly nint _display;

    public ScreenSaverBlocker()
    {
        try
        {
            if (OperatingSystem.IsWindows())
            {
                _ = SetThreadExecutionState(_continuous | _displayRequired);
            }
            else if (OperatingSystem.IsLinux() && (_display = OpenDisplay(null)) != 0)
            {
                Suspend(_display, 1);
                _ = Flush(_display);
            }
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without these libraries, the screen may turn off.
        }
    }

    public void Dispose()
    {
        if (_display != 0)
        {
            _ = CloseDisplay(_display);
        }
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenDisplay(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XFlush")]
    private static partial int Flush(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport("libXss.so.1", EntryPoint = "XScreenSaverSuspend")]
    private static partial void Suspend(nint display, int isSuspended);
}
