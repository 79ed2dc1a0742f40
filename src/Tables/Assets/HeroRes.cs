using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the heroes' models.</summary>
[Table("HeroRes.txt")]
public sealed class HeroRes
{
    /// <summary>Keyed by model id.</summary>
    public Dictionary<int, AssetInfo> HeroAssetList = [];
}
