using Vantor.Tools;

namespace Vantor.ABManager;

/// <summary>Where bundles are: with the program, among the player's files (newer ones, downloaded), and on the bundle server.</summary>
public sealed partial class AssetBundlePath : AssetBundle_Singleton<AssetBundlePath>
{
    public const string ConfigBundleName = "config.vantor_ab";
    public const string versionConfigAssetName = "config_v2";
    public const string AssetDependentFileBundleName = "StreamingAssets";
    public const string AssetDependentFileAssetName = BundleManifest.AssetName;
    public const string ABExtention = "vantor_ab";
    public const string ABResourcesManagerSerializ = "ABResourcesManagerSerializ_v2";

    private const string _testKey = "HotFix_Test";
    private const string _platform = "/desktop/";

    public readonly string StreamingAssetPathUrl;
    public readonly string ExternalStorePathUrl;
    /// <summary>Empty when the build names no bundle server.</summary>
    public readonly string WebServerPathUrl;
    public readonly string ExternalStorePath;
    /// <summary>The program's own folder, then that of the downloads: an <see cref="AssetBundleInfo"/> says which by its index.</summary>
    public readonly IReadOnlyList<string> ABResourcesPath;
    public readonly IReadOnlyList<string> ABResourcesPathUrl;

    public AssetBundlePath()
    {
        // The test set is for one start only.
        var isTest = UserDataManager.GetInstance().GetGlobleInt(_testKey, 0) == 1;
        UserDataManager.GetInstance().SetGlobleInt(_testKey, 0);
        var server = BuildSettings.Get("BundleServer");
        WebServerPathUrl = server == "" ? "" : server + (isTest ? "/test" : "") + _platform + VersionManager.AppVersion;
        ExternalStorePath = Folders.Data;
        ABResourcesPath = [Path.Combine(Folders.Shipped, "bundles"), ExternalStorePath];
        ABResourcesPathUrl = [.. ABResourcesPath.Select(static path => AddressOf(Path.GetFullPath(path)))];
        StreamingAssetPathUrl = ABResourcesPathUrl[0];
        ExternalStorePathUrl = ABResourcesPathUrl[1];
    }

    public string FileOf(AssetBundleInfo bundle) => Path.Combine(ABResourcesPath[bundle.ABResourcesPathIndex], bundle.bundleName);

    /// <summary>By hand: with "ü" elsewhere in the path, .NET takes the "%20" of a folder's name for a space.</summary>
    private static string AddressOf(string path) => OperatingSystem.IsWindows()
        ? new Uri(path).AbsoluteUri
        : "file://" + string.Join('/', path.Split('/').Select(Uri.EscapeDataString));
}
