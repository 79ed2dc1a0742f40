using Vantor.UI.Hero;

namespace Vantor.UI.Arena.Showdown;

/// <summary>How heroes are placed before a showdown, and which race beats which.</summary>
public sealed class RaceRelationTip3 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RaceRelationTip3_prefab;
}
