using System.IO.Compression;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// A file with everything that helps to find the cause of a player's problem: the logs and the servers' data. The accounts and the game's other
/// files stay out, since they give access to the player's account.
/// </summary>
internal static class FaultReport
{
    /// <summary>Writes the report to the player's data folder, and replaces an earlier one.</summary>
    /// <param name="serverFolder">The folder in which the servers keep their data.</param>
    public static void Write(string serverFolder)
    {
        using var report = new ZipArchive(Folders.OpenToWrite(Path.Combine(Folders.Data, "fault-report.zip"), FileMode.Create), ZipArchiveMode.Create);
        foreach (var file in Directory.GetFiles(Folders.Data, "log.txt*"))
        {
            Add(report, file, Path.GetFileName(file));
        }
        var accounts = Path.Combine(serverFolder, LocalServers.AccountsFolder) + Path.DirectorySeparatorChar;
        foreach (var file in Directory.GetFiles(serverFolder, "*", SearchOption.AllDirectories).Where(file => !file.StartsWith(accounts, StringComparison.Ordinal)))
        {
            Add(report, file, "server/" + Path.GetRelativePath(serverFolder, file).Replace(Path.DirectorySeparatorChar, '/'));
        }
    }

    /// <summary>Adds a file, unless it can't be read or has just been replaced.</summary>
    private static void Add(ZipArchive report, string file, string name)
    {
        try
        {
            report.CreateEntryFromFile(file, name);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
