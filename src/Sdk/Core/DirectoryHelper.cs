namespace Vantor.SDK;

/// <summary>Helpers for the files directly in a folder, not in its subfolders. Search patterns are like "*.txt".</summary>
internal static class DirectoryHelper
{
    /// <summary>
    /// Copies the matching files into another folder, where they replace files with the same names. Returns false on failure; files that were
    /// already copied remain.
    /// </summary>
    public static bool CopyFolder(string sourceDir, string destDir, string searchPattern)
    {
        try
        {
            Directory.CreateDirectory(destDir);
            foreach (var file in Directory.GetFiles(sourceDir, searchPattern))
            {
                var copy = Path.Combine(destDir, Path.GetFileName(file));
                UniformLogger.Info(nameof(DirectoryHelper), $"src file:{file}");
                UniformLogger.Info(nameof(DirectoryHelper), $"dest file:{copy}");
                File.Copy(file, copy, overwrite: true);
            }
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            UniformLogger.Exception(nameof(DirectoryHelper), sourceDir, error);
            return false;
        }
    }

    public static bool ContainFiles(string sourceDir, string searchPattern) => Directory.Exists(sourceDir) && Directory.EnumerateFiles(sourceDir, searchPattern).Any();
}
