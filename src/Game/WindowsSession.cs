using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Microsoft.Win32;
using Vantor.Engine;

namespace Vantor;

/// <summary>Connects the game to the terminal and to the user's session on Windows. On other systems, programs with a window need no help with this.</summary>
[SupportedOSPlatform("windows")]
internal static partial class WindowsSession
{
    private static readonly ManualResetEventSlim _hasEnded = new();

    /// <summary>Makes the game print to the terminal in which it was started. Does nothing if there is none.</summary>
    public static void AttachTerminal()
    {
        const int parentProcess = -1;
        AttachConsole(parentProcess);
    }

    /// <summary>From now on, ends the game before the user logs out or the device shuts down.</summary>
    public static void Watch()
    {
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => _hasEnded.Set();
        SystemEvents.SessionEnding += static (_, _) =>
        {
            App.Quit();
            WaitForEnd(); // Windows ends the program as soon as this handler returns
        };
    }

    /// <summary>Waits until the game has saved everything and ended, but not longer than three seconds. Must not be called on the main thread.</summary>
    public static void WaitForEnd() => _hasEnded.Wait(TimeSpan.FromSeconds(3));

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
