using System.Reflection;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>Reads design tables out of the bundles. A table that is missing or damaged is told in the log and never half used.</summary>
public static class SchemeTable
{
    /// <summary>What the log knows already: some ask again for a missing table whenever they need it.</summary>
    private static readonly HashSet<string> _missing = [];

    /// <summary>Where the design tables are; others say so.</summary>
    public const string Bundle = "data_scheme.vantor_ab";

    /// <summary>The table, or an empty one.</summary>
    public static T Read<T>(string bundle = Bundle) where T : class, new() => Find<T>(bundle) ?? Empty<T>();

    /// <summary>The table, or null.</summary>
    public static T? Find<T>(string bundle = Bundle) where T : class, new()
    {
        var asset = AssetOf<T>(bundle);
        AssetBundleLoader.GetInstance().SyncLoadAsset(asset);
        return Decode<T>(asset);
    }

    /// <summary>The bundle and all that was loaded from it goes; the next table opens it again.</summary>
    public static void Unload() => AssetBundleLoader.GetInstance().UnloadAssetBundle(Bundle, true);

    /// <param name="file">Which of the files, for a record that several have in common.</param>
    public static AssetInfo AssetOf<T>(string bundle, int file = 0) => new(bundle, typeof(T).GetCustomAttribute<TableAttribute>()!.Files[file]);

    public static T Empty<T>() where T : class, new()
    {
        var table = new T();
        SerializeClass.GetInstance().Empty(table);
        return table;
    }

    /// <summary>The table in an asset that the loader has been asked for, or null. The asset isn't needed afterwards and is released.</summary>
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
        catch (Exception damage) when (damage is IndexOutOfRangeException or ArgumentException)
        {
            Log.Error($"The table {asset.path} is damaged. {damage.Message}");
            AssetBundleLoader.GetInstance().DoLoadFail(asset.BundleName);
            return null;
        }
        finally
        {
            EngineObject.DestroyNow(file);
            asset.AssetObject = null;
        }
    }
}
