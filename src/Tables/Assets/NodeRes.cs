using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of effects, plots and other objects of the 3D world, many for an <see cref="Vantor.Data.Scheme.Info.Bev.ActionNode"/>.</summary>
[Table("NodeRes.txt")]
public sealed class NodeRes
{
    /// <summary>Keyed by asset id.</summary>
    public Dictionary<int, AssetInfo> NodeAssetList = [];
}
