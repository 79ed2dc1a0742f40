namespace Vantor.Engine;

/// <summary>Where the game's files are.</summary>
public static class Folders
{
    private const string _assets = "assets";

    /// <summary>What comes with the program. Read only.</summary>
    public static string Shipped { get; set; } = FindShipped();

    /// <summary>
    /// The player's own files: settings, downloads, pictures. Kept from run to run, and closed to other users of the machine,
    /// since keys to his accounts are among them.
    /// </summary>
    public static string Data
    {
        get => field ??= Close(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "vantor"));
        set => field = Close(value);
    }

    private static string Close(string folder)
    {
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        try
        {
            if (!OperatingSystem.IsWindows()) // where nobody else can look into it anyway
            {
                Directory.CreateDirectory(folder);
                File.SetUnixFileMode(folder, owner);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Others may read {folder}: {error.Message}");
        }
        return folder;
    }

    /// <summary>Beside the program; in a tree of sources, where their build puts it.</summary>
    private static string FindShipped()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, _assets);
        for (var above = Path.GetDirectoryName(beside); above != null && !Directory.Exists(beside); above = Path.GetDirectoryName(above))
        {
            if (Path.Combine(above, "build", _assets) is var built && Directory.Exists(built))
            {
                return built;
            }
        }
        return beside;
    }
}
