using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the soldiers' models. Nothing uses it yet.</summary>
[Table("SoldierRes.txt")]
public sealed class SoldierRes
{
    public Dictionary<int, AssetInfo> SoldierAssetList = [];
}
