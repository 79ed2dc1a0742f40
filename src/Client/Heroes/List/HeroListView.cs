using GameUtils;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Build;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>A list of heroes with tabs for their races and a menu to sort them. The screen's skin provides the controls.</summary>
public sealed partial class HeroListView : IHeroListView
{
    // The directions in which the list can be sorted, as in SortType.SortLevel.
    private const int _descending = 1;
    private const int _ascending = 2;

    /// <summary>From this level of the core on, players no longer see the hint that they can hold a card for details.</summary>
    private const int _firstLevelWithoutHint = 5;

    /// <summary>The criteria in the sort menu, in the order of its entries: level, number of stars, quality.</summary>
    private static readonly SortHeroType_Enum[] _menuCriteria = [SortHeroType_Enum.SortLevel, SortHeroType_Enum.SortStart, SortHeroType_Enum.SortQuality];

    /// <summary>Whether beginners see the hint to hold a card for details.</summary>
    private static bool ShowTip = true;

    private readonly ControlIndex _skin;
    private readonly HeroListSortMgr _HeroListSortMgr;
    private readonly HeroCardKind _cardKind;
    private readonly InfiniteScrollView3 _cardList;
    private readonly SceneObject _cardTemplate;
    private readonly SceneObject _menu;
    private readonly TabCtrl _criterionTabs;
    private readonly TabCtrl _raceTabs;

    /// <summary>All heroes in the order of the list. If a race is selected, its heroes come first and the others aren't shown.</summary>
    private List<SortHeroData> Selected_HeroDataList = [];
    private Vector2 _scrolledTo;

    /// <summary>How many times the list has scrolled.</summary>
    private int ChnageNum;

    /// <param name="buildings">Ids of buildings. The heroes who guard them are left out. Only used with <see cref="HeroListType.Owned"/>.</param>
    public HeroListView(ControlIndex skin, HeroListType heroes, HeroCardKind cardKind, IReadOnlyCollection<int>? buildings = null)
    {
        _skin = skin;
        _cardKind = cardKind;
        _HeroListSortMgr = heroes switch
        {
            HeroListType.ALL => new HeroListSortMgr_All(),
            HeroListType.NoUser => new HeroListSortMgr_NotUsed(), // the heroes who guard no building
            _ => new HeroListSortMgr_Owned { BaseIds = buildings ?? [] },
        };
        var skins = ABResourcesFolder.GetInstance().UI.Share.Prefab.Control;
        _cardTemplate = (cardKind switch
        {
            HeroCardKind.Stars => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroListItem3_prefab,
            HeroCardKind.Large => skins.HeroListItem_prefab,
            _ => skins.HeroListItem_Small_prefab,
        }).LoadTemplate();
        _cardList = skin.Get<InfiniteScrollView3>("Content");
        _cardList._OnItemShow += OnItemShow;
        _cardList._OnGetItem += static (card, _) => card.GetComponent<HeroListItem>(); // the list tells this component whether its card is selected
        _cardList.OnScrollValueChangedEvent += OnScrolled;
        _menu = skin.Get("Image_Menu");
        _criterionTabs = _menu.GetOrAddComponent<TabCtrl>();
        _criterionTabs.InitTab("Button_Sort_Item");
        _criterionTabs.ItemClickEvent += OnSortClick;
        skin.OnClick("Button_Sort", () => _menu.SetActive(!_menu.ActiveSelf));
        _raceTabs = RaceTabs.Init(skin.Get("GO_Race"));
        _raceTabs.ItemClickEvent += OnRaceClick;
        ShowHint(ShowTip && BuildingSys.GetInstance().GetCenterBuildingData()?.Level < _firstLevelWithoutHint);
    }

    public delegate void ItemClick(int index, SortHeroData hero);

    public event ItemClick? OnItemClickEvent;

    /// <summary>Raised when a race is selected, also by <see cref="ShowHeroList"/>; the argument is the race, or 0 for all.</summary>
    public event Action<int>? OnListChanged;

    /// <summary>Returns the id of the building that a hero guards; 0 for none.</summary>
    public Func<HeroData, int> GuardedBuildingOf { private get; init; } = static hero => hero.BaseId;

    /// <summary>Whether heroes of the star race have a light effect.</summary>
    public bool PlayRaceEffect { private get; init; }

    public SortHeroType SortType => _HeroListSortMgr.SortType;

    /// <summary>Id of the chosen hero, whose card is highlighted; 0 for none.</summary>
    public int Chosen { get; private set; }

    public List<SortHeroData> GetSortHeroDataList() => Selected_HeroDataList;

