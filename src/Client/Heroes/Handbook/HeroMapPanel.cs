using Vantor.Sys.Hero;
using Vantor.UI.Account;
using Vantor.UI.Build;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>The screen of the handbook, which shows the heroes of one race at a time.</summary>
public sealed partial class HeroMapPanel : UIBase_Panel
{
    private const int _raceCount = 6;

    /// <summary>Names of the races as used in the file names of the background scenes, starting with race 1.</summary>
    private static readonly string[] _raceNames = ["Grove", "Stone", "Tide", "Flame", "Star", "Shadow"];

    private TabCtrl _RaceMenuCtrl = null!;

    /// <summary>The background scene of the selected race.</summary>
    private SceneObject? _CurBase;
    private int _race;

    /// <summary>The heroes of the selected race.</summary>
    private List<int> _heroes = [];

    private static HeroMapSys Book => HeroMapSys.GetInstance();

    /// <summary>Ids of all heroes in the handbook's table.</summary>
    private static IEnumerable<int> AllHeroes => SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapInfoList()._HeroMapList.Keys;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapPanel_prefab;

    /// <summary>Returns the ids of the handbook's heroes of a race. Skips heroes whom players can't have.</summary>
    public static IEnumerable<int> HeroesOf(int race) =>
        AllHeroes.Where(hero => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero) is { Type: (int)HeroType.HT_ARMY } info && info.Race == race);

    /// <summary>Returns the title for a race, such as "Heroes of the Grove".</summary>
    public static string NameOf(int race)
    {
        const int heroesOfGroveText = 20171; // the texts for races 2 to 5 follow
        const int heroesOfShadowText = 695019;
        return Text(race == _raceCount ? heroesOfShadowText : heroesOfGroveText + race - 1);
    }

    public override void OnCreate()
    {
        const int aboutHandbookText = 116164;
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Content"));
        CloseWith("Btn_Close");
        _RaceMenuCtrl = RaceTabs.Init(Controls.Get("GO_Race"), firstRace: 1);
        _RaceMenuCtrl.ItemClickEvent += RaceMenuClick;
        Controls.OnClick("Btn_Item1", () =>
            MessagePanelMgr.GetInstance().ShowTip(
                Text(aboutHandbookText), Controls.Get("Btn_Item1"), OffectX: 0, OffsetY: 0.7f, TipPivotX: 0.5f, TipPivotY: 0,
                FixWidth: 300, FixHeight: 400, horizontalFit: FitMode.Unconstrained));
        Controls.OnClick("Button_Race", static () => UITools.GetInstance().FixSafeArea(UIMgr.instance.OpenPanel<RaceRelationTip2>().SkinObject));
        Controls.OnClick("Btn_RaceMap", () => UIMgr.instance.OpenPanel<HeroRaceMapPanel>().Show(_race)); // the bonuses of this race's heroes
        Controls.OnClick("Btn_AllMap", OpenHandbookLevel);
        Controls.OnClick("Btn_ShowHero", static () => UIMgr.instance.OpenPanel<HeroMapListPanel>()); // all heroes, in one column per race
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.HeroHandbook));
        for (var i = 1; i <= _raceCount; i++)
        {
            var race = i;
            Controls.ShowWhile($"RedPoint{race}", () => Book.CanUpgrade(race));
        }
        Controls.Get<InfiniteScrollView2>("GO_RaceContent")._OnItemShow += (cell, index) =>
        {
            cell.Name = $"HeroMapItem{index + 1}";
            cell.GetOrAddComponent<HeroMapItem>().Show(_heroes[index]);
        };
        Controls.Get<InfiniteScrollView2>("GO_Stamps")._OnItemShow += static (portrait, index) => ShowPortrait(portrait, AllHeroes.ElementAt(index));
        HearBookChanges();
        ShowLevelAndPortraits();
    }

    /// <param name="race">Number of the race, from 1.</param>
    public void Show(int race) => _RaceMenuCtrl.SetSelectedTab(race - 1);

    public override void OnReshowed()
    {
        base.OnReshowed();
        Refresh();
    }

    /// <summary>Shows what the next level of the handbook brings. Before the first level, shows a list of all levels instead.</summary>
    private static void OpenHandbookLevel()
    {
        if (Book.Level < 1)
        {
            UIMgr.instance.OpenPanel<HeroAllMapPreViewPanel>();
            return;
        }
        UIMgr.instance.OpenPanel<HeroAllMapPanel>();
    }

    /// <summary>Shows the race of the clicked tab. Returns true, because each tab can be selected.</summary>
    private bool RaceMenuClick(SceneObject tab, int index)
    {
        if (_race == index + 1)
        {
            return true;
        }
        _race = index + 1;
        if (_CurBase != null)
        {
            _CurBase.SetActive(false);
            ResourcesManager.Instance.Destroy(_CurBase);
        }
        _CurBase = Backdrops.Show(Controls.Get("GO_Stage"), $"Handbook{_raceNames[index]}.prefab");
        Controls.Get<Label>("Text_Race").Text = NameOf(_race);
        ShowHeroes(isNewRace: true);
        return true;
    }

    private void ShowHeroes(bool isNewRace)
    {
        _heroes = [.. HeroesOf(_race)];
        var template = ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapItem_prefab.LoadTemplate();
        Controls.Get<InfiniteScrollView2>("GO_RaceContent").Init(_heroes.Count, template, Refresh: !isNewRace);
    }

    private void Refresh()
    {
        Log.Info("RefreshData");
        if (_race > 0)
        {
            ShowHeroes(isNewRace: false);
        }
        ShowLevelAndPortraits();
    }

    private void ShowLevelAndPortraits()
    {
        var needed = SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapExpCount(Book.Level + 1);
        Controls.Get<Label>("Text_Level").Text = Book.Level.ToString();
        Controls.Get<Label>("Text_Pro").Text = $"{Book.Exp}/{needed}";
        Controls.Get<Image>("Image_Pro").FillAmount = Book.Exp / (float)needed;
        ShowPortraits();
    }

    /// <summary>Shows a small portrait of each hero, and how many heroes the player has added to the handbook.</summary>
    private void ShowPortraits()
    {
        var template = ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapStamp_prefab.LoadTemplate();
        Controls.Get<InfiniteScrollView2>("GO_Stamps").Init(AllHeroes.Count(), template, Refresh: true);
        Controls.Get<Label>("Text_Found").Text = $"{AllHeroes.Count(static hero => Book.GetHeroMapLevel(hero) > 0)}/{AllHeroes.Count()}";
    }

    private static void ShowPortrait(SceneObject portrait, int hero)
    {
        var isInHandbook = Book.GetHeroMapLevel(hero) > 0;
        var quality = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero)?.Quality ?? 1;
        portrait.Controls().Get<Image>("Image_Back").Sprite = Theme.Current!.FindShape("cell", isInHandbook ? $"q{quality}" : "grey");
        var head = portrait.Controls().Get<Image>("Image_Hero");
        head.Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(hero);
        head.Color = isInHandbook ? Color.White : Color.Parse("#0C1230");
    }
}
