using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Models of buildings: one file for all races, one for the looks of a single race.</summary>
[Table("BuildingRes.txt", "BuildingRes_angleTerran.txt")]
public sealed class BuildingRes
{
    /// <summary>By building id + (level + 1) × 1000000.</summary>
    public Dictionary<int, AssetInfo> BuildingAssetList = [];
}
