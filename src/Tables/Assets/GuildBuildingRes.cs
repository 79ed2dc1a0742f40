using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Models of guild buildings.</summary>
[Table("AllianceBuildingRes.txt")]
public sealed class GuildBuildingRes
{
    /// <summary>By guild building id + (level + 1) × 1000000.</summary>
    public Dictionary<int, AssetInfo> GuildBuildingAssetList = [];
}
