using Vantor.ABManager;

namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the assets for skills. Nothing uses it yet.</summary>
[Table("SkillRes.txt")]
public sealed class SkillRes
{
    public Dictionary<int, AssetInfo> SkillAssetList = [];
}
