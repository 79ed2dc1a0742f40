using System.Reflection;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>Reads design tables from bundles, and logs missing or damaged ones. No row of a damaged table is used.</summary>
public static class SchemeTable
{
    /// <summary>Missing tables that have already been logged. Some callers request a missing table again and again.</summary>
    private static readonly HashSet<string> _missing = [];

    /// <summary>The bundle with most of the design tables. Tables in other bundles need the bundle's name.</summary>
    public const string Bundle = "data_scheme.vantor_ab";

    /// <summary>Reads a table. Returns an empty one if it is missing or damaged.</summary>
    public static T Read<T>(string bundle = Bundle) where T : class, new() => Find<T>(bundle) ?? CreateEmpty<T>();

    /// <summary>Reads a table. Returns null if it is missing or damaged.</summary>
    public static T? Find<T>(string bundle = Bundle) where T : class, new()
    {
        var asset = AssetOf<T>(bundle);
        AssetBundleLoader.GetInstance().SyncLoadAsset(asset);
        return Decode<T>(asset);
    }

    /// <summary>Unloads the <see cref="Bundle"/> to save memory. Tables that were already read stay usable. Reading another one loads the bundle again.</summary>
    public static void Unload() => AssetBundleLoader.GetInstance().UnloadAssetBundle(Bundle, unloadAllLoadedObjects: true);

    /// <param name="file">Index of the file, if several files contain tables of this type.</param>
    public static AssetInfo AssetOf<T>(string bundle, int file = 0) => new(bundle, typeof(T).GetCustomAttribute<TableAttribute>()!.Files[file]);

    /// <summary>Returns a table without any rows.</summary>
    public static T CreateEmpty<T>() where T : class, new()
    {
        var table = new T();
        SerializeClass.GetInstance().Empty(table);
        return table;
    }

    /// <summary>Reads the table from a loaded asset and releases the asset. Returns null if the table is missing or damaged.</summary>
    public static T? Decode<T>(AssetInfo asset) where T : class, new()
    {
        if (asset.AssetObject is not TextAsset file)
        {
            if (_missing.Add(asset.path))
            {
                Log.Warning($"There is no table {asset.path}");
            }
            return null;
        }
        try
        {
            var table = new T();
            SerializeClass.GetInstance().Read(file.Bytes, table);
            return table;
        }
        catch (Exception error) when (error is IndexOutOfRangeException or ArgumentException)
        {
            Log.Error($"The table {asset.path} is damaged. {error.Message}");
            AssetBundleLoader.GetInstance().DoLoadFail(asset.BundleName); // replaces a downloaded bundle with the program's own
            return null;
        }
        finally
        {
            EngineObject.DestroyNow(file);
            asset.AssetObject = null;
        }
    }
}