    /// <summary>Shows the list with all races.</summary>
    public void ShowHeroList()
    {
        _HeroListSortMgr.SortType.Race = -1; // differs from every tab, so that selecting the first one updates the list
        _raceTabs.SetSelectedTab(0);
    }

    /// <summary>Chooses a hero, and highlights the hero's card.</summary>
    public void Choose(int heroId)
    {
        Chosen = heroId;
        _cardList.SetSelectedItem(IndexOf(heroId));
    }

    /// <summary>Reloads the list after the player's heroes have changed.</summary>
    public void Refresh()
    {
        _HeroListSortMgr.Refresh();
        ChangeList();
    }

    /// <summary>Redraws the card of a hero that has changed, without sorting the list again.</summary>
    public void RefeshHeroData(int heroId)
    {
        var index = IndexOf(heroId);
        if (_cardList.GetItem(index) is var card && card != null)
        {
            OnItemShow(card, index);
        }
    }

    private int IndexOf(int heroId) => Selected_HeroDataList.FindIndex(hero => hero.aData.HeroId == heroId);

    /// <summary>Sorts the list, and scrolls to the chosen hero if the selected race includes the hero.</summary>
    private void ChangeList()
    {
        Selected_HeroDataList = _HeroListSortMgr.GetHeroData();
        _skin.Get("Image_Sort").Transform.LocalEulerAngles = new Vector3(0, 0, SortType.SortLevel == _descending ? 0 : 180);
        var race = SortType.Race;
        var count = race < 1 ? Selected_HeroDataList.Count : Selected_HeroDataList.Count(hero => hero.aInfo.aHeroBaseInfo.Race == race);
        var chosen = IndexOf(Chosen);
        _cardList.SetSelectedItem(chosen);
        _cardList.Init(count, _cardTemplate, chosen < count ? chosen : 0);
    }

    private void OnItemShow(SceneObject card, int index)
    {
        var hero = Selected_HeroDataList[index].aData;
        if (_cardKind == HeroCardKind.Stars)
        {
            var starCard = card.GetOrAddComponent<HeroListItem3>(added => added.ItemClickEvent += OnClick);
            starCard.ShowHero(hero, index);
            return;
        }
        var item = card.GetOrAddComponent<HeroListItem>(added =>
        {
            added.ItemClickEvent += OnClick;
            if (_cardKind == HeroCardKind.Small)
            {
                added.PassShowInfoMode(); // a long press shows the hero's description
                added.LongPressEvent += EndHint;
            }
        });
        item.ShowHero(hero, index, _cardKind == HeroCardKind.Large, GuardedBuildingOf(hero) > 0);
        item.PlayRaceEffect(PlayRaceEffect && Selected_HeroDataList[index].aInfo.aHeroBaseInfo.Race == TeamRaces.StarRace);
    }

    private void OnClick(int index)
    {
        _menu.SetActive(false);
        OnItemClickEvent?.Invoke(index, Selected_HeroDataList[index]);
    }

    /// <summary>Hides the hint when the player scrolls. The first movement is ignored, because the list may have caused it.</summary>
    private void OnScrolled()
    {
        var position = ((RectTransform)_cardList.Transform).AnchoredPosition;
        if (position != _scrolledTo)
        {
            _scrolledTo = position;
            if (++ChnageNum > 1)
            {
                EndHint();
            }
        }
    }

    private void EndHint()
    {
        if (ShowTip)
        {
            ShowTip = false;
            ProcessWide.AddReset(static () => ShowTip = true);
        }
        ShowHint(isShown: false);
    }

    private void ShowHint(bool isShown)
    {
        if (_skin.GetObject("Image_InfoTip") is var hint && hint != null)
        {
            hint.SetActive(isShown);
        }
    }

    /// <summary>Sorts the list by another criterion. If the criterion is already selected, reverses the order.</summary>
    private bool OnSortClick(SceneObject tab, int index)
    {
        if (index == _criterionTabs.GetTabId())
        {
            var direction = SortType.SortLevel == _descending ? _ascending : _descending;
            SortType.SortLevel = SortType.SortQuality = SortType.SortStart = direction;
        }
        if (index < _menuCriteria.Length) // a skin can have more entries
        {
            SortType.ResetSort(_menuCriteria[index]);
        }
        _menu.SetActive(false);
        _skin.Get("Button_Sort").CopyCaption(tab);
        ChangeList();
        return true; // each entry can be selected
    }

    private bool OnRaceClick(SceneObject tab, int race)
    {
        _menu.SetActive(false);
        if (race != SortType.Race)
        {
            SortType.Race = race;
            ChangeList();
        }
        OnListChanged?.Invoke(race);
        return true; // each tab can be selected
    }
}
