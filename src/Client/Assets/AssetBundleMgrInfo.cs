namespace Vantor.ABManager;

/// <summary>The assets of a bundle that were reported as used, and the time at which the bundle can be unloaded.</summary>
public sealed class AssetBundleMgrInfo
{
    /// <summary>Time in whole seconds since the program's start; 0 if it isn't set, -1 for never.</summary>
    public int UnloadTime { get; set; }

    public List<AssetInfo> AssetInfoList { get; } = [];
}
