using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Settings for native libraries, which must be set before the window opens.</summary>
internal static partial class DriverSettings
{
    /// <summary>
    /// Makes Mesa, the usual graphics driver, work on a thread of its own. This halves the time that graphics calls take on the
    /// main thread. NVIDIA's driver sleeps while it waits for the screen; otherwise, it would keep a core busy. Also silences messages that mean
    /// nothing to players.
    /// </summary>
    public static void Prepare()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }
        try
        {
            SetVariable("mesa_glthread", "true", 0);
            SetVariable("mesa_glthread_app_profile", "1", 0); // otherwise, newer versions print that the variable above differs from their default
            SetVariable("MESA_DEBUG", "silent", 0); // otherwise, Mesa prints a message about each of these variables
            SetVariable("__GL_YIELD", "USLEEP", 0);
            SetVariable("PIPEWIRE_DEBUG", "0", 0); // otherwise PipeWire's library prints errors if its server isn't installed
        }
        catch (EntryPointNotFoundException)
        {
            // The C library doesn't have this function.
        }
    }

    /// <summary>
    /// Sets an environment variable for native libraries, which <see cref="Environment.SetEnvironmentVariable(string, string)"/>
    /// doesn't do.
    /// </summary>
    /// <param name="replaces">0 to keep the variable if the player has set it.</param>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetVariable(string name, string value, int replaces);
}
