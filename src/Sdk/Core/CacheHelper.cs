namespace Vantor.SDK;

internal static class CacheHelper
{
    public static string GetCacheDirAbsolutePath => Path.Combine(Folders.Data, "cache");
}
