using Vantor.UI.Hero;

namespace Vantor.UI.Activity;

/// <summary>The tip that shows the race of a guest hero, and which race is strong against which.</summary>
public sealed class RaceRelationTip4 : RaceRelationTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.LimitActivity.LimitHero.Prefab.RaceRelationTip4_prefab;

    public void Show(int race)
    {
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(race);
        Controls.Get<Label>("Text_Race").Text = GetRaceText(race);
    }
}
