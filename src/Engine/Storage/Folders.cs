namespace Vantor.Engine;

/// <summary>The folders that contain the game's files.</summary>
public static class Folders
{
    private const string _assets = "assets";

    /// <summary>The folder with the files that come with the program. Read only.</summary>
    public static string Shipped { get; set; } = FindShipped();

    /// <summary>
    /// The folder for the player's own files, such as settings and downloads. Other users of the device have no access, since the folder contains keys to
    /// the player's accounts.
    /// </summary>
    public static string Data
    {
        get => field ??= MakePrivate(Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "vantor"));
        set => field = MakePrivate(value);
    }

    /// <summary>Whether other users of the device can change files in a folder. Always false on Windows.</summary>
    public static bool IsOpenToOthers(string folder)
    {
        const UnixFileMode othersWrite = UnixFileMode.GroupWrite | UnixFileMode.OtherWrite;
        if (OperatingSystem.IsWindows() || !Directory.Exists(folder))
        {
            return false;
        }
        var rights = File.GetUnixFileMode(folder);
        try
        {
            File.SetUnixFileMode(folder, rights); // changes nothing, but fails if another user owns the folder
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
        catch (IOException)
        {
            // The disk is read-only.
        }
        return (rights & othersWrite) != 0;
    }

    /// <summary>Creates a folder that only its owner can use, except on Windows. Returns the folder.</summary>
    private static string MakePrivate(string folder)
    {
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        try
        {
            if (!OperatingSystem.IsWindows()) // on Windows, other users have no access anyway
            {
                Directory.CreateDirectory(folder);
                File.SetUnixFileMode(folder, owner);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Directory.Exists(folder)
                ? $"Other users of the device may be able to read {folder}: {error.Message}"
                : $"Nothing can be saved in {folder}: {error.Message}");
        }
        return folder;
    }

    /// <summary>Returns the assets folder beside the program or, inside the source tree, the folder in which the build puts the assets.</summary>
    private static string FindShipped()
    {
        var shipped = Path.Combine(AppContext.BaseDirectory, _assets);
        for (var folder = Path.GetDirectoryName(shipped); folder != null && !Directory.Exists(shipped); folder = Path.GetDirectoryName(folder))
        {
            if (Path.Combine(folder, "build", _assets) is var built && Directory.Exists(built))
            {
                return built;
            }
        }
        return shipped;
    }
}
