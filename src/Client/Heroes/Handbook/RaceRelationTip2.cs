using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>Which race beats which, beside the handbook.</summary>
public sealed class RaceRelationTip2 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RaceRelationTip2_prefab;
}
