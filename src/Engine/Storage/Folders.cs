namespace Vantor.Engine;

/// <summary>Where the game's files are.</summary>
public static class Folders
{
    /// <summary>What comes with the program. Read only.</summary>
    public static string Shipped { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The player's own files: settings, downloads, pictures. Kept from run to run.</summary>
    public static string Data { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "vantor");
}
