using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the assets for objects on the world map.</summary>
[Table("WorldMapRes.txt")]
public sealed class WorldMapRes
{
    /// <summary>The assets, keyed by their numbers.</summary>
    public Dictionary<int, AssetInfo> WorldMapAssetList = [];
}
