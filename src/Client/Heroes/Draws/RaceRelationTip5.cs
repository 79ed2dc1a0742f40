using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>Which race beats which, beside a new hero.</summary>
public sealed class RaceRelationTip5 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroFirstShow.Prefab.RaceRelationTip5_prefab;
}
