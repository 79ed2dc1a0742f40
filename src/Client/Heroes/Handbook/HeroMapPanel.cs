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
    private static readonly string[] _stages = ["Grove", "Stone", "Tide", "Flame", "Star", "Shadow"];

    private readonly List<HeroMapItem> _entries = [];
    private TabCtrl _RaceMenuCtrl = null!;

    /// <summary>The background scene of the selected race.</summary>
    private SceneObject? _CurBase;
    private int _race;

    private static HeroMapSys Book => HeroMapSys.GetInstance();

    private static IEnumerable<int> AllHeroes => SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapInfoList()._HeroMapList.Keys;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapPanel_prefab;

    public static IEnumerable<int> HeroesOf(int race) =>
        AllHeroes.Where(hero => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero) is { Type: (int)HeroType.HT_ARMY } info && info.Race == race);

    /// <summary>Returns the title for a race, such as "Heroes of the Grove".</summary>
    public static string NameOf(int race)
    {
        const int handbookOfRaceText = 20170;
        const int heroesOfShadowText = 695019;
        return Text(race == _raceCount ? heroesOfShadowText : handbookOfRaceText + race);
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
            MessagePanelMgr.GetInstance().ShowTip(Text(aboutHandbookText), Controls.Get("Btn_Item1"), 0, 0.7f, 0.5f, 0, 300, 400, horizontalFit: FitMode.Unconstrained));
        Controls.OnClick("Button_Race", static () => UITools.GetInstance().FixSafeArea(UIMgr.instance.OpenPanel<RaceRelationTip2>().SkinObject));
        Controls.OnClick("Btn_RaceMap", () => UIMgr.instance.OpenPanel<HeroRaceMapPanel>().Show(_race));
        Controls.OnClick("Btn_AllMap", OpenLevels);
        Controls.OnClick("Btn_ShowHero", static () => UIMgr.instance.OpenPanel<HeroMapListPanel>());
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.HeroHandbook));
        for (var i = 1; i <= _raceCount; i++)
        {
            var race = i;
            Controls.ShowWhile($"RedPoint{race}", () => Book.CanUpgrade(race));
        }
        RegisterGains();
        ShowBook();
    }

    /// <param name="race">Number of the race, from 1.</param>
    public void Show(int race) => _RaceMenuCtrl.SetSelectedTab(race - 1);

    public override void OnReshowed()
    {
        base.OnReshowed();
        Refresh();
    }

    private static void OpenLevels()
    {
        if (Book.Level < 1)
        {
            UIMgr.instance.OpenPanel<HeroAllMapPreViewPanel>();
            return;
        }
        UIMgr.instance.OpenPanel<HeroAllMapPanel>();
    }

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
        _CurBase = Backdrops.Show(Controls.Get("GO_Stage"), $"Handbook{_stages[index]}.prefab");
        Controls.Get<Label>("Text_Race").Text = NameOf(_race);
        ShowEntries();
        return true;
    }

    private void ShowEntries()
    {
        const float fullSizeCount = 2; // the entries of more heroes are scaled down, so that they fit
        var list = Controls.Get("GO_RaceContent").Transform;
        var heroes = HeroesOf(_race).ToList();
        while (_entries.Count < heroes.Count)
        {
            var skin = ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapItem_prefab;
            var entry = ResourcesManager.Instance.Instantiate(skin, list, false)!;
            entry.Name = $"HeroMapItem{_entries.Count + 1}";
            _entries.Add(entry.AddComponent<HeroMapItem>());
        }
        for (var i = 0; i < _entries.Count; i++)
        {
            _entries[i].Owner.SetActive(i < heroes.Count);
            if (i < heroes.Count)
            {
                _entries[i].Show(heroes[i]);
            }
        }
        list.LocalScale = new Vector3(MathF.Min(1, fullSizeCount / heroes.Count));
    }

    private void Refresh()
    {
        Log.Info("RefreshData");
        if (_race > 0)
        {
            ShowEntries();
        }
        ShowBook();
    }

    /// <summary>Shows everything that doesn't depend on the selected race.</summary>
    private void ShowBook()
    {
        var needed = SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapExpCount(Book.Level + 1);
        Controls.Get<Label>("Text_Level").Text = Book.Level.ToString();
        Controls.Get<Label>("Text_Pro").Text = $"{Book.Exp}/{needed}";
        Controls.Get<Image>("Image_Pro").FillAmount = Book.Exp / (float)needed;
        ShowStamps();
    }

    private void ShowStamps()
    {
        var list = Controls.Get("GO_Stamps").Transform;
        var heroes = AllHeroes.ToList();
        for (var i = 0; i < heroes.Count; i++)
        {
            var skin = ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapStamp_prefab;
            var stamp = i < list.ChildCount ? list.Child(i).Owner : ResourcesManager.Instance.Instantiate(skin, list, false)!;
            var hasPage = Book.GetHeroMapLevel(heroes[i]) > 0;
            var quality = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroes[i])?.Quality ?? 1;
            stamp.Controls().Get<Image>("Image_Back").Sprite = Theme.Current!.FindShape("cell", hasPage ? $"q{quality}" : "grey");
            var head = stamp.Controls().Get<Image>("Image_Hero");
            head.Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(heroes[i]);
            head.Color = hasPage ? Color.White : Color.Parse("#0C1230");
        }
        Controls.Get<Label>("Text_Found").Text = $"{heroes.Count(static hero => Book.GetHeroMapLevel(hero) > 0)}/{heroes.Count}";
    }
}
