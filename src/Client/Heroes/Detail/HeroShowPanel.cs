using Vantor.Controller.Sound;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Role;

/// <summary>The screen of one hero: figure, values, upgrades and story.</summary>
public sealed partial class HeroShowPanel : RoleShowPanel
{
    private const int _music = 2000;

    /// <summary>The heroes between whom the arrows switch.</summary>
    private List<SortHeroData> _heroes = [];

    /// <summary>Index of the shown hero in the list.</summary>
    private int _ListId;
    private HeroData _HeroData = new();
    private HeroBaseInfo _info = new();
    private TabCtrl GO_FuncTabCtrl = null!;
    private SkillCtrl Btn_Skill_Ctrl = null!;
    private PlayerResourcesPanel aPlayerResourcesPanel = null!;

    /// <summary>The hero before the last upgrade or reset, to show the gains or the refund. If null, the gains of the last star are shown.</summary>
    private HeroData? _heroBeforeUpgrade;

    public override void OnCreate()
    {
        base.OnCreate();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Content"));
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Left", () => ShowNeighbour(offset: -1));
        Controls.OnClick("Btn_Right", () => ShowNeighbour(offset: 1));
        aPlayerResourcesPanel = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        GO_FuncTabCtrl = Controls.Get("GO_FuncTab").GetOrAddComponent<TabCtrl>();
        GO_FuncTabCtrl.InitTab("Btn_Tab2_");
        GO_FuncTabCtrl.ItemSelectEvent += GO_FuncTabClick;
        Btn_Skill_Ctrl = Controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>();
        Btn_Skill_Ctrl.ItemClickEvent += (_, _) => Btn_Skill_Ctrl.ShowTip(_info.Id, isSkill: true);
        Controls.Get("Btn_Race_Icon").GetOrAddComponent<RaceCtrl>().ItemClickEvent += (icon, _) => ExplainRace(icon.Owner);
        Controls.OnClick("Btn_StarInfo", OnBtn_StarInfoClick); // despite its name, explains all values of the hero; "Btn_Stars" is for the stars
        Controls.OnClick("Button_Info", () => UIMgr.instance.OpenPanel<LevelInfoTip>().Show(_info.Id));
        Controls.OnClick("Btn_Stars", () => UIMgr.instance.OpenPanel<HeroStarUpgradeTip>().ShowRank(_info.Id, _HeroData.Star));
        Controls.OnClick("Btn_BreakInfo", () => UIMgr.instance.OpenPanel<HeroStarUpgradeTip>().ShowBreak(_info.Id));
        Controls.OnClick("Btn_Reset", () =>
        {
            _heroBeforeUpgrade = _HeroData.Clone();
            UIMgr.instance.OpenPanel<HeroResetPanel>().ShowHero(_HeroData);
        });
        Controls.OnClick("Btn_Rune", () => UIMgr.instance.OpenPanel<HeroRunePanel>().Show(_HeroData));
        this.Hear(SysMessageTypes.SMT_Rune_Draw, ShowNewRune);
        this.Hear(SysMessageTypes.SMT_Rune_Refresh, ShowNewRune);
        InitUpgrades();
        InitStory();
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, RefreshUpgrades);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, RefreshUpgrades);
        SoundController.singleton.PlayBackground(_music);
    }

    /// <summary>Shows a single hero, whether the player owns the hero or not.</summary>
    public void ShowHero(HeroData hero) =>
        ShowHero([new() { aData = hero, aInfo = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, Math.Max((ushort)1, hero.Star))! }], 0);

    /// <param name="index">Index of the hero that is shown first.</param>
    public void ShowHero(IHeroListView list, int index) => ShowHero([.. list.GetSortHeroDataList()], index);

    private void ShowHero(List<SortHeroData> heroes, int index)
    {
        _heroes = heroes;
        _ListId = index;
        GO_FuncTabCtrl.SetSelectedTab(0);
        ShowHero();
    }

    public override void OnClosed()
    {
        SoundController.singleton.PlayLastBackgroud(_music);
        base.OnClosed();
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_HeroCard_ResultContinue, 0, null); // means that this screen has closed
    }

    private void GO_FuncTabClick(SceneObject button, bool selected, int tab)
    {
        const int detailsText = 20223;
        const int storyText = 20149;
        Controls.Get($"GO_Content{tab + 1}").SetActive(selected);
        if (selected)
        {
            Controls.Get("Image_Quality").SetActive(tab == 0);
            Controls.Get<Label>("Text_TabName").Text = Text(tab == 0 ? detailsText : storyText);
        }
    }

    private void OnBtn_StarInfoClick() => UIMgr.instance.OpenPanel<HeroAttributesTip>().ShowHeroInfo(_HeroData);

    private void ExplainRace(SceneObject icon)
    {
        var panel = UIMgr.instance.OpenPanel<HeroPositionPanel>();
        panel.Show(_info.Position, _info.Race); // Position: the hero's roles in battle, such as healer
        panel.SetTarget(icon);
    }

    /// <param name="offset">1 for the next hero in the list, -1 for the previous one.</param>
    private void ShowNeighbour(int offset)
    {
        _ListId += offset;
        ShowHero();
    }

    private void ShowHero()
    {
        Controls.Get("Btn_Left").SetActive(_ListId > 0);
        Controls.Get("Btn_Right").SetActive(_ListId + 1 < _heroes.Count);
        _HeroData = _heroes[_ListId].aData;
        _info = _heroes[_ListId].aInfo.aHeroBaseInfo;
        _heroBeforeUpgrade = null;
        ShowRoleObj(_info.Id);
        // In this skin, "Text_Nike" is the label for the name, and "Text_Name" the one for the nickname.
        Controls.Get<Label>("Text_Nike").Text = Text(_info.NameId);
        Controls.Get<Label>("Text_Name").Text = Text(_info.NicknameId);
        Controls.Get<Image>("Image_Quality").Sprite = UIResourcesMgr.GetInstance().GetHeroQuality(_info.Quality, QualityItemType.Title);
        Controls.Get("HeroPositionList").GetOrAddComponent<HeroPositionCtrl>().Show(_heroes[_ListId].aInfo);
        // Cards also stands for the fragments of a hero.
        aPlayerResourcesPanel.Show(Exp, Crystal, Gems, Cards(SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(_info.Id)?.ItemId ?? 0));
        ShowState();
        ShowHeroStory();
    }

    /// <summary>Shows everything that changes when the hero is upgraded.</summary>
    private void ShowState()
    {
        const int lastStarText = 687036;
        const int justNowText = 687037;
        Controls.Get("Stars").GetOrAddComponent<HeroStarCtrl>().Show(_HeroData.Star);
        var values = new HeroAttribute(_HeroData);
        var before = _heroBeforeUpgrade ?? GetHeroWithoutLastStar();
        HeroAttributeShow.ShowHeroAttribute(Controls, values, before == null ? null : new HeroAttribute(before));
        Controls.Get("Text_Gains").SetActive(before != null);
        Controls.Get<Label>("Text_Gains").Text = Text(_heroBeforeUpgrade == null ? lastStarText : justNowText);
        HeroAttributeShow.ShowAttributeImage(values, Btn_Skill_Ctrl, Controls.Get<RaceCtrl>("Btn_Race_Icon"));
        Controls.Get<Label>("Text_SkillName").Text = values.SkillName;
        Controls.Get<Label>("Text_Skill_Desc").Text = values.SkillText;
        ShowTalents();
        ShowRune();
        ShowUpgrades();
    }

    /// <summary>Shows the values with the new rune, and again what the last star has brought.</summary>
    private void ShowNewRune()
    {
        _heroBeforeUpgrade = null;
        ShowState();
    }

    private HeroData? GetHeroWithoutLastStar()
    {
        var before = _HeroData.Star < 2 ? null : _HeroData.Clone();
        if (before != null)
        {
            before.Star--;
        }
        return before;
    }

    /// <summary>Shows the talents of the last breakthrough. Before the first one, shows the talents that it will bring.</summary>
    private void ShowTalents()
    {
        const int talentCount = 2;
        Controls.Get("GO_Talents").SetActive(SchemeMgr.singleton.GetBreakLvInfoMgr().GetFirstBreakLvInfo(_info.Id) != null);
        for (var i = 0; i < talentCount; i++)
        {
            Controls.Get($"Talent{i + 1}").GetOrAddComponent<TalentCtr>().Show(_info.Id, _HeroData.BreakLv, i, ShowTalent: true);
        }
    }

    private void RefreshUpgrades()
    {
        if (_heroes.Count > 0)
        {
            ShowUpgrades();
        }
    }
}
