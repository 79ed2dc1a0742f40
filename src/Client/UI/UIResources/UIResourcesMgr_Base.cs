namespace Vantor.UI.UIResources;

/// <summary>Finds the pictures of one bundle. Screens with pictures of their own make one of these.</summary>
public sealed class UIResourcesMgr_Base(string BundleName)
{
    /// <summary>Null if there is neither the picture nor the other one.</summary>
    public Sprite? GetIcon(string AssetName, string? DefaultAssetName = null)
    {
        var recent = UISpriteManager.GetInstance();
        var found = recent.GetSprite(BundleName, AssetName);
        if (found != null)
        {
            return found;
        }
        found = AssetBundleLoader.GetInstance().SyncLoadAsset<Sprite>(BundleName, AssetName);
        if (found == null)
        {
            return DefaultAssetName == null ? null : GetIcon(DefaultAssetName);
        }
        recent.SetSprite(BundleName, AssetName, found);
        return found;
    }

    /// <summary>A picture by its folder, such as "UI/Share/Icon/Boss/".</summary>
    public static Sprite? GetIconFromPath(string PathName, string AssetName, string? DefaultAssetName = null) =>
        new UIResourcesMgr_Base(BundleOf(PathName)).GetIcon(AssetName, DefaultAssetName);

    /// <summary>A template, a material or another asset by its folder.</summary>
    public static T? GetObjectFromPath<T>(string PathName, string AssetName, string? DefaultAssetName = null) where T : EngineObject
    {
        var bundle = BundleOf(PathName);
        var loader = AssetBundleLoader.GetInstance();
        var found = loader.SyncLoadAsset<T>(bundle, AssetName);
        return found != null || DefaultAssetName == null ? found : loader.SyncLoadAsset<T>(bundle, DefaultAssetName);
    }

    /// <summary>The bundle that holds the files of a folder.</summary>
    internal static string BundleOf(string folder) =>
        (folder.EndsWith('/') ? folder[..^1] : folder).Replace('/', '_').ToLowerInvariant() + ".vantor_ab";
}
