namespace Vantor.Engine;

/// <summary>Replaces whole files. After a crash, there is always either the complete old file or the complete new one.</summary>
public static class SafeFile
{
    /// <summary>Reads a whole file. Throws an exception if that fails.</summary>
    public static byte[] Read(string path)
    {
        byte[] content = [];
        Retry(() => content = File.ReadAllBytes(path));
        return content;
    }

    /// <summary>Deletes a file if it exists. Throws an exception if that fails.</summary>
    public static void Delete(string path) => Retry(() => File.Delete(path));

    /// <summary>Writes a file, and creates its folder if necessary. Throws an exception if that fails.</summary>
    /// <param name="earlierPath">Path for a backup of the replaced file; null for no backup. If there is neither an old file nor a backup, the backup is a
    /// copy of the new file.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? earlierPath = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + ".new";
        try
        {
            using var file = Folders.OpenToWrite(temporary, FileMode.Create);
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        catch (IOException) // deletes the incomplete file, since a full disk needs the room
        {
            File.Delete(temporary);
            throw;
        }
        Retry(() => PutInPlace(temporary, path, earlierPath));
        if (earlierPath != null && !File.Exists(earlierPath))
        {
            Write(earlierPath, content);
        }
    }

    /// <summary>Adds to the end of a file. After a crash, only a part of the addition may be there. Throws an exception if that fails.</summary>
    public static void Append(string path, ReadOnlySpan<byte> content)
    {
        FileStream? file = null;
        Retry(() => file = Folders.OpenToWrite(path, FileMode.Append));
        using (file)
        {
            file!.Write(content);
        }
    }

    /// <summary>Gives a complete new file its final name.</summary>
    private static void PutInPlace(string temporary, string path, string? earlierPath)
    {
        if (earlierPath != null && File.Exists(path))
        {
            MoveFolderAside(earlierPath);
            File.Replace(temporary, path, earlierPath);
            return;
        }
        MoveFolderAside(path);
        File.Move(temporary, path, overwrite: true);
    }

    /// <summary>Opens, reads, moves or deletes a file. On Windows, tries again for 0.3 seconds, because virus scanners often block files for a moment.</summary>
    private static void Retry(Action useFile)
    {
        for (var pause = 10; ; pause *= 2) // milliseconds
        {
            try
            {
                useFile();
                return;
            }
            catch (Exception error) when (pause < 200 && OperatingSystem.IsWindows()
                && error is (IOException or UnauthorizedAccessException) and not (FileNotFoundException or DirectoryNotFoundException) && !IsDiskFullOrReadOnly(error))
            {
                Thread.Sleep(pause);
            }
        }
    }

    /// <summary>Whether an error means that the disk or the user's quota is full, or that the disk is read-only.</summary>
    public static bool IsDiskFullOrReadOnly(Exception error)
    {
        // The systems' error numbers.
        const int diskFull = 28;
        const int diskFullOnWindows = 112;
        const int quotaExceeded = 122;
        const int readOnly = 30;
        const int readOnlyOnWindows = 19;
        return (error.HResult & 0xFFFF) is diskFull or diskFullOnWindows or quotaExceeded or readOnly or readOnlyOnWindows;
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
