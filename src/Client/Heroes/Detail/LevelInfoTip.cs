using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip with an overview of a hero: quality, race, job, role, skill and talent.</summary>
public sealed class LevelInfoTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.LevelTip.Prefab.LevelInfoTip_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but a click beside the tip doesn't reach what is behind it

    public void Show(int heroId)
    {
        var icons = UIResourcesMgr.GetInstance();
        var hero = HeroSys.GetInstance().GetHeroDataByHeroId(heroId) ?? new HeroData { HeroId = heroId };
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(heroId, hero.Star)!;
        var row = info.aHeroBaseInfo;
        Controls.Get<Image>("Image_Qaulity").Sprite = icons.GetHeroQuality(row.Quality, QualityItemType.Title);
        Controls.Get<Label>("Text_Name").Text = Text(row.NameId);
        Controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(hero.Star);
        Controls.Get("Btn_Race_Icon").GetOrAddComponent<RaceCtrl>().Show(row.Race);
        Controls.Get<Label>("Text_Race").Text = GetRaceText(row.Race);
        Controls.Get("Btn_Job_Icon").GetOrAddComponent<JobCtrl>().Show(row.Job2);
        Controls.Get<Label>("Text_Job").Text = Text(SharedTexts.FirstJobName + row.Job2);
        // The first of the hero's roles, which the table calls positions.
        Controls.Get<Image>("Image_Pos").Sprite = HeroRoles.IconOf(row.Position[0]);
        Controls.Get<Label>("Text_Pos").Text = HeroRoles.NameOf(row.Position[0]);
        Controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(info.aHeroStarInfo.Skill, heroId);
        ShowTalent(hero);
    }

    /// <summary>Shows the first talent of the hero's last breakthrough. Before the first breakthrough, shows the talent that it will bring.</summary>
    private void ShowTalent(HeroData hero)
    {
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        var talent = (breaks.GetBreakLvInfo(hero.HeroId, hero.BreakLv) ?? breaks.GetFirstBreakLvInfo(hero.HeroId))?.TalentList.FirstOrDefault();
        Controls.Get("Btn_Talent").SetActive(talent != null);
        if (talent != null)
        {
            Controls.Get("Btn_Talent").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(talent.TalentId, hero.HeroId, isSkill: false); // a talent
        }
    }
}
