using Vantor.Controller.Sound;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;
using Vantor.UI.Hero;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Role;

/// <summary>The screen with all heroes, including those that the player doesn't have.</summary>
public sealed partial class RoleListViewPanel : UIBase_Panel
{
    private const int _music = 9001;
    private const int _heroJoinsText = 20139;

    private HeroListView _HeroListView = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.RoleListViewPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Content"));
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(Exp, Crystal, Gems);
        CloseWith("Btn_Close");
        _HeroListView = new HeroListView(Controls, HeroListType.ALL, HeroCardKind.Large) { PlayRaceEffect = true };
        _HeroListView.OnItemClickEvent += OnHeroClick;
        _HeroListView.OnListChanged += _ => SaveOrder();
        Controls.OnClick("Btn_Details", OpenDetails);
        Controls.OnClick("Button_Map", OpenHandbook);
        Controls.OnClick("Button_HeroSync", OpenResonance);
        Controls.ShowWhile("RedPoint", static () => HeroMapSys.GetInstance().CanUpgrade());
        Controls.ShowWhile("Button_HeroSync_RedPoint", HeroSyncSys.GetInstance().CheckCanUnlock);
        RestoreOrder();
        this.HearResult(SysMessageTypes.SMT_Item_UseRet, RefreshAfterUse);
        this.HearResult(SysMessageTypes.SMT_Item_SHARD_TO_HERO, static heroId => Toast(Text(_heroJoinsText, Text(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)!.NameId))));
        this.Hear(SysMessageTypes.SMT_Hero_Refresh, (_, notice) =>
        {
            Refresh();
            HeroFirstShow.IntroduceNewHeroes(notice);
        });
        this.Hear<int>(SysMessageTypes.SMT_Hero_UpgradeLevel, ShowUpgrade);
        this.Hear<int>(SysMessageTypes.SMT_Hero_UpgradeStar, ShowUpgrade);
        this.Hear<int>(SysMessageTypes.SMT_Hero_ResetLevel, ShowUpgrade);
        UpdateFeatureButtons();
        Post(SysMessageTypes.SMT_Guide_OpenPanel_HeroList, result: 0, data: 0);
        SoundController.singleton.PlayBackground(_music);
    }

    /// <summary>Lists all heroes, and chooses the strongest hero of the player.</summary>
    public void ShowHeroList()
    {
        _HeroListView.ShowHeroList();
        ShowCount();
        ShowChosenHero(_HeroListView.GetSortHeroDataList().Where(static hero => hero.aData.IsOwned).MaxBy(static hero => new HeroAttribute(hero.aData).GetPower()));
    }

    /// <summary>Opens the rune of the first hero in the player's list who isn't a guest.</summary>
    public void TurnToHeroRuneTab()
    {
        if (new HeroListSortMgr_Owned().GetHeroData().Find(static hero => !hero.aData.IsGuest)?.aData is { } first)
        {
            UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(first);
            UIMgr.instance.OpenPanel<HeroRunePanel>().Show(first);
        }
    }

    /// <summary>Shows the hint that points to the handbook.</summary>
    public void ShowGuide() => Controls.Get("GO_Guide").SetActive(true);

    /// <summary>Updates the screen, because heroes may have changed while another screen covered it.</summary>
    public override void OnReshowed()
    {
        base.OnReshowed();
        Refresh();
        UpdateFeatureButtons();
    }

    public override void OnClosed()
    {
        SoundController.singleton.PlayLastBackgroud(_music);
        HeroSys.GetInstance().ClearNewHeroList();
        base.OnClosed();
    }

    /// <summary>Greys out the buttons of the handbook and the resonance until these features open.</summary>
    private void UpdateFeatureButtons()
    {
        Controls.Get("Button_Map").SetGrey(!PlayerSys.GetInstance().CheckFunctionOpened(Feature.HeroHandbook));
        Controls.Get("Button_HeroSync").SetGrey(!PlayerSys.GetInstance().CheckFunctionOpened(Feature.ResonanceCrystal));
    }

    private void OpenHandbook()
    {
        Controls.Get("GO_Guide").SetActive(false);
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.HeroHandbook))
        {
            UIMgr.instance.OpenPanel<HeroMapPanel>().Show(race: 1);
        }
    }

    private static void OpenResonance()
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.ResonanceCrystal))
        {
            UIMgr.instance.OpenPanel<HeroSyncPanel>();
        }
    }

    /// <summary>Restores the saved sort directions for level, quality and stars.</summary>
    private void RestoreOrder()
    {
        var settings = UserDataManager.GetInstance();
        var sort = _HeroListView.SortType;
        sort.SortLevel = Math.Max(1, settings.GetInt("HeroListSort_SortLevel", 1));
        sort.SortQuality = Math.Max(1, settings.GetInt("HeroListSort_SortQuality", 1));
        sort.SortStart = Math.Max(1, settings.GetInt("HeroListSort_SortStart", 1));
    }

    /// <summary>Saves the sort directions. Called when the player selects a race, not when they change a direction.</summary>
    private void SaveOrder()
    {
        var settings = UserDataManager.GetInstance();
        var sort = _HeroListView.SortType;
        settings.SetInt("HeroListSort_SortLevel", sort.SortLevel);
        settings.SetInt("HeroListSort_SortQuality", sort.SortQuality);
        settings.SetInt("HeroListSort_SortStart", sort.SortStart);
    }

    private void Refresh()
    {
        _HeroListView.Refresh();
        ShowCount();
        ShowChosenHero(_HeroListView.GetSortHeroDataList().Find(hero => hero.aData.HeroId == _HeroListView.Chosen));
    }

    /// <summary>Shows how many heroes the player has. Guests don't count, because they only stay for some days.</summary>
    private void ShowCount()
    {
        var all = _HeroListView.GetSortHeroDataList().FindAll(static hero => !hero.aData.IsGuest);
        Controls.Get<Label>("Text_Count").Text = $"{all.Count(static hero => hero.aData.IsOwned)}/{all.Count}";
    }

    /// <summary>Opens the hero's screen. If the player can get the hero now, gets the hero instead.</summary>
    private void OnHeroClick(int index, SortHeroData hero)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        var id = hero.aData.HeroId;
        switch (hero.aData.StatusId)
        {
            case HeroData.HeroItemInBag:
                ItemSys.GetInstance().RequestUseItem((uint)items.GetHeroCard(id)!.ItemId, Count: 1, SelectedItemId: 0);
                break;
            case HeroData.EnoughFragments:
                ItemSys.GetInstance().RequestShardToHero(items.GetHeroFragment(id)!.ItemId);
                break;
            default:
                _HeroListView.Choose(id);
                OpenDetails();
                return;
        }
        ShowChosenHero(hero);
    }

    private void OpenDetails()
    {
        var chosen = _HeroListView.GetSortHeroDataList().FindIndex(hero => hero.aData.HeroId == _HeroListView.Chosen);
        UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(_HeroListView, chosen);
    }

    /// <summary>Shows the new level or star of a hero. The server may answer after the player has returned from the hero's screen.</summary>
    private void ShowUpgrade(int heroId)
    {
        _HeroListView.RefeshHeroData(heroId);
        ShowChosenHero(_HeroListView.GetSortHeroDataList().Find(hero => hero.aData.HeroId == _HeroListView.Chosen));
    }

    private void RefreshAfterUse(int result)
    {
        if (result == 0)
        {
            Refresh();
        }
    }
}
