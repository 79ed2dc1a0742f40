using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the assets for objects on the world map.</summary>
[Table("WorldMapRes.txt")]
public sealed class WorldMapRes
{
    /// <summary>Keyed by asset id.</summary>
    public Dictionary<int, AssetInfo> WorldMapAssetList = [];
}
