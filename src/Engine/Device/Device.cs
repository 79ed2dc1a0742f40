using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Text;
using SDL;

namespace Vantor.Engine;

/// <summary>Information about the device on which the game runs.</summary>
public static class Device
{
    /// <summary>Name of the setting in which earlier versions stored the id.</summary>
    private const string _idSetting = "DeviceId";

    private static string _id = "";
    private static string _idFolder = "";

    /// <summary>The kind of operating system: "Windows", "MacOS" or "Linux".</summary>
    public static string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux";

    /// <summary>Name and version of the operating system.</summary>
    public static string System => RuntimeInformation.OSDescription;

    public static string Model => "Desktop";

    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>
    /// A random id for this device, created when it is first read. It is kept in two files, because a player without an
    /// account needs it to return to the island.
    /// </summary>
    public static string Id
    {
        get
        {
            if (_idFolder != Folders.Data)
            {
                _idFolder = Folders.Data;
                _id = FindId([Path.Combine(_idFolder, "device"), Path.Combine(_idFolder, "device.copy")]);
            }
            return _id;
        }
    }

    /// <summary>The language of the system's texts, usually with its country, such as "zh-CN"; "en-US" if it is unknown.</summary>
    public static string Language { get; } = ReadLanguage();

    /// <summary>
    /// Whether many copies of a mesh can be drawn in one call. Every device that can run the game supports this; only tests set it to false.
    /// </summary>
    public static bool HasInstancing { get; set; } = true;

    /// <summary>Whether any network is connected, even without access to the internet.</summary>
    public static bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Makes sure that the id is read from its files again.</summary>
    internal static void Reset() => _idFolder = "";

    private static string FindId(string[] files)
    {
        var ids = Array.ConvertAll(files, ReadId);
        var id = ids.Append(Settings.GetText(_idSetting)).FirstOrDefault(IsId);
        if (id == null)
        {
            id = MakeId(files[0]);
            ids[0] = ReadId(files[0]); // MakeId has usually written the file; otherwise the loop below tries again
        }
        for (var i = 0; i < files.Length; i++)
        {
            if (ids[i] != id)
            {
                RetryingFile.Write(files[i], Encoding.ASCII.GetBytes(id));
            }
        }
        return id;
    }

    private static bool IsId(string text) => Guid.TryParseExact(text, "N", out _);

    /// <summary>
    /// Creates the file with the id. If several games start at once, the first one creates the file, and the others read the id from it.
    /// </summary>
    internal static string MakeId(string file)
    {
        const int attempts = 100;
        var id = Guid.NewGuid().ToString("N");
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using var stream = Folders.OpenToWrite(file, FileMode.CreateNew); // fails if another game has just created the file
            stream.Write(Encoding.ASCII.GetBytes(id));
            stream.Flush(flushToDisk: true);
            return id;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
        for (var attempt = 0; attempt < attempts && File.Exists(file); attempt++)
        {
            if (ReadId(file) is var first && IsId(first))
            {
                return first;
            }
            Thread.Sleep(10);
        }
        return id;
    }

    private static string ReadId(string file)
    {
        try
        {
            return File.Exists(file) ? File.ReadAllText(file).Trim() : "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    private static string ReadLanguage()
    {
        if (!OperatingSystem.IsLinux())
        {
            return ReadDisplayLanguage() ?? "en-US";
        }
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

    /// <summary>Returns the first language that the user has chosen for the system's texts, and its country if it has one; null if it is unknown.</summary>
    private static unsafe string? ReadDisplayLanguage()
    {
        using var languages = SDL3.SDL_GetPreferredLocales();
        if (languages is not { Count: > 0 })
        {
            return null;
        }
        var country = Marshal.PtrToStringUTF8((nint)languages[0].country);
        return Marshal.PtrToStringUTF8((nint)languages[0].language) + (country == null ? "" : "-" + country);
    }
}
