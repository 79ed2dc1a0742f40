using Vantor.Controller.Sound;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;
using Vantor.UI.Main;

namespace Vantor.UI.Role;

/// <summary>One hero: his figure, what he is worth, how he rises, and his story. Arrows lead to his neighbours in the list.</summary>
public sealed partial class HeroShowPanel : UIBase_Panel
{
    private const int _music = 2000;

    private List<SortHeroData> _heroes = [];
    private int _ListId;
    private HeroData _HeroData = new();
    private HeroBaseInfo _info = new();
    private TabCtrl GO_FuncTabCtrl = null!;
    private PlayerResourcesPanel _resources = null!;

    /// <summary>The hero before he rose: what he has gained since is shown until something else is.</summary>
    private HeroData? _before;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroShowPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Content"));
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Left", () => Step(-1));
        Controls.OnClick("Btn_Right", () => Step(1));
        _resources = Controls.Get("GO_Resources").GetOrAddComponent<PlayerResourcesPanel>();
        _resources.ShowPlayerResources(false);
        _resources.SetGlodVisible(false);
        _resources.SetExpVisible(true);
        _resources.SetCrystalVisible(true);
        GO_FuncTabCtrl = Controls.Get("GO_FuncTab").GetOrAddComponent<TabCtrl>();
        GO_FuncTabCtrl.InitTab("Btn_Tab2_");
        GO_FuncTabCtrl.ItemSelectEvent += OnTabSelected;
        Controls.Get("Btn_Race_Icon").GetOrAddComponent<RaceCtrl>().ItemClickEvent += (icon, _) => ExplainRace(icon.Owner);
        Controls.OnClick("Btn_StarInfo", () => UIMgr.instance.OpenPanel<HeroAttributesTip>().ShowHeroInfo(_HeroData));
        Controls.OnClick("Button_Info", () => UIMgr.instance.OpenPanel<LevelInfoTip>().Show(_info.Id));
        Controls.OnClick("Btn_Stars", () => UIMgr.instance.OpenPanel<HeroStarUpgradeTip>().ShowRank(_HeroData));
        Controls.OnClick("Btn_BreakInfo", () => UIMgr.instance.OpenPanel<HeroStarUpgradeTip>().ShowBreak(_HeroData));
        Controls.OnClick("Btn_Reset", () =>
        {
            _before = _HeroData.Clone();
            UIMgr.instance.OpenPanel<HeroResetPanel>().ShowHero(_HeroData);
        });
        Controls.OnClick("Btn_Rune", () => UIMgr.instance.OpenPanel<HeroRunePanel>().Show(_HeroData));
        this.Hear(SysMessageTypes.SMT_Rune_Draw, ShowState);
        this.Hear(SysMessageTypes.SMT_Rune_Refresh, ShowState);
        InitUpgrades();
        InitStory();
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, On_Refresh);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, On_Refresh);
        SoundController.singleton.PlayBackground(_music);
    }

    /// <summary>One hero alone, whether the player has him or not.</summary>
    public void ShowHero(HeroData hero) =>
        ShowHero([new() { aData = hero, aInfo = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, Math.Max((ushort)1, hero.Star))! }], 0);

    /// <param name="index">The hero to begin with.</param>
    public void ShowHero(List<SortHeroData> heroes, int index)
    {
        _heroes = [.. heroes];
        _ListId = index;
        GO_FuncTabCtrl.SetSelectedTab(0);
        ShowHero();
    }

    public override void OnClosed()
    {
        SoundController.singleton.PlayLastBackgroud(_music);
        base.OnClosed();
    }

    private void OnTabSelected(SceneObject button, bool selected, int tab)
    {
        const int details = 20223;
        const int story = 20149;
        Controls.Get($"GO_Content{tab + 1}").SetActive(selected);
        if (selected)
        {
            Controls.Get<Label>("Text_TabName").Text = Text(tab == 0 ? details : story);
        }
    }

    private void ExplainRace(SceneObject icon)
    {
        var panel = UIMgr.instance.OpenPanel<HeroPositionPanel>();
        panel.Show(_info.Position, _info.Race);
        panel.SetTarget(icon);
    }

    private void Step(int way)
    {
        _ListId += way;
        ShowHero();
    }

    private void ShowHero()
    {
        Controls.Get("Btn_Left").SetActive(_ListId > 0);
        Controls.Get("Btn_Right").SetActive(_ListId + 1 < _heroes.Count);
        _HeroData = _heroes[_ListId].aData;
        _info = _heroes[_ListId].aInfo.aHeroBaseInfo;
        _before = null;
        var real = SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(_info.Id);
        Controls.Get("GO_Role_Show").GetOrAddComponent<HeroStage>().ShowRoleObj(real != 0 ? real : _info.Id);
        Controls.Get<Label>("Text_Nike").Text = Text(_info.NameId);
        Controls.Get<Label>("Text_Name").Text = Text(_info.NicknameId);
        Controls.Get<Image>("Image_Quality").Sprite = UIResourcesMgr.GetInstance().GetHeroQuality(_info.Quality, QualityItemType.Title);
        Controls.Get("HeroPositionList").GetOrAddComponent<HeroPositionCtrl>().Show(_heroes[_ListId].aInfo);
        Controls.Get("Btn_Race_Icon").GetOrAddComponent<RaceCtrl>().Show(_info.Race);
        _resources.ShowItem3Resource(SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(_info.Id)?.ItemId ?? 0, false);
        ShowState();
        ShowHeroStory();
    }

    /// <summary>All that changes when the hero rises.</summary>
    private void ShowState()
    {
        Controls.Get("Stars").GetOrAddComponent<HeroStarCtrl>().Show(_HeroData.Star);
        HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(_HeroData), _before == null ? null : new HeroAttribute(_before));
        ShowSkill();
        ShowTalents();
        ShowRune();
        ShowUpgrades();
    }

    private void ShowSkill()
    {
        var id = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(_info.Id, _HeroData.Star)!.aHeroStarInfo.Skill;
        Controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(id, _info.Id);
        if (SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(id) is { } skill)
        {
            Controls.Get<Label>("Text_SkillName").Text = $"{Text(skill.NameId)}  {GameStringMgr.GetInstance().GetLv()}{skill.Lv}";
            Controls.Get<Label>("Text_Skill_Desc").Text = Text(skill.TextId);
        }
    }

    /// <summary>Those of the last breakthrough; before the first one, those to which it leads.</summary>
    private void ShowTalents()
    {
        var breaks = SchemeMgr.singleton.GetBreakLvInfoMgr();
        var reached = breaks.GetBreakLvInfo(_info.Id, _HeroData.BreakLv);
        var row = reached ?? breaks.GetFirstBreakLvInfo(_info.Id);
        Controls.Get("GO_Talents").SetActive(row != null);
        for (var i = 0; i < 2 && row != null; i++)
        {
            var isThere = i < row.TalentList.Count;
            Controls.Get($"Talent{i + 1}").GetOrAddComponent<SkillCtrl>().ShowTalent(isThere ? row.TalentList[i].TalentId : row.LockTalent, _info.Id, i, isThere && reached != null);
        }
    }

    private void On_Refresh()
    {
        if (_heroes.Count > 0)
        {
            ShowUpgrades();
        }
    }
}
