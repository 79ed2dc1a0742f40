using Vantor.UI.Hero;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The tip that explains how to place heroes before a showdown, and which race is strong against which.</summary>
public sealed class RaceRelationTip3 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RaceRelationTip3_prefab;
}
