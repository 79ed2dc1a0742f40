namespace Vantor.Engine;

/// <summary>Where the game's files are.</summary>
public static class Folders
{
    /// <summary>The player's own files: settings, downloads, pictures. Kept from run to run.</summary>
    public static string Data { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "vantor");
}
