namespace Vantor.Engine;

/// <summary>The folders that contain the game's files.</summary>
public static class Folders
{
    private const string _assets = "assets";

    /// <summary>The path of <see cref="Data"/>; null before its first use.</summary>
    private static string? _data;

    /// <summary>The folder with the files that come with the program. Read only.</summary>
    public static string Shipped { get; set; } = FindShipped();

    /// <summary>
    /// The folder for the player's own files, such as settings and downloads. Other users of the device have no access, since the folder contains keys to
    /// the player's accounts.
    /// </summary>
    public static string Data
    {
        get => _data ??= MakePrivate(Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "vantor"));
        set => _data = MakePrivate(value);
    }

    /// <summary>Whether other users of the device can change files in a folder. Always false on Windows.</summary>
    public static bool IsOpenToOthers(string folder)
    {
        const UnixFileMode othersWrite = UnixFileMode.GroupWrite | UnixFileMode.OtherWrite;
        return !OperatingSystem.IsWindows() && Directory.Exists(folder) && (File.GetUnixFileMode(folder) & othersWrite) != 0;
    }

    /// <summary>Whether a folder belongs to another user of the device. Always false on Windows.</summary>
    public static bool BelongsToOther(string folder)
    {
        if (OperatingSystem.IsWindows() || !Directory.Exists(folder))
        {
            return false;
        }
        try
        {
            File.SetUnixFileMode(folder, File.GetUnixFileMode(folder)); // changes nothing, but fails if another user owns the folder
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
        catch (IOException) // the disk is read-only
        {
            return false;
        }
    }

    /// <summary>Opens a file to write to it. In the data folder, only the user can read the new file.</summary>
    /// <param name="sharing">What other programs can do with the file meanwhile.</param>
    public static FileStream OpenToWrite(string path, FileMode mode, FileShare sharing = FileShare.Read)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = sharing };
        if (!OperatingSystem.IsWindows() && _data != null && path.StartsWith(_data, StringComparison.Ordinal))
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }
        return new FileStream(path, options);
    }

    /// <summary>Creates a folder that only its owner can use, except on Windows. Returns the folder.</summary>
    private static string MakePrivate(string folder)
    {
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        try
        {
            if (!OperatingSystem.IsWindows()) // on Windows, other users have no access anyway
            {
                Directory.CreateDirectory(folder, owner);
                File.SetUnixFileMode(folder, owner); // in case the folder existed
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
