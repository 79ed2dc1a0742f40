using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Assets of skills.</summary>
[Table("SkillRes.txt")]
public sealed class SkillRes
{
    public Dictionary<int, AssetInfo> SkillAssetList = [];
}
