using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Settings of the libraries that draw, which must stand before the window opens.</summary>
internal static partial class DriverSettings
{
    private const int _trimThreshold = -1;
    private const int _mapThreshold = -3;
    private const int _keptAtRest = 32 << 20;

    /// <summary>
    /// Mesa, the usual driver, works on a thread of its own when asked to. The game's own thread then hands its calls over, and is
    /// done in half the time; without a graphics card the gain is largest, since the driver shades every corner itself.
    /// The software renderer takes and frees megabytes in every frame. The C library would hand them back to the system
    /// each time, and that costs a third of the drawing thread's time; so it keeps them.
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
            SetAllocation(_trimThreshold, 512 << 20);
            SetAllocation(_mapThreshold, 32 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    /// <summary>What the C library has kept goes back to the system. Takes a few frames' time, so only while nobody touches anything.</summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }
        try
        {
            Trim(_keptAtRest);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    /// <summary>Unlike <see cref="Environment.SetEnvironmentVariable(string, string)"/>, for libraries that aren't .NET's.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocation(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
