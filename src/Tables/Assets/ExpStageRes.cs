using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Assets of the expedition's stages.</summary>
[Table("ExpStageRes.txt")]
public sealed class ExpStageRes
{
    public Dictionary<int, AssetInfo> ExpStageAssetList = [];
}
