using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>
/// Table of the building models. BuildingRes.txt has the models that all races use, and BuildingRes_angleTerran.txt those of a single race.
/// </summary>
[Table("BuildingRes.txt", "BuildingRes_angleTerran.txt")]
public sealed class BuildingRes
{
    /// <summary>Keyed by building id + (level + 1) × 1000000.</summary>
    public Dictionary<int, AssetInfo> BuildingAssetList = [];
}
