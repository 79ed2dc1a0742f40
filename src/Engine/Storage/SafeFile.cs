namespace Vantor.Engine;

/// <summary>Replaces whole files. After a crash, there is always either the complete old file or the complete new one.</summary>
public static class SafeFile
{
    /// <summary>Milliseconds until the second attempt to use a file that another program uses. Each further pause is twice as long.</summary>
    private const int _firstPause = 10;

    /// <summary>Reads a whole file. Throws an exception if that fails.</summary>
    public static byte[] Read(string path)
    {
        for (var pause = _firstPause; ; pause *= 2)
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (Exception error) when (IsWorthRetrying(error, pause))
            {
                Thread.Sleep(pause);
            }
        }
    }

    /// <summary>Writes a file, and creates its folder if necessary. Throws an exception if that fails.</summary>
    /// <param name="earlierPath">Path for a backup of the replaced file; null for no backup. If there is neither an old file nor a backup, the backup is a
    /// copy of the new file.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? earlierPath = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".new";
        try
        {
            using var file = new FileStream(temporary, FileMode.Create, FileAccess.Write);
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        catch (IOException) // deletes the incomplete file, since a full disk needs the room
        {
            File.Delete(temporary);
            throw;
        }
        for (var pause = _firstPause; ; pause *= 2)
        {
            try
            {
                PutInPlace(temporary, path, content, earlierPath);
                return;
            }
            catch (Exception error) when (IsWorthRetrying(error, pause))
            {
                Thread.Sleep(pause);
            }
        }
    }

    /// <summary>
    /// Whether to try again after an error. On Windows, virus scanners use files for a moment, and other programs can't read or replace them meanwhile. After
    /// attempts for 0.3 seconds, returns false.
    /// </summary>
    /// <param name="pause">Milliseconds until the next attempt.</param>
    private static bool IsWorthRetrying(Exception error, int pause) => pause < 200 && OperatingSystem.IsWindows()
        && error is (IOException or UnauthorizedAccessException) and not (FileNotFoundException or DirectoryNotFoundException) && !IsDiskFull(error);

    /// <summary>Gives a complete new file its final name.</summary>
    private static void PutInPlace(string temporary, string path, ReadOnlySpan<byte> content, string? earlierPath)
    {
        if (earlierPath != null && File.Exists(path))
        {
            MoveFolderAside(earlierPath);
            File.Replace(temporary, path, earlierPath);
            return;
        }
        MoveFolderAside(path);
        File.Move(temporary, path, overwrite: true);
        if (earlierPath != null && !File.Exists(earlierPath))
        {
            Write(earlierPath, content);
        }
    }

    /// <summary>Whether an error means that the disk or the user's quota is full.</summary>
    public static bool IsDiskFull(Exception error)
    {
        // The systems' error numbers.
        const int diskFull = 28;
        const int diskFullOnWindows = 112;
        const int quotaExceeded = 122;
        return (error.HResult & 0xFFFF) is diskFull or diskFullOnWindows or quotaExceeded;
    }

    /// <summary>If there is a folder at the path, renames the folder, so that a file can be written there.</summary>
    public static void MoveFolderAside(string path)
    {
        if (!Directory.Exists(path))
        {
            return;
        }
        var newPath = path + ".folder";
        while (Path.Exists(newPath))
        {
            newPath += "+";
        }
        Directory.Move(path, newPath);
    }
}
