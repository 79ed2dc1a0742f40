namespace Vantor.Engine;

/// <summary>Replaces files whole: after a crash at any moment there is the old file or the new one, never half of one.</summary>
public static class SafeFile
{
    public static void Write(string path, ReadOnlySpan<byte> content)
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
        File.Move(aside, path, overwrite: true);
    }
}
