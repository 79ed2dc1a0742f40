namespace Vantor.Data.Config;

/// <summary>Table of assets as a simple list. No file of the game contains it yet.</summary>
[Table]
public sealed class PrefabInfoList
{
    public List<PrefabInfo> AssetList = [];
}

public sealed class PrefabInfo
{
    public string BundleName;
    public string AssetName;
}
