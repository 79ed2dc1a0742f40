using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of effects and other 3D objects, such as clouds and the ground under buildings.</summary>
[Table("NodeRes.txt")]
public sealed class NodeRes
{
    /// <summary>Keyed by asset id.</summary>
    public Dictionary<int, AssetInfo> NodeAssetList = [];
}
