using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Detailed models of heroes, for screens that show one closely.</summary>
[Table("HighModulusHeroRes.txt")]
public sealed class HighModulusHeroRes
{
    public Dictionary<int, AssetInfo> HeroAssetList = [];
}
