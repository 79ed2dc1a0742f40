namespace Vantor.UI.Hero;

/// <summary>The tip that shows which race is strong against which.</summary>
public class RaceRelationTip : UIBase_Tips
{
    private const int _raceCount = 6;
    private const int _moreDamageText = 695017;
    private const int _tenThousandthsPerPercent = 100;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RaceRelationTip_prefab;

    public override void OnCreate()
    {
        for (var race = 1; race <= _raceCount; race++)
        {
            Controls.Get<Image>($"Image_Race{race}").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(race);
        }
        var highestRate = (HeroInfoMgr.GetAllRaceDamageInfos() ?? [])
            .SelectMany(static race => race.TargetRaceInfoList)
            .Select(static target => (int)target.DamageRate)
            .DefaultIfEmpty()
            .Max();
        const int normalPercent = 100;
        var extraPercent = (highestRate / _tenThousandthsPerPercent) - normalPercent;
        Controls.Get<Label>("Text_Desc").Text = Text(_moreDamageText, extraPercent.ToString());
        UITools.GetInstance().RefreshContentSizeFitter(SkinObject);
    }
}
