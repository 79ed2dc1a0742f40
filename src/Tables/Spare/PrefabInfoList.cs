namespace Vantor.Data.Config;

/// <summary>Table of assets as a simple list. No file of the game contains it yet.</summary>
[Table]
public sealed class PrefabInfoList
{
    public List<PrefabInfo> AssetList = [];
}

/// <summary>An asset, and the bundle that contains it.</summary>
public sealed class PrefabInfo
{
    public string BundleName;
    public string AssetName;
}
