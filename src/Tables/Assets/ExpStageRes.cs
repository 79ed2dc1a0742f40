using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the assets for stages of the expedition. Nothing uses it yet.</summary>
[Table("ExpStageRes.txt")]
public sealed class ExpStageRes
{
    public Dictionary<int, AssetInfo> ExpStageAssetList = [];
}
