using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the soldiers' models. Nothing uses it yet.</summary>
[Table("SoldierRes.txt")]
public sealed class SoldierRes
{
    /// <summary>Keyed by the id of the soldier.</summary>
    public Dictionary<int, AssetInfo> SoldierAssetList = [];
}
