using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the models of guild buildings.</summary>
[Table("AllianceBuildingRes.txt")]
public sealed class GuildBuildingRes
{
    /// <summary>Keyed by guild building id + (level + 1) × 1000000. Level 0 is a building that isn't completed yet.</summary>
    public Dictionary<int, AssetInfo> GuildBuildingAssetList = [];
}
