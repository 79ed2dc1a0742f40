namespace Vantor.SDK;

/// <summary>Knows the folder for files that can be downloaded again.</summary>
internal static class CacheHelper
{
    public static string GetCacheDirAbsolutePath => Path.Combine(Folders.Data, "cache");
}
