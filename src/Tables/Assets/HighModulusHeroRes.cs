using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of detailed hero models, for screens that show a hero close up.</summary>
[Table("HighModulusHeroRes.txt")]
public sealed class HighModulusHeroRes
{
    /// <summary>Keyed by model id.</summary>
    public Dictionary<int, AssetInfo> HeroAssetList = [];
}
