using Vantor.Game;
using Vantor.Game.Building;
using Vantor.Sys.Building;
using Vantor.Sys.Quest;

namespace Vantor.UI.Build;

/// <summary>The list that opens with the main screen's building button: all unlocked buildings that the player can place.</summary>
public sealed class BuildingLayListPanel : UIBase_Panel
{
    private const int _noCardsText = 6126;

    /// <summary>All kinds of buildings. The list shows the unlocked ones, except the core.</summary>
    private readonly BuildingListSortMgr_All _sortedKinds = new();

    /// <summary>Whether there are cards to show, for each race tab.</summary>
    private readonly List<bool> canClickList = [];

    private InfiniteScrollView2 content = null!;
    private TabCtrl _races = null!;
    private SceneObject _cardTemplate = null!;

    /// <summary>The kinds in the list, in its order.</summary>
    private List<SortBuildingData> LayItemList = [];

    /// <summary>The race that is shown; 0 for all.</summary>
    private int lastClickId;

    /// <summary>Index of the card that a quest asks for; -1 if there is none.</summary>
    private int _wantedItem;

    /// <summary>The card on which the current touch began, or null.</summary>
    private BuildingLayListItem? _touchedCard;

    /// <summary>Whether the other screens have been told that the list has closed.</summary>
    private bool _hasNotified;

    /// <summary>Raised when the list closes; the argument is the race that was shown last.</summary>
    public event Action<int>? OnLayListPanelCloseEvent;

    /// <summary>Raised when the list changes to a selected race; the argument is the race, 0 for all.</summary>
    public event Action<int>? OnListChanged;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.BuildingLay.Prefab.BuildingLayListPanel_prefab;

    public override void OnCreate()
    {
        NeedPanelBase = false; // the list doesn't darken the island
        var card = ABResourcesFolder.GetInstance().UI.Build.BuildingLay.Prefab.BuildingLayListItem_prefab;
        _cardTemplate = card.LoadTemplate();
        content = Controls.Get<InfiniteScrollView2>("Content");
        content._OnItemShow += OnContentItemShow;
        var drags = content.Owner.GetComponentInParent<ScrollView>()!.Owner.AddComponent<EventTrigger>();
        drags.Add(PointerEventKind.PotentialDrag, touch => _touchedCard = touch.Hit!.GetComponentInParent<BuildingLayListItem>());
        drags.Add(PointerEventKind.Drag, PlaceDraggedCard);
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        SkinObject.GetComponent<Button>()!.Clicked.Add(() => Close());
        SkinObject.AddComponent<PassEventCtrl>().PassNext(); // a click on a button beside the list also reaches that button
        CloseWith("Btn_Close");
        _races = RaceTabs.Init(Controls.Get("GO_Race"));
        _races.ItemClickEvent += OnRaceClick;
    }

    /// <summary>Selects each race once, to find out which races have cards. Then shows the given race.</summary>
    /// <param name="raceId">The race to show; 0 for all.</param>
    public void InitLayList(int raceId)
    {
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 1, null); // hides the bars of the main screen
        canClickList.AddRange(Enumerable.Repeat(true, _races.GetTabCount()));
        for (var race = 0; race < canClickList.Count; race++)
        {
            _races.SetSelectedTab(race);
            canClickList[race] = LayItemList.Count > 0;
        }
        _races.SetSelectedTab(raceId);
    }

    public override bool OnCloseQuery()
    {
        NotifyClosed();
        return true;
    }

    /// <summary>Tells the other screens that the list has closed, because <see cref="OnCloseQuery"/> isn't called when all panels close together.</summary>
    public override void OnClosed()
    {
        base.OnClosed();
        NotifyClosed();
    }

    /// <summary>Tells the other screens, once, that the list has closed.</summary>
    private void NotifyClosed()
    {
        if (!_hasNotified)
        {
            _hasNotified = true;
            OnLayListPanelCloseEvent?.Invoke(lastClickId);
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 0, null); // shows the bars of the main screen
        }
    }

    /// <summary>Begins to place a building when its card is dragged onto the island.</summary>
    private void PlaceDraggedCard(PointerEvent touch)
    {
        var isBesideList = touch.Hit == SkinObject; // SkinObject is the panel's background, which fills the screen
        if (_touchedCard == null || !isBesideList)
        {
            return;
        }
        _touchedCard.PlaceBuilding();
        BuildingMove.GetInstance().BeginDragFromList();
        _touchedCard = null;
    }

    /// <summary>Shows the cards of a race. Returns false if the race has none.</summary>
    private bool OnRaceClick(SceneObject tab, int race)
    {
        if (race != _sortedKinds.SortType.Race) // Race is -1 at first, so the first selection of tab 0 also fills the list
        {
            _sortedKinds.SortType.Race = race;
            if (!canClickList[race])
            {
                _races.SetSelectedTab(lastClickId); // back to the race that is still shown; this calls OnRaceClick again
                Toast(_noCardsText);
                return false;
            }
            ChangeList();
            lastClickId = race;
        }
        OnListChanged?.Invoke(race);
        return true;
    }

    /// <summary>Fills the list with the cards of the selected race, and scrolls to the card that a quest asks for.</summary>
    private void ChangeList()
    {
        var unlocked = BuildingSys.GetInstance().GetUnlockBuildings();
        // WhetherBuild is 1 for kinds of buildings that players can place.
        LayItemList = SortCards(_sortedKinds.GetBuildingsOfSelectedRace()
            .FindAll(building => building.aInfo.WhetherBuild == 1 && unlocked?.ContainsKey(building.aInfo.Id) == true));
        var wanted = LayItemList.Where(static building => QuestSys.GetInstance().RequiresPlacing(building.aInfo) && BuildingAllowance.CanPlace(building.aInfo.Id));
        _wantedItem = LayItemList.IndexOf(wanted.MinBy(static building => building.aInfo.Quality)!); // if several kinds fit the quest, the one with the lowest quality
        Controls.Get<Label>("Text_Tip").Text = BuildingAllowance.Describe(BuildingSys.GetInstance().GetCityBuildingInfoList().Count, BuildingSys.GetInstance().GetBuildingMaxNum());
        content.Init(LayItemList.Count, _cardTemplate, Math.Max(0, _wantedItem));
    }

    /// <summary>Returns the cards in groups: hero camps if more can be placed, then kinds that aren't on the island yet, then all others.</summary>
    private static List<SortBuildingData> SortCards(List<SortBuildingData> buildings)
    {
        var maxCamps = BuildingAllowance.MaxHeroCamps;
        var unused = buildings.FindAll(building => !IsInUse(building));
        return [
            .. unused.Where(IsHeroCamp),
            .. unused.Where(static building => !IsHeroCamp(building))
                .OrderByDescending(static building => building.CardLevel).ThenBy(static building => building.aInfo.Id),
            .. buildings.Where(IsInUse).OrderByDescending(static building => building.CardLevel),
        ];

        bool IsInUse(SortBuildingData building) // for hero camps, whether all that the core allows are placed
        {
            var count = BuildingSys.GetInstance().GetBuildingCount(building.aInfo.Id);
            return IsHeroCamp(building) ? count == maxCamps : count > 0;
        }
    }

    private static bool IsHeroCamp(SortBuildingData building) => BuildingKind.Of(building.aInfo).IsHeroCamp;

    /// <summary>Fills a cell that the list is about to show.</summary>
    private void OnContentItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<BuildingLayListItem>(added => added.LayListItemClickEvent += () => Close());
        item.InitItem(LayItemList[index], isWanted: index == _wantedItem);
    }
}
