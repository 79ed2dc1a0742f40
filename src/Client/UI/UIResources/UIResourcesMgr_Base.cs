namespace Vantor.UI.UIResources;

/// <summary>Finds the pictures in one asset bundle.</summary>
public sealed class UIResourcesMgr_Base(string BundleName)
{
    /// <summary>Returns a picture or, if it is missing, the default one. Null if both are missing.</summary>
    public Sprite? GetIcon(string AssetName, string? DefaultAssetName = null)
    {
        var cache = UISpriteManager.GetInstance();
        var found = cache.GetSprite(BundleName, AssetName);
        if (found != null)
        {
            return found;
        }
        found = AssetBundleLoader.GetInstance().SyncLoadAsset<Sprite>(BundleName, AssetName);
        if (found == null)
        {
            return DefaultAssetName == null ? null : GetIcon(DefaultAssetName);
        }
        cache.SetSprite(BundleName, AssetName, found);
        return found;
    }

    /// <summary>Returns a picture from a folder, such as "UI/Quest/Icon/".</summary>
    public static Sprite? GetIconFromPath(string PathName, string AssetName, string? DefaultAssetName = null) =>
        new UIResourcesMgr_Base(BundleOf(PathName)).GetIcon(AssetName, DefaultAssetName);

    /// <summary>Returns a template, a material or another asset from a folder.</summary>
    public static T? GetObjectFromPath<T>(string PathName, string AssetName, string? DefaultAssetName = null) where T : EngineObject
    {
        var bundle = BundleOf(PathName);
        var loader = AssetBundleLoader.GetInstance();
        var found = loader.SyncLoadAsset<T>(bundle, AssetName);
        return found != null || DefaultAssetName == null ? found : loader.SyncLoadAsset<T>(bundle, DefaultAssetName);
    }

    /// <summary>Returns the name of the asset bundle with the files of a folder.</summary>
    internal static string BundleOf(string folder) =>
        (folder.EndsWith('/') ? folder[..^1] : folder).Replace('/', '_').ToLowerInvariant() + ".vantor_ab";
}
