using Vantor.Sys.Building;
using Vantor.UI.Build;

namespace Vantor.UI.LayoutManager;

/// <content>The part about the list of buildings that the player can add to the layout. Equal buildings share one cell.</content>
public sealed partial class LayoutManagerEditor
{
    private const int _allRaces = 0;

    /// <summary>Ids of the buildings in the list, by kind and level.</summary>
    private readonly Dictionary<BuildingItemInfo, List<int>> BuildingItemDic = [];

    /// <summary>All entries of the list, in the order in which they are shown.</summary>
    private readonly List<BuildingItemInfo> BuildingItemInfoList = [];

    /// <summary>The entries of the selected race.</summary>
    private List<BuildingItemInfo> Race_BuildingItemInfoList = [];

    private InfiniteScrollView2 _InfiniteScrollView2 = null!;
    private SceneObject _cellTemplate = null!;
    private TabCtrl _RaceMenuCtrl = null!;

    /// <summary>The list of races, which the player opens with a button.</summary>
    private SceneObject GO_Race_Tab = null!;

    /// <summary>Covers the screen behind the list of races. A click on it closes the list.</summary>
    private SceneObject Button_HideTab = null!;
    private Image Image_Btn_Race = null!;

    /// <summary>The selected race; 0 for all.</summary>
    private int LastRaceId;

    /// <summary>How often the list was scrolled or filled. The first time is when it appears.</summary>
    private int ChnageNum;

    /// <summary>An entry of the list: a kind of building, and the level of all buildings of this kind.</summary>
    private readonly record struct BuildingItemInfo(int BuldingId, int Level);

    private void InitBuildingList()
    {
        _InfiniteScrollView2 = Controls.Get<InfiniteScrollView2>("Content");
        _cellTemplate = ABResourcesFolder.GetInstance().UI.LayoutManager.Prefab.LayoutBuildingItem_prefab.LoadTemplate();
        _InfiniteScrollView2._OnItemShow += OnItemShow;
        _InfiniteScrollView2.OnScrollValueChangedEvent += () =>
        {
            ChnageNum++;
            var hasAppearedBefore = ChnageNum > 1;
            if (hasAppearedBefore && ShowTip)
            {
                SetImageInfoTipVisible(false); // hides the hint for beginners
            }
        };
    }

    private void InitRaceTabs()
    {
        GO_Race_Tab = Controls.Get("GO_Race_Tab");
        Button_HideTab = Controls.Get("Button_HideTab");
        Image_Btn_Race = Controls.Get("Btn_Race").Transform.Find("Image_normal/Image")!.GetComponent<Image>()!;
        Controls.OnClick("Btn_Race", () => ShowRaceTabs(!GO_Race_Tab.ActiveSelf));
        Controls.OnClick("Button_HideTab", () => ShowRaceTabs(false));
        _RaceMenuCtrl = RaceTabs.Init(Controls.Get("GO_Race"));
        _RaceMenuCtrl.ItemClickEvent += OnRaceClick;
        ShowRaceTabs(false);
    }

    private bool OnRaceClick(SceneObject tab, int race)
    {
        ShowRaceTabs(false);
        Image_Btn_Race.Sprite = UIResourcesMgr.GetInstance().GetHeroRaceMemuIcon(race, isSelected: false);
        ResetBuildingList(race, keepsPosition: false);
        return true; // the tab becomes selected
    }

    /// <summary>Opens or closes the list of races.</summary>
    private void ShowRaceTabs(bool isShown)
    {
        GO_Race_Tab.SetActive(isShown);
        Button_HideTab.SetActive(isShown);
    }

