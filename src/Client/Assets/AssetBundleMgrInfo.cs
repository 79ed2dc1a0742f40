namespace Vantor.ABManager;

/// <summary>The assets of a bundle that were reported as used, and the time at which the bundle can be unloaded.</summary>
public sealed class AssetBundleMgrInfo
{
    /// <summary>Time in whole seconds since the program's start; 0 if the bundle has been unloaded, -1 if it always stays loaded.</summary>
    public int UnloadTime { get; set; }

    public List<AssetInfo> AssetInfoList { get; } = [];
}
