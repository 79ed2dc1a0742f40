using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Assets that the action nodes of battles show.</summary>
[Table("NodeRes.txt")]
public sealed class NodeRes
{
    public Dictionary<int, AssetInfo> NodeAssetList = [];
}
