using System.IO.Compression;

namespace Vantor.SDK;

/// <summary>Packs files into archives.</summary>
internal static class ZipHelper
{
    /// <summary>
    /// Packs a file, or all files in a folder and its subfolders. The archive has no folders, so names may occur more than once. Returns false on
    /// failure, and then leaves no incomplete archive.
    /// </summary>
    public static bool CreateZip(string sourcePath, string destinationZipFilePath)
    {
        try
        {
            using var packed = new MemoryStream();
            using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
            {
                foreach (var file in Directory.Exists(sourcePath) ? Directory.GetFiles(sourcePath, "*", SearchOption.AllDirectories) : [sourcePath])
                {
                    using var entry = zip.CreateEntry(Path.GetFileName(file), CompressionLevel.SmallestSize).Open();
                    entry.Write(File.ReadAllBytes(file));
                }
            }
            SafeFile.Write(destinationZipFilePath, packed.ToArray());
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            UniformLogger.Exception(nameof(ZipHelper), sourcePath, error);
            return false;
        }
    }
}
