using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Models of soldiers.</summary>
[Table("SoldierRes.txt")]
public sealed class SoldierRes
{
    public Dictionary<int, AssetInfo> SoldierAssetList = [];
}
