using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>What the game can know of the machine that it runs on.</summary>
public static class Device
{
    private const string _idSetting = "DeviceId";

    public static string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux";

    public static string System => RuntimeInformation.OSDescription;

    public static string Model => "Desktop";

    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Made at the first question and kept; it tells nothing of the machine or its owner.</summary>
    public static string Id
    {
        get
        {
            if (Settings.GetText(_idSetting) == "")
            {
                Settings.SetText(_idSetting, Guid.NewGuid().ToString("N"));
            }
            return Settings.GetText(_idSetting);
        }
    }

    /// <summary>Language and country as the user has set them, such as "zh-CN"; English if nothing is set.</summary>
    public static string Language { get; } = ReadLanguage();

    /// <summary>Many copies of a mesh can be drawn in one call. All that the game runs on can; off shows what others would do.</summary>
    public static bool HasInstancing { get; set; } = true;

    public static bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    private static string ReadLanguage()
    {
        foreach (var name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
        {
            var value = Environment.GetEnvironmentVariable(name)?.Split('.', '@')[0].Replace('_', '-');
            if (!string.IsNullOrEmpty(value) && value is not ("C" or "POSIX"))
            {
                return value;
            }
        }
        return "en-US";
    }
}
