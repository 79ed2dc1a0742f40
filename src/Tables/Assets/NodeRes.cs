using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the assets that the nodes of behaviours create in battles, such as effects.</summary>
[Table("NodeRes.txt")]
public sealed class NodeRes
{
    /// <summary>Keyed by asset id, which the nodes contain as a parameter.</summary>
    public Dictionary<int, AssetInfo> NodeAssetList = [];
}
