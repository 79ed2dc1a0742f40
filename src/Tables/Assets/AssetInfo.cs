using System.Text.Json.Serialization;

namespace Vantor.ABManager;

/// <summary>Identifies an asset. Also caches the asset once it is loaded.</summary>
public sealed class AssetInfo
{
    public string BundleName;
    public string AssetName;

    private string _path;

    public AssetInfo()
    {
    }

    public AssetInfo(string bundleName, string assetName)
    {
        BundleName = bundleName;
        AssetName = assetName;
    }

    /// <summary>The loaded asset, cached by the client; null until then. Servers load no assets.</summary>
    [JsonIgnore]
    public object? Loaded { get; set; }

    /// <summary>"bundle/asset", the key under which pools and the resource manager store the asset.</summary>
    [JsonIgnore]
    public string path => string.IsNullOrEmpty(_path) ? _path = BundleName + "/" + AssetName : _path;
}
