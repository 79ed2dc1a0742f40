using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Assets of maps.</summary>
[Table("MapRes.txt")]
public sealed class MapRes
{
    public Dictionary<int, AssetInfo> MapAssetList = [];
}
