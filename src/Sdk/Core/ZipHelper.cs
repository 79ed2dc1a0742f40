using System.IO.Compression;

namespace Vantor.SDK;

internal static class ZipHelper
{
    /// <summary>Packs a file, or all files in a folder and below it. They keep their names only, of which several may be the same.</summary>
    /// <returns>False if it failed. There is no half an archive then.</returns>
    public static bool CreateZip(string sourceFilePath, string destinationZipFilePath)
    {
        try
        {
            using var packed = new MemoryStream();
            using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
            {
                foreach (var file in Directory.Exists(sourceFilePath) ? Directory.GetFiles(sourceFilePath, "*", SearchOption.AllDirectories) : [sourceFilePath])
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
            UniformLogger.Exception(nameof(ZipHelper), sourceFilePath, error);
            return false;
        }
    }
}
