using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip that shows which race is strong against which, with a skin for the screen that presents a new hero.</summary>
public sealed class RaceRelationTip5 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroFirstShow.Prefab.RaceRelationTip5_prefab;
}
