namespace Vantor.Engine;

/// <summary>
/// Loads assets that come with the program outside of all bundles: fallbacks, and assets that are needed before any bundle is
/// available.
/// </summary>
public static class Resources
{
    private static readonly Dictionary<(string Path, Type Type), EngineObject> _loaded = [];

    /// <summary>
    /// Returns the asset at a path in the shipped folder "resources", given without the file ending; null if there is none of
    /// this type.
    /// </summary>
    public static T? Load<T>(string path) where T : EngineObject
    {
        if (_loaded.TryGetValue((path, typeof(T)), out var known) && known != null)
        {
            return (T)known;
        }
        var file = Path.Combine(Folders.Shipped, "resources", path);
        var folder = new DirectoryInfo(Path.GetDirectoryName(file)!);
        string[] candidates = folder.Exists ? [.. folder.EnumerateFiles(Path.GetFileName(file) + ".*").Select(static info => info.FullName)] : [];
        foreach (var found in candidates.Order(StringComparer.Ordinal))
        {
            if (AssetKinds.CanRead(found, typeof(T)) &&
                AssetKinds.Read(new AssetSource(Path.GetFileName(found), File.ReadAllBytes(found), Bundle: null), typeof(T)) is T asset)
            {
                _loaded[(path, typeof(T))] = asset;
                return asset;
            }
        }
        return null;
    }

    internal static void Reset() => _loaded.Clear();
}
