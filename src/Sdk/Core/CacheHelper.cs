namespace Vantor.SDK;

/// <summary>The folder for the SDK's temporary files, such as events that are still to be sent.</summary>
internal static class CacheHelper
{
    public static string GetCacheDirAbsolutePath => Path.Combine(Folders.Data, "cache");
}
