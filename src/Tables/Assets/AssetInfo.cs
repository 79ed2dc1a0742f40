using System.Text.Json.Serialization;

namespace Vantor.ABManager;

/// <summary>Names an asset by its bundle and its name there, and keeps the asset once it is loaded.</summary>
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

    /// <summary>Whatever the one who loads assets keeps here; servers load none.</summary>
    [JsonIgnore]
    public object? Loaded { get; set; }

    /// <summary>The name under which pools and the resource manager file the asset.</summary>
    [JsonIgnore]
    public string path => string.IsNullOrEmpty(_path) ? _path = BundleName + "/" + AssetName : _path;
}
