using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <content>The part that shows the chosen hero beside the list: figure, values and skill.</content>
public sealed partial class RoleListViewPanel
{
    private int _shownHero;

    /// <summary>Highlights a hero in the list, and shows the hero beside it.</summary>
    private void ShowChosenHero(SortHeroData? chosen)
    {
        Controls.Get("GO_Chosen").SetActive(chosen != null);
        if (chosen == null)
        {
            return;
        }
        var hero = chosen.aData;
        var info = chosen.aInfo.aHeroBaseInfo;
        _HeroListView.Choose(hero.HeroId);
        if (_shownHero != hero.HeroId)
        {
            _shownHero = hero.HeroId;
            // Guest heroes are temporary copies of other heroes, and look like them.
            var realHeroId = SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(hero.HeroId);
            Controls.Get<HeroStage>("GO_Hero").ShowRoleObj(realHeroId != 0 ? realHeroId : hero.HeroId);
        }
        Controls.Get<Label>("Text_HeroName").Text = Text(info.NicknameId);
        Controls.Get("Text_HeroLevel").SetActive(hero.IsOwned);
        Controls.Get<Label>("Text_HeroLevel").Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.Level}";
        Controls.Get("HeroStars").GetOrAddComponent<HeroStarCtrl>().Show(hero.Star);
        Controls.Get("Btn_HeroRace").GetOrAddComponent<RaceCtrl>().Show(info.Race);
        var values = new HeroAttribute(hero);
        HeroAttributeShow.ShowHeroAttribute(Controls, values);
        Controls.Get<Label>("Text_HeroPower").Text = UITools.GetInstance().ShowNumber((uint)values.GetPower());
        ShowSkill(hero);
        FragmentBar.ShowFragments(Controls.Get("GO_HeroFragments"), hero.HeroId, isShown: !hero.IsOwned);
        Controls.ShowWhile("Image_DetailsFlag", () => hero.IsOwned && HeroSys.GetInstance().CanUpgrade(hero));
    }

    private void ShowSkill(HeroData hero)
    {
        var id = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, Math.Max((ushort)1, hero.Star))!.aHeroStarInfo.Skill;
        Controls.Get("Btn_HeroSkill").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(id, hero.HeroId);
        var skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(id);
        Controls.Get<Label>("Text_HeroSkill").Text = skill == null ? "" : Text(skill.NameId);
    }
}
