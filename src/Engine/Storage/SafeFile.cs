namespace Vantor.Engine;

/// <summary>Replaces files whole: after a crash at any moment there is the old file or the new one, never half of one.</summary>
public static class SafeFile
{
    /// <param name="earlier">Where the file that is replaced stays, if it is to stay.</param>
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
            File.Replace(aside, path, earlier);
            return;
        }
        File.Move(aside, path, overwrite: true);
    }
}
