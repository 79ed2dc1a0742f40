using System.Reflection;
using Vantor.Engine;
using Vantor.Tools;

namespace Vantor;

/// <summary>Writes the start and the end of each run to the game's log. If the end is missing, the game crashed or was killed.</summary>
internal static class RunLog
{
    /// <summary>Writes the start now, and the end when the program ends. Warns if the game crashed or was killed in the last run.</summary>
    public static void Begin(LogFile log)
    {
        var commit = typeof(RunLog).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[^1];
        log.Add($"Start of version {VersionManager.AppVersion}, build {VersionManager.BuildVersion}, commit {commit}, on {Device.System} with {Device.MemoryMegabytes} MB of memory");
        var runningFile = OpenRunningFile(Path.Combine(Folders.Data, "running"));
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            log.Add("End");
            if (runningFile != null)
            {
                runningFile.Dispose();
                Delete(runningFile.Name);
            }
        };
    }

    private static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The player has deleted the folder or made it read-only while the game was running.
        }
    }

    /// <summary>Opens the file that exists while the game runs. Returns null if the game is already running, or if the folder is read-only.</summary>
    private static FileStream? OpenRunningFile(string path)
    {
        try
        {
            var isLeftOver = File.Exists(path);
            var file = Folders.OpenToWrite(path, FileMode.OpenOrCreate, FileShare.None);
            if (isLeftOver)
            {
                Log.Warning("The last run broke off.");
            }
            return file;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
