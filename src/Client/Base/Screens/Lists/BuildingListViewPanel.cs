using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>The panel with the cards of all kinds of buildings.</summary>
public sealed class BuildingListViewPanel : UIBase_Panel
{
    /// <summary>Index of the tab that sorts by level. The tabs have the order of <see cref="SortBuildingType_Enum"/>.</summary>
    private const int _levelTab = 1;

    // Directions of the arrow that shows the normal or the reverse order.
    private static readonly Quaternion SortQuaternion1 = Quaternion.Identity;
    private static readonly Quaternion SortQuaternion2 = new(0, 0, 1, 0);

    private readonly BuildingListSortMgr_All _sortedKinds = new();

    private InfiniteScrollView3 content = null!;
    private TabCtrl _races = null!;
    private TabCtrl _criteria = null!;
    private SceneObject _cardTemplate = null!;

    /// <summary>The menu in which the player chooses the order.</summary>
    private SceneObject _menu = null!;

    /// <summary>The kinds in the list, in its order.</summary>
    private List<SortBuildingData> Selected_BuildingDataList = [];

    /// <summary>The current direction: 1 for the normal order, 2 for the reverse order.</summary>
    private int LastSort = 1;

    /// <summary>Raised when the list changes to a selected race; the argument is the race, 0 for all.</summary>
    public event Action<int>? OnListChanged;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.BuildingList.Prefab.BuildingListViewPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        _cardTemplate = ABResourcesFolder.GetInstance().UI.Build.BuildingList.Prefab.BuildingListItem_prefab.LoadTemplate();
        content = Controls.Get<InfiniteScrollView3>("Content");
        content._OnItemShow += OnContentItemShow;
        _menu = Controls.Get("Image_Menu");
        _menu.SetActive(false);
        _criteria = _menu.GetOrAddComponent<TabCtrl>();
        _criteria.InitTab("Button_Sort_Item");
        _criteria.ItemClickEvent += OnSortClick;
        _races = RaceTabs.Init(Controls.Get("GO_Race"));
        _races.ItemClickEvent += OnRaceClick;
        Controls.OnClick("Button_Sort", () => _menu.SetActive(!_menu.ActiveSelf));
        CloseWith("Btn_Close");
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Content"));
    }

    /// <summary>Shows the cards of a race, sorted by level.</summary>
    /// <param name="RaceId">The race to show; 0 for all.</param>
    public void Show(int RaceId)
    {
        // Selecting the tabs calls OnRaceClick and OnSortClick, which fill the list.
        _races.SetSelectedTab(RaceId);
        _criteria.SetSelectedTab(_levelTab);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 0, null); // shows the bars of the main screen
        BuildingSys.GetInstance().ClearNewBuildingList(); // the player has seen the new cards
    }

    /// <summary>Shows the cards of a race. Returns true, so that the tab becomes the selected one.</summary>
    private bool OnRaceClick(SceneObject tab, int race)
    {
        _menu.SetActive(false);
        if (race != _sortedKinds.SortType.Race)
        {
            _sortedKinds.SortType.Race = race;
            ChangeList();
        }
        OnListChanged?.Invoke(race);
        return true;
    }

    /// <summary>Sorts the list by a criterion. If the criterion is selected already, reverses the order. Returns true, so that its tab is marked.</summary>
    private bool OnSortClick(SceneObject tab, int criterion)
    {
        var sort = _sortedKinds.SortType;
        if (criterion == _criteria.GetTabId())
        {
            LastSort = LastSort == 1 ? 2 : 1;
            sort.SortArenaLv = sort.SortLevel = sort.SortRace = LastSort;
            Controls.Get("Image_Sort").Transform.LocalRotation = LastSort == 1 ? SortQuaternion1 : SortQuaternion2;
        }
        sort.ResetSort((SortBuildingType_Enum)criterion); // makes this criterion the most important one
        _menu.SetActive(false);
        Controls.Get("Button_Sort").CopyCaption(tab);
        ChangeList();
        return true;
    }

    /// <summary>Fills the list again after its race or its order has changed.</summary>
    /// <param name="cardIndex">Index of the card to which the list scrolls.</param>
    private void ChangeList(int cardIndex = 0)
    {
        Selected_BuildingDataList = _sortedKinds.GetBuildingsOfSelectedRace();
        content.Init(Selected_BuildingDataList.Count, _cardTemplate, cardIndex);
        if (Selected_BuildingDataList.Count == 0)
        {
            const int noBuildingText = 677021;
            Toast(noBuildingText);
        }
    }

    /// <summary>Fills a cell that the list is about to show.</summary>
    private void OnContentItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<BuildingListItem>(added => added.ItemClickEvent += OnItemClick);
        item.InitItem(index, Selected_BuildingDataList[index]);
    }

    /// <summary>
    /// Opens a building's panel above the list, for a quest. The list closes with the panel, so that the player is back on the island at once.
    /// </summary>
    public void ShowBuilding(int buildingId)
    {
        var panel = OpenBuildingPanel(buildingId);
        panel.CloseAnimatonId = -1; // without the animation, during which the list would be visible
        panel.ClosePanelEvent += () =>
        {
            if (UIMgr.instance.GetCurPanel(UILayer.Panel) == this) // false while all panels are closing together
            {
                Close(Immediately: true);
            }
        };
    }

    private static Info.BuildingInfoPanel OpenBuildingPanel(int buildingId)
    {
        var panel = UIMgr.instance.OpenPanel<Info.BuildingInfoPanel>();
        panel.ShowBuildingInfo(buildingId);
        panel.RefreshUIPostion();
        return panel;
    }

    /// <summary>Opens a building's panel, and updates the list when the panel closes.</summary>
    private void OnItemClick(int buildingId, int index)
    {
        OpenBuildingPanel(buildingId).ClosePanelEvent += () =>
        {
            if (content != null) // null if all panels have closed together
            {
                _sortedKinds.Refresh();
                ChangeList(index);
            }
        };
    }
}
