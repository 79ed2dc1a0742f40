using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.ABManager;

/// <summary>The locations of bundles: the program's folder, the player's data folder for newer downloaded ones, and the bundle server.</summary>
public sealed partial class AssetBundlePath : AssetBundle_Singleton<AssetBundlePath>
{
    /// <summary>The bundle with the version of a set of bundles.</summary>
    public const string ConfigBundleName = "config.vantor_ab";
    /// <summary>The asset with the version, without its extension ".txt", in the bundle <see cref="ConfigBundleName"/>.</summary>
    public const string versionConfigAssetName = "config_v2";
    /// <summary>The bundle with the list of all bundles in a set.</summary>
    public const string AssetDependentFileBundleName = "StreamingAssets";
    /// <summary>The asset with the list of all bundles, in the bundle <see cref="AssetDependentFileBundleName"/>.</summary>
    public const string AssetDependentFileAssetName = BundleManifest.AssetName;
    /// <summary>The extension of bundle files, without a dot.</summary>
    public const string ABExtention = "vantor_ab";
    /// <summary>The file that stores which set of bundles is in use.</summary>
    public const string ABResourcesManagerSerializ = "ABResourcesManagerSerializ_v2";

    /// <summary>Index in <see cref="ABResourcesPath"/> of the folder with the program's own bundles.</summary>
    internal const int ShippedFolder = 0;

    /// <summary>Index in <see cref="ABResourcesPath"/> of the folder for downloaded bundles.</summary>
    internal const int DownloadFolder = 1;

    /// <summary>Name of the setting that makes the next start use the server's test set.</summary>
    private const string _testKey = "HotFix_Test";
    private const string _platform = "/desktop/";

    /// <summary>The file address of the folder with the program's own bundles.</summary>
    public readonly string StreamingAssetPathUrl;
    /// <summary>The file address of the folder with the downloaded bundles.</summary>
    public readonly string ExternalStorePathUrl;
    /// <summary>The address of the bundles on the bundle server; empty if the build has no such server.</summary>
    public readonly string WebServerPathUrl;
    /// <summary>The folder of the downloaded bundles.</summary>
    public readonly string ExternalStorePath;
    /// <summary>
    /// The folders of bundles: first the program's own, then the one for downloads. An <see cref="AssetBundleInfo"/> contains
    /// the index of its folder.
    /// </summary>
    public readonly IReadOnlyList<string> ABResourcesPath;
    /// <summary>The folders in <see cref="ABResourcesPath"/> as file addresses, in the same order.</summary>
    public readonly IReadOnlyList<string> ABResourcesPathUrl;

    public AssetBundlePath()
    {
        // The test set is used for one start only.
        var isTest = UserDataManager.GetInstance().GetGlobleInt(_testKey, 0) == 1;
        UserDataManager.GetInstance().SetGlobleInt(_testKey, 0);
        var server = FindServer();
        WebServerPathUrl = server == "" ? "" : server + (isTest ? "/test" : "") + _platform + VersionManager.AppVersion;
        ExternalStorePath = Folders.Data;
        ABResourcesPath = [Path.Combine(Folders.Shipped, "bundles"), ExternalStorePath];
        ABResourcesPathUrl = [.. ABResourcesPath.Select(static path => AddressOf(Path.GetFullPath(path)))];
        StreamingAssetPathUrl = ABResourcesPathUrl[0];
        ExternalStorePathUrl = ABResourcesPathUrl[1];
    }

    public string FileOf(AssetBundleInfo bundle) => Path.Combine(ABResourcesPath[bundle.ABResourcesPathIndex], bundle.bundleName);

    /// <summary>Returns the address of the bundle server from the settings; empty if there is none or it isn't safe.</summary>
    private static string FindServer()
    {
        var server = BuildSettings.Get("BundleServer").TrimEnd('/');
        if (server == "" || ServiceAddress.IsSafe(server))
        {
            return server;
        }
        Log.Warning($"The bundle server {server} isn't used, because its address doesn't begin with https.");
        return "";
    }

    /// <summary>
    /// Converts an absolute path to a file address. The constructor of <see cref="Uri"/> isn't used, because it mistakes "%20" in a
    /// folder's name for a space if the path contains a letter such as "ü".
    /// </summary>
    private static string AddressOf(string path)
    {
        var escaped = string.Join('/', path.Split('/', Path.DirectorySeparatorChar).Select(Uri.EscapeDataString)).Replace("%3A", ":"); // as in "C:"
        return (escaped.StartsWith('/') ? "file://" : "file:///") + escaped;
    }
}
