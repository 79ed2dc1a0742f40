using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The panel that shows what a hero has gained with a new star.</summary>
public sealed class HeroStarUpgradeShow : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroStarUpgradeShow_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        OpenAnimatonId = CloseAnimatonId = -1; // opens and closes without an animation
        OnSurfaceClick("Button_Base", () => Close());
        OnSurfaceClick("Button_Box", () => Close());
    }

    public void Show(HeroData hero)
    {
        var before = hero.Clone();
        before.Star--;
        // The number of stars is shown as a level: "Lv.3".
        Controls.Get<Label>("Text_Star1").Text = $"{GameStringMgr.GetInstance().GetLv()}{before.Star}";
        Controls.Get<Label>("Text_Star2").Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.Star}";
        HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(hero), new HeroAttribute(before));
        ShowSkill(hero, SkillOf(before), SkillOf(hero));
    }

    private static int SkillOf(HeroData hero) => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, hero.Star)!.aHeroStarInfo.Skill;

    private void ShowSkill(HeroData hero, int before, int now)
    {
        var skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(now);
        Controls.Get("GO_Skill").SetActive(now != before && skill != null);
        if (skill != null)
        {
            var levelLabel = GameStringMgr.GetInstance().GetLv();
            var former = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(before)?.Lv ?? 0;
            Controls.Get("Btn_Skill1").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(now, hero.HeroId);
            Controls.Get<Label>("Text_SkillName").Text = $"{Text(skill.NameId)}  {levelLabel}{former} » {levelLabel}{skill.Lv}";
            Controls.Get<Label>("Text_SkillComment").Text = Text(skill.TextId);
        }
    }
}
