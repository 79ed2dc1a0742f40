using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of effects, marks and other objects of the 3D world. In battles, many are created by nodes of behaviours.</summary>
[Table("NodeRes.txt")]
public sealed class NodeRes
{
    /// <summary>Keyed by asset id, which nodes of behaviours contain as a parameter.</summary>
    public Dictionary<int, AssetInfo> NodeAssetList = [];
}
