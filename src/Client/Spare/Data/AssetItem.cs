namespace Vantor.ABManager;

/// <summary>Records when an asset was last used.</summary>
public sealed class AssetItem(AssetInfo info)
{
    public AssetInfo assetInfo = info;

    public string path { get; } = $"{info.BundleName}/{info.AssetName}";

    /// <summary>Time of the last use, in seconds since the start of the game; 0 before the first use.</summary>
    public float lastLoadTime { get; private set; }

    public void UpdateLastLoadTime() => lastLoadTime = (float)Time.RealNow;
}
