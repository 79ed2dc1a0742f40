using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip about the strengths of races, as it looks beside a new hero.</summary>
public sealed class RaceRelationTip5 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroFirstShow.Prefab.RaceRelationTip5_prefab;
}
