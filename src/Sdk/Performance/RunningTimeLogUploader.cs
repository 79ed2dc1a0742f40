namespace Vantor.SDK;

/// <summary>Packs a player's logs and sends them.</summary>
internal sealed class RunningTimeLogUploader(RunningTimeLogUploadService runningTimeLogUploadService)
{
    private const string _tag = nameof(RunningTimeLogUploader);

    private static readonly string[] _logPatterns = ["*.txt", "*.log"];

    /// <summary>
    /// Packs and sends a player's log files. Returns whether all of them were sent; false if there are none. After a failure, the next call sends all of
    /// them again.
    /// </summary>
    public async Task<bool> Excute(string account)
    {
        var folder = LogHelper.LogFileTmpDir;
        await LogHelper.Flush();
        UniformLogger.Info(_tag, $"start upload task. srcPath:{LogHelper.LogFileDir} destPath:{folder}");
        var archives = await Background.Run(() => Pack(folder));
        var successCount = 0;
        foreach (var archive in archives)
        {
            if (AccountDefaultCompactProxy.GetVantorId != account)
            {
                return false; // another player has signed in
            }
            UniformLogger.Info(_tag, $"UploadZipFiles file:{archive}");
            successCount += (await runningTimeLogUploadService.Upload(account, archive)).IsNone ? 1 : 0;
        }
        if (archives.Length == 0)
        {
            UniformLogger.Error(_tag, "destDir is not any file exist.");
            return false;
        }
        if (successCount < archives.Length)
        {
            return false;
        }
        UniformLogger.Info(_tag, $"all log files upload success.tmpPath: {folder}");
        await Background.Run(() => Directory.Delete(folder, recursive: true));
        return true;
    }

    /// <summary>Empties a folder, copies the log files to it, and packs them there. Returns the archives, one for each file.</summary>
    private static string[] Pack(string folder)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
        Directory.CreateDirectory(folder);
        foreach (var pattern in _logPatterns)
        {
            if (!DirectoryHelper.CopyFolder(LogHelper.LogFileDir, folder, pattern))
            {
                UniformLogger.Error(_tag, $"copy {LogHelper.LogFileDir} to {folder} failed({pattern})!");
            }
        }
        foreach (var pattern in _logPatterns)
        {
            Zip(folder, pattern);
        }
        return Directory.GetFiles(folder, "*.zip");
    }

    /// <summary>Packs the matching log files. Files that can't be packed are skipped.</summary>
    private static void Zip(string folder, string pattern)
    {
        if (!DirectoryHelper.ContainFiles(folder, pattern))
        {
            UniformLogger.Error(_tag, $"destPath not exist any files{pattern}.");
            return;
        }
        foreach (var log in Directory.GetFiles(folder, pattern))
        {
            if (!ZipHelper.CreateZip(log, log + ".zip"))
            {
                UniformLogger.Error(_tag, $"zip {log} failed");
            }
        }
    }
}
