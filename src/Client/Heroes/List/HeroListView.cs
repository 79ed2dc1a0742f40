using Vantor.Sys.Hero;
using Vantor.UI.Build;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>A list of heroes with the tabs of their races and a menu to sort them, on a screen that has the controls for it.</summary>
public sealed class HeroListView
{
    /// <summary>What the entries of the menu sort by.</summary>
    private static readonly SortHeroType_Enum[] _keys = [SortHeroType_Enum.SortLevel, SortHeroType_Enum.SortStart, SortHeroType_Enum.SortQuality];

    private readonly ControlIndex _skin;
    private readonly HeroListSortMgr _HeroListSortMgr;
    private readonly InfiniteScrollView3 _cells;
    private readonly SceneObject _card;
    private readonly SceneObject _menu;
    private readonly TabCtrl _sortKeys;
    private readonly TabCtrl _races;
    private List<SortHeroData> Selected_HeroDataList = [];

    public HeroListView(ControlIndex skin, HeroListSortMgr heroes)
    {
        _skin = skin;
        _HeroListSortMgr = heroes;
        _card = ABResourcesFolder.GetInstance().UI.Share.Prefab.Control.HeroListItem_prefab.LoadTemplate();
        _cells = skin.Get<InfiniteScrollView3>("Content");
        _cells._OnItemShow += OnItemShow;
        _cells._OnGetItem += static (cell, _) => cell.GetComponent<HeroListItem>();
        _menu = skin.Get("Image_Menu");
        _sortKeys = _menu.GetOrAddComponent<TabCtrl>();
        _sortKeys.InitTab("Button_Sort_Item");
        _sortKeys.ItemClickEvent += OnSortClick;
        skin.OnClick("Button_Sort", () => _menu.SetActive(!_menu.ActiveSelf));
        _races = RaceTabs.Init(skin.Get("GO_Race"));
        _races.ItemClickEvent += OnRaceClick;
    }

    public delegate void ItemClick(int index, SortHeroData hero);

    public event ItemClick? OnItemClickEvent;

    /// <summary>The player has chosen a race.</summary>
    public event Action? RaceChosen;

    /// <summary>Where a hero is on guard, 0 for nowhere.</summary>
    public Func<HeroData, int> BaseOf { private get; init; } = static hero => hero.BaseId;

    public SortHeroType SortType => _HeroListSortMgr.SortType;

    /// <summary>The hero whose card is marked; 0 for none.</summary>
    public int Chosen { get; private set; }

    /// <summary>All of them, also those whose race isn't shown now.</summary>
    public List<SortHeroData> GetSortHeroDataList() => Selected_HeroDataList;

    public void ShowHeroList()
    {
        _HeroListSortMgr.SortType.Race = -1;
        _races.SetSelectedTab(0);
    }

    public void Choose(int heroId)
    {
        Chosen = heroId;
        MarkChosen();
    }

    /// <summary>The heroes have changed. The player stays where he is in the list.</summary>
    public void Refresh()
    {
        _HeroListSortMgr.Refresh();
        ChangeList(stays: true);
    }

    private void ChangeList(bool stays = false)
    {
        Selected_HeroDataList = _HeroListSortMgr.GetHeroData();
        _skin.Get("Image_Sort").Transform.LocalEulerAngles = new Vector3(0, 0, SortType.SortLevel == 1 ? 0 : 180);
        var race = SortType.Race;
        var count = race < 1 ? Selected_HeroDataList.Count : Selected_HeroDataList.Count(hero => hero.aInfo.aHeroBaseInfo.Race == race);
        MarkChosen();
        _cells.Init(count, _card, Refresh: stays);
    }

    private void MarkChosen() => _cells.SetSelectedItem(Selected_HeroDataList.FindIndex(hero => hero.aData.HeroId == Chosen));

    private void OnItemShow(SceneObject cell, int index)
    {
        if (!cell.TryGetComponent<HeroListItem>(out var item))
        {
            item = cell.AddComponent<HeroListItem>();
            item.ItemClickEvent += (clicked, _) =>
            {
                _menu.SetActive(false);
                OnItemClickEvent?.Invoke(clicked, Selected_HeroDataList[clicked]);
            };
        }
        var hero = Selected_HeroDataList[index].aData;
        item.ShowHero(hero, index, BaseOf(hero) > 0);
    }

    /// <summary>The chosen key again turns the order round.</summary>
    private bool OnSortClick(SceneObject tab, int key)
    {
        if (key == _sortKeys.GetTabId())
        {
            var direction = SortType.SortLevel == 1 ? 2 : 1;
            SortType.SortLevel = SortType.SortQuality = SortType.SortStart = direction;
        }
        SortType.ResetSort(_keys[key]);
        _menu.SetActive(false);
        _skin.Get("Button_Sort").SetCaption(tab.Transform.Find("Text")!.Owner.GetComponent<Label>()!.Text);
        ChangeList();
        return true;
    }

    private bool OnRaceClick(SceneObject tab, int race)
    {
        _menu.SetActive(false);
        if (race != SortType.Race)
        {
            SortType.Race = race;
            ChangeList();
        }
        RaceChosen?.Invoke();
        return true;
    }
}
