namespace Vantor.SDK;

/// <summary>Measures files.</summary>
internal static class FileHelper
{
    /// <summary>Returns the size of a file in bytes. For a folder, returns the total of the files directly in it.</summary>
    public static long GetFileSize(string path) => Directory.Exists(path) ? new DirectoryInfo(path).GetFiles().Sum(static file => file.Length) : new FileInfo(path).Length;
}
