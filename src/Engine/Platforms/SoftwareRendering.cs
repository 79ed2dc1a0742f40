using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Makes life easier for machines without a graphics card.</summary>
internal static partial class SoftwareRendering
{
    private const int _trimThreshold = -1;
    private const int _mapThreshold = -3;

    /// <summary>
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
            SetAllocation(_trimThreshold, 512 << 20);
            SetAllocation(_mapThreshold, 32 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocation(int option, int value);
}
