using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip about a new level of the handbook, with its bonuses for all heroes and its gems.</summary>
public sealed class HeroMapUpgradeTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapUpgradeTip_prefab;

    public override void OnCreate()
    {
        CloseAnimatonId = -1; // closes without an animation
        var levelLabel = GameStringMgr.GetInstance().GetLv();
        var level = HeroMapSys.GetInstance().Level;
        var levelInfo = SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfo(level) ?? new();
        Controls.Get<Label>("Text_Level").Text = $"{levelLabel}{level - 1}";
        Controls.Get<Label>("Text_Level2").Text = $"{levelLabel}{level}";
        HandbookBonuses.Show(Controls, levelInfo);
        HandbookBonuses.ShowGems(Controls.Get<Label>("Text_Gift"), levelInfo);
    }
}
