namespace Vantor.ABManager;

/// <summary>What was taken from a bundle, and when the bundle may go.</summary>
public sealed class AssetBundleMgrInfo
{
    /// <summary>In whole seconds since the start: 0 for no time set, -1 for never.</summary>
    public int UnloadTime { get; set; }

    public List<AssetInfo> AssetInfoList { get; } = [];
}
