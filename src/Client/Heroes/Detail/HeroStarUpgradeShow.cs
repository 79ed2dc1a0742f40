using Vantor.Controller.Sound;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;
using Vantor.UI.UIEffect;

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
        PresentStar();
    }

    /// <summary>Lets the star drop onto the panel, with a flash and its sound.</summary>
    private void PresentStar()
    {
        const int starSound = 1036;
        const int flashEffect = 30003;
        const float startScale = 3;
        const float seconds = 0.3f;
        var star = Controls.Get("Image_Star");
        star.Transform.LocalScale = new Vector3(startScale);
        star.Transform.TweenScale(1, seconds).SetEase(Ease.InQuad).OnComplete(() => UIEffectPlayer.GetInstance().PlayUIEffect(star, flashEffect));
        SoundController.singleton.PlaySound(starSound, source: null);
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
