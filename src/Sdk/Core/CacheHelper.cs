namespace Vantor.SDK;

/// <summary>Finds the folder for files that can be downloaded again.</summary>
internal static class CacheHelper
{
    public static string GetCacheDirAbsolutePath => Path.Combine(Folders.Data, "cache");
}
