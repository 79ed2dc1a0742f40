namespace Vantor.Engine;

/// <summary>Replaces files whole: after a crash at any moment there is the old file or the new one, never half of one.</summary>
public static class SafeFile
{
    /// <param name="earlier">Where the file that is replaced stays, if it is to stay. The first file has a copy there.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? earlier = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var aside = path + ".new";
        try
        {
            using var file = new FileStream(aside, FileMode.Create, FileAccess.Write);
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        catch (IOException) // a full disk needs the room
        {
            File.Delete(aside);
            throw;
        }
        if (earlier != null && File.Exists(path))
        {
            MakeWay(earlier);
            File.Replace(aside, path, earlier);
            return;
        }
        MakeWay(path);
        File.Move(aside, path, overwrite: true);
        if (earlier != null && !File.Exists(earlier))
        {
            Write(earlier, content);
        }
    }

    /// <summary>The disk is full, or the user's share of it.</summary>
    public static bool LacksRoom(Exception error)
    {
        const int full = 28;
        const int fullOnWindows = 112;
        const int quota = 122;
        return (error.HResult & 0xFFFF) is full or fullOnWindows or quota;
    }

    /// <summary>A folder where a file belongs is moved aside: it would be in the way for good.</summary>
    public static void MakeWay(string path)
    {
        if (!Directory.Exists(path))
        {
            return;
        }
        var aside = path + ".folder";
        while (Path.Exists(aside))
        {
            aside += "+";
        }
        Directory.Move(path, aside);
    }
}
