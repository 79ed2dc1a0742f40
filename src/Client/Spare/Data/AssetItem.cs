namespace Vantor.ABManager;

/// <summary>The record of an asset's use.</summary>
public sealed class AssetItem(AssetInfo info)
{
    public AssetInfo assetInfo = info;

    public string path { get; } = $"{info.BundleName}/{info.AssetName}";

    /// <summary>In seconds since the start; 0 before the first use.</summary>
    public float lastLoadTime { get; private set; }

    public void UpdateLastLoadTime() => lastLoadTime = (float)Time.RealNow;
}
