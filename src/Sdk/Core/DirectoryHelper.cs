namespace Vantor.SDK;

/// <summary>Looks at the files that lie in a folder itself. Patterns are like "*.txt".</summary>
internal static class DirectoryHelper
{
    /// <summary>Copies them, over those of the same names.</summary>
    /// <returns>False if it failed. What was copied before that stays.</returns>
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
