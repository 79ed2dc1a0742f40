using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip about the strengths of races, as it looks beside the handbook.</summary>
public sealed class RaceRelationTip2 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RaceRelationTip2_prefab;
}
