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
            runningFile?.Dispose();
            if (runningFile != null && File.Exists(runningFile.Name)) // the player may have deleted the folder
            {
                File.Delete(runningFile.Name);
            }
        };
    }

    /// <summary>Opens the file that exists while the game runs. Returns null if the game is already running, or if the folder is read-only.</summary>
    private static FileStream? OpenRunningFile(string path)
    {
        try
        {
            var isLeftOver = File.Exists(path);
            var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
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
