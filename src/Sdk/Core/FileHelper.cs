namespace Vantor.SDK;

internal static class FileHelper
{
    /// <summary>In bytes. Of a folder, all files that lie in it, but not in folders below it.</summary>
    public static long GetFileSize(string path) => Directory.Exists(path) ? new DirectoryInfo(path).GetFiles().Sum(static file => file.Length) : new FileInfo(path).Length;
}
