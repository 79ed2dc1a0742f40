using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Models of heroes.</summary>
[Table("HeroRes.txt")]
public sealed class HeroRes
{
    /// <summary>By model id.</summary>
    public Dictionary<int, AssetInfo> HeroAssetList = [];
}