    /// <summary>Fills the list with the buildings that the player has unlocked, but that aren't in the layout yet.</summary>
    /// <param name="next">The first free id for a building in the editor.</param>
    private void InitBuildingItemList(int next)
    {
        // One building of each kind, and as many hero camps as the player may have.
        foreach (var kind in Buildings.GetUnlockBuildings()?.Keys ?? Enumerable.Empty<int>())
        {
            if (Kinds.GetBuildingBaseInfo(kind)?.WhetherBuild == 1 && GetBuildingCount(kind) == 0)
            {
                Add(kind);
            }
        }
        var missingCamps = Buildings.GetBuildingMaxNum(Construction.HeroCamp) - GetBuildingCount(Construction.HeroCamp) - GetListItemCount(Construction.HeroCamp);
        for (var i = 0; i < missingCamps; i++)
        {
            Add(Construction.HeroCamp);
        }
        SorBuildingItemInfoList(); // sorts the list

        void Add(int kind)
        {
            BuildingServerIdList[next] = kind; // this dictionary has the kind of each building by id
            UpdateBuildingItem(next++, kind, isAdded: true, refreshes: false);
        }
    }

    /// <summary>Returns how many buildings of a kind are placed in the layout.</summary>
    private int GetBuildingCount(int kind) => EditLayout.Data.Count(entry => entry.BuildingId == kind);

    /// <summary>Returns how many buildings of a kind are in the list.</summary>
    private int GetListItemCount(int kind) => BuildingItemDic.GetValueOrDefault(KeyOf(kind))?.Count ?? 0;

    /// <summary>Returns the entry to which a kind of building belongs.</summary>
    private static BuildingItemInfo KeyOf(int kind) => new(kind, Buildings.GetBuildingCardLevel(kind));

    /// <summary>Adds a building to the list or removes it.</summary>
    /// <param name="refreshes">Whether to show the change at once.</param>
    private void UpdateBuildingItem(int serverId, int kind, bool isAdded, bool refreshes)
    {
        var key = KeyOf(kind);
        var oldCount = BuildingItemDic.Count;
        if (!BuildingItemDic.TryGetValue(key, out var serverIds))
        {
            BuildingItemDic[key] = serverIds = [];
            BuildingItemInfoList.Add(key);
        }
        if (isAdded && serverIds.Contains(serverId))
        {
            return;
        }
        if (isAdded)
        {
            serverIds.Add(serverId);
        }
        else
        {
            serverIds.Remove(serverId);
        }
        if (serverIds.Count == 0)
        {
            BuildingItemDic.Remove(key);
            BuildingItemInfoList.Remove(key);
        }
        if (!refreshes)
        {
            return;
        }
        if (BuildingItemDic.Count != oldCount)
        {
            SorBuildingItemInfoList(); // sorts the list
            ResetBuildingList(LastRaceId, keepsPosition: true);
        }
        else if (_InfiniteScrollView2.GetItem(Race_BuildingItemInfoList.IndexOf(key)) is var cell && cell != null)
        {
            cell.GetComponent<BuildingItem>()!.ShowNum(serverIds.Count);
        }
    }

    /// <summary>Sorts the list by level, and then by kind, both in descending order.</summary>
    private void SorBuildingItemInfoList() => BuildingItemInfoList.Sort(static (a, b) => (b.Level, b.BuldingId).CompareTo((a.Level, a.BuldingId)));

    /// <summary>Shows the entries of a race; 0 for all.</summary>
    /// <param name="keepsPosition">Whether to keep the list's scroll position.</param>
    private void ResetBuildingList(int race, bool keepsPosition)
    {
        LastRaceId = race;
        Race_BuildingItemInfoList = BuildingItemInfoList.FindAll(item => race == _allRaces || Kinds.GetBuildingBaseInfo(item.BuldingId)?.Race == race);
        _InfiniteScrollView2.Init(Race_BuildingItemInfoList.Count, _cellTemplate, Refresh: keepsPosition);
    }

    /// <summary>Fills a cell that the list is about to show.</summary>
    private void OnItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<BuildingItem>(added =>
        {
            added.ItemClickEvent += OnItemClick;
            added.LongPressEvent += () => SetImageInfoTipVisible(false);
        });
        var key = Race_BuildingItemInfoList[index];
        if (!BuildingItemDic.TryGetValue(key, out var serverIds))
        {
            Log.Info("BuildingItemDic ///"); // the list has no building of this kind and level
            return;
        }
        item.ShowBuilding(key.BuldingId, key.Level, serverIds.Count, index);
    }
}
