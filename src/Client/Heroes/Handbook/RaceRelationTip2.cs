using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip that shows which race is strong against which, with the skin for the handbook.</summary>
public sealed class RaceRelationTip2 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RaceRelationTip2_prefab;
}
