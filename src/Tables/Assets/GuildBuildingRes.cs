using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the models of guild buildings.</summary>
[Table("AllianceBuildingRes.txt")]
public sealed class GuildBuildingRes
{
    /// <summary>Keyed by guild building id + level × 1000000. Guild buildings count their levels from 1.</summary>
    public Dictionary<int, AssetInfo> GuildBuildingAssetList = [];
}
