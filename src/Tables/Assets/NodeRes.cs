using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of effects, plots and other objects of the 3D world. Many are shown by the nodes of behaviours.</summary>
[Table("NodeRes.txt")]
public sealed class NodeRes
{
    /// <summary>Keyed by asset id.</summary>
    public Dictionary<int, AssetInfo> NodeAssetList = [];
}
