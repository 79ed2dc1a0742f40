using System.Reflection;
using Vantor.Engine;
using Vantor.Tools;

namespace Vantor;

/// <summary>Writes the start and the end of each run to the game's log, with the version and the system. A run without an end was interrupted.</summary>
internal static class RunLog
{
    /// <summary>Writes the start, and makes sure that the end is written too. Warns if the last run has no end.</summary>
    public static void Begin(LogFile log)
    {
        var commit = typeof(RunLog).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[^1];
        log.Add($"Start of version {VersionManager.AppVersion}, build {VersionManager.BuildVersion}, commit {commit}, on {Device.System} with {Device.MemoryMegabytes} MB of memory");
        var mark = OpenMark(Path.Combine(Folders.Data, "running"));
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            log.Add("End");
            mark?.Dispose();
            if (mark != null && File.Exists(mark.Name)) // the player may have deleted the folder
            {
                File.Delete(mark.Name);
            }
        };
    }

    /// <summary>
    /// Opens the file that exists while the game runs. Returns null if another game has opened it, or if the folder is read-only.
    /// </summary>
    private static FileStream? OpenMark(string file)
    {
        try
        {
            var hasBrokenOff = File.Exists(file);
            var mark = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            if (hasBrokenOff)
            {
                Log.Warning("The last run broke off.");
            }
            return mark;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
