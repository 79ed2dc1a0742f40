using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Settings of the libraries that draw, which must stand before the window opens.</summary>
internal static partial class DriverSettings
{
    /// <summary>
    /// Mesa, the usual driver, works on a thread of its own when asked to. The game's own thread then hands its calls over, and is
    /// done in half the time; without a graphics card the gain is largest, since the driver shades every corner itself.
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
            SetVariable("MESA_DEBUG", "silent", 0); // or it remarks on that at every start
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    /// <summary>Unlike <see cref="Environment.SetEnvironmentVariable(string, string)"/>, for libraries that aren't .NET's.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);
}
