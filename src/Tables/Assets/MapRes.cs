using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the assets for the ground and the sky of an island.</summary>
[Table("MapRes.txt")]
public sealed class MapRes
{
    /// <summary>Keyed by asset id.</summary>
    public Dictionary<int, AssetInfo> MapAssetList = [];
}
