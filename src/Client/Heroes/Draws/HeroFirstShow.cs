using HeroMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Activity;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;
using Vantor.UI.HeroCard;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Role;

/// <summary>The dialog that introduces new heroes, one after the other. A click leads to the next one.</summary>
public sealed class HeroFirstShow : UIBase_Input
{
    private const int _arrivalEffect = 30000;

    /// <summary>The highest quality of players' heroes. Only monsters have quality 5.</summary>
    private const int _legendary = 4;

    /// <summary>Ids of the light effects on the hero's quality badge and race icon.</summary>
    private readonly List<int> _lights = [];

    /// <summary>Ids of the heroes who are left to introduce. The next one is at the end.</summary>
    private readonly List<int> HeroIdList = [];

    /// <summary>Id of the hero who is shown; 0 before the first one.</summary>
    private int CurHeroId;

    public override bool StaysOpen => true; // when another dialog opens

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroFirstShow.Prefab.HeroFirstShow_prefab;

    public override void OnCreate()
    {
        OnSurfaceClick("Image_Base", ShowNext);
        Controls.Get("Image_Race").AddComponent<RaceCtrl>().ItemClickEvent += (icon, race) =>
        {
            var panel = UIMgr.instance.OpenPanel<HeroPositionPanel3>();
            panel.Show(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(CurHeroId)!.Position, race);
            panel.SetTarget(icon.Owner);
        };
        Controls.Get("HeroPositionList").AddComponent<HeroPositionCtrl>().PanelId = HeroPositionCtrl.NewHeroPanel;
        Post(SysMessageTypes.SMT_ShowMessage_Block, 1); // no short messages appear until the dialog closes
    }

    /// <summary>Introduces heroes that have just joined the player. Does nothing while the draw screen is open, which introduces them after their cards.</summary>
    /// <param name="notice">The payload of <see cref="SysMessageTypes.SMT_Hero_Refresh"/>.</param>
    public static void IntroduceNewHeroes(object? notice)
    {
        if (notice is MSG_NOTICE_ADD_HERO { Data.Count: > 0 } joined && !UIMgr.instance.PanelOpened<HeroCardPumpingPanel>())
        {
            UIMgr.instance.OpenPanel<HeroFirstShow>().Show(joined.Data.Select(static hero => hero.HeroId));
        }
    }

    /// <summary>Whether the dialog may close. If heroes are left to introduce, shows the last of them instead.</summary>
    public override bool OnCloseQuery()
    {
        if (HeroIdList.Count == 0)
        {
            return true;
        }
        HeroIdList.RemoveRange(1, HeroIdList.Count - 1); // keeps only the hero whose turn comes last
        ShowNext();
        return false;
    }

    /// <summary>Introduces several heroes, the last in the list first. Skips duplicates, because several screens may report the same hero.</summary>
    public void Show(IEnumerable<int> heroes)
    {
        HeroIdList.AddRange(heroes.Where(hero => hero != CurHeroId && !HeroIdList.Contains(hero)));
        if (CurHeroId == 0)
        {
            ShowNext();
        }
    }

    /// <summary>Shows a hero at once, before those who are left to introduce.</summary>
    public void Show(int heroId)
    {
        CurHeroId = heroId;
        var heroes = SchemeMgr.singleton.GetHeroInfoMgr();
        var info = heroes.GetHeroInfo(heroId, Star: 1)!;
        var hero = info.aHeroBaseInfo;
        var skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(info.aHeroStarInfo.Skill);
        Controls.Get<Label>("Text_Name").Text = Text(hero.NameId);
        Controls.Get("Image_Limit").SetActive(Activity_LimitHeroSys.GetInstance().IsLimitHero(heroId));
        Controls.Get<Label>("Text_Nick").Text = Text(hero.NicknameId);
        Controls.Get<Image>("Image_Base").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Build/BuildingInfo/Sprite/Bg/", $"InfoBg{hero.Race}.png");
        Controls.Get<Image>("Image_Quality").Sprite = UIResourcesMgr.GetInstance().GetHeroQuality(hero.Quality, QualityItemType.Title);
        Controls.Get<RaceCtrl>("Image_Race").Show(hero.Race);
        Controls.Get<HeroPositionCtrl>("HeroPositionList").Show(info);
        Controls.Get("Btn_Skill1").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(info.aHeroStarInfo.Skill, heroId);
        Controls.Get<Label>("Text_SkillName").Text = skill == null ? "" : Text(skill.NameId);
        Controls.Get<Label>("Text_SkillComment").Text = skill == null ? "" : Text(skill.TextId);
        var realHero = heroes.GetRealHeroId(heroId); // guest heroes are temporary copies of other heroes, and look like them
        Controls.Get("Image_Hero").GetOrAddComponent<HeroStage>().ShowRoleObj(realHero > 0 ? realHero : heroId);
        UIEffectPlayer.GetInstance().PlayUIEffect(Controls.Get("Image_Hero"), _arrivalEffect);
        SoundController.singleton.PlaySound(hero.Voice, (SceneObject?)null);
        ShowLights(hero.Quality);
    }

    public override void OnClosed()
    {
        Post(SysMessageTypes.SMT_ShowMessage_Block); // short messages appear again
        StopEffect();
        base.OnClosed();
    }

    /// <summary>Plays the light effects on the hero's quality badge and race icon.</summary>
    private void ShowLights(int quality)
    {
        StopEffect();
        // The higher the quality, the lower the ids of the effects, except for legendary heroes.
        var (badgeEffect, raceEffect) = quality == _legendary ? (20032, 20031) : (20028 - quality, 20030 - quality);
        _lights.Add(UIEffectPlayer.GetInstance().PlayUIEffect(Controls.Get("Image_Quality"), badgeEffect));
        _lights.Add(UIEffectPlayer.GetInstance().PlayUIEffect(Controls.Get("Image_Race"), raceEffect));
    }

    private void StopEffect()
    {
        _lights.ForEach(UIEffectPlayer.GetInstance().Stop);
        _lights.Clear();
    }

    private void ShowNext()
    {
        if (HeroIdList.Count == 0)
        {
            Close();
            return;
        }
        var next = HeroIdList[^1];
        HeroIdList.RemoveAt(HeroIdList.Count - 1);
        Show(next);
    }
}
