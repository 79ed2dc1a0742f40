namespace Vantor.Data.Config;

/// <summary>A plain list of assets. No file of the game holds it yet.</summary>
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
