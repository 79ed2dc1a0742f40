using ItemMsg;
using Vantor.Sys.Item;
using Vantor.UI.Main;
using Vantor.UI.Role;

namespace Vantor.UI.Item;

/// <summary>The screen of the bag: the player's items in tabs, and the selected item with its actions.</summary>
public sealed partial class ItemViewPanel : UIBase_Panel
{
    private const int _notLoadedText = 100010;

    /// <summary>Copies of the player's items, as the tabs show them.</summary>
    private List<ITEM_INFO> _contents = [];

    /// <summary>The cells of each tab, by the number of the tab.</summary>
    private List<SortItem>[] _tabs = BagCells.Arrange([]);
    private InfiniteScrollView3 goodsItemSV = null!;
    private TabCtrl tabCtrl = null!;

    /// <summary>Id of the selected item, which stays selected when the contents of the bag change.</summary>
    private uint _ShowItemId;

    /// <summary>Raised when the bag closes; the argument is the number of the open tab.</summary>
    public event Action<int>? ItemViewPanelCloseEvent;

    /// <summary>The cells of the open tab; empty if no tab is open.</summary>
    private List<SortItem> Cells => tabCtrl.GetTabId() is >= 0 and var tab ? _tabs[tab] : [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Item.Prefab.ItemViewPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        CloseWith("Btn_Close");
        goodsItemSV = Controls.Get<InfiniteScrollView3>("GoodsContent");
        goodsItemSV.padding = GoodsItem.SelectionPadding;
        goodsItemSV._OnItemShow += GoodsItemSvItemShow;
        goodsItemSV._OnGetItem += static (cell, _) => cell.GetComponent<GoodsItem>();
        tabCtrl = Controls.Get("GO_TypeTab").GetOrAddComponent<TabCtrl>();
        tabCtrl.InitTab("Button_Tab");
        tabCtrl.ItemSelectEvent += OnTabSelected;
        foreach (var tab in Enumerable.Range(0, tabCtrl.GetTabCount()))
        {
            tabCtrl.ShowWhile(tab, () => _tabs.ElementAtOrDefault(tab)?.Exists(static cell => ItemSys.GetInstance().CheckItemRedPoint(cell.aItemData)) == true);
        }
        InitDetail();
        InitUse();
        this.HearResult(SysMessageTypes.SMT_Item_ReceiveList, ShowLoadedItems);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, () =>
        {
            if (!_contents.SequenceEqual(ItemSys.GetInstance().GetItemDataList() ?? [])) // also posted every second while the player has a limited-time item
            {
                On_SMT_Item_RefreshItemList();
            }
        });
        this.Hear(SysMessageTypes.SMT_Hero_Refresh, (_, notice) =>
        {
            HeroFirstShow.IntroduceNewHeroes(notice); // an item has brought a hero
            On_SMT_Item_RefreshItemList(); // other cards of this hero no longer bring a new one
        });
    }

    /// <summary>Returns the number of the open tab. If none is open, returns the number of the tab with all items.</summary>
    public int GetCurTabId() => Math.Max(BagCells.All, tabCtrl.GetTabId());

    public override void OnClosed()
    {
        ItemViewPanelCloseEvent?.Invoke(GetCurTabId());
        base.OnClosed();
    }

    /// <summary>Shows a tab of the bag. If the server has yet to send the contents, shows the tab of all items when they arrive.</summary>
    public void RequestItemData(int tabId)
    {
        if (ItemSys.GetInstance().GetItemDataList() == null)
        {
            Controls.Get("GO_SV").SetActive(false);
            Controls.Get("Go_Normal").SetActive(false);
            ItemSys.GetInstance().RequestItemList();
            return;
        }
        InitGoodsItem(); // arranges the items in the tabs
        tabCtrl.SetSelectedTab(tabId);
    }

    /// <summary>Selects an item of the open tab.</summary>
    public void SelectSingleItem(int itemId)
    {
        if (Cells.FindIndex(cell => cell.aItemData.ItemId == itemId) is >= 0 and var index)
        {
            ChooseItem(index);
        }
    }

    /// <summary>Arranges the player's items in the tabs.</summary>
    private void InitGoodsItem()
    {
        var items = ItemSys.GetInstance().GetItemDataList() ?? [];
        _contents = items.ConvertAll(static item => item.Clone());
        _tabs = BagCells.Arrange(items);
    }

    private void OnTabSelected(SceneObject tab, bool selected, int tabId)
    {
        if (selected)
        {
            CreateGoods(0);
        }
    }

    /// <summary>Lists the items of the open tab.</summary>
    /// <param name="chosen">Index of the cell to select. The list scrolls to it if needed.</param>
    private void CreateGoods(int chosen)
    {
        TabNoItem(isEmpty: Cells.Count == 0);
        if (Cells.Count > 0)
        {
            goodsItemSV.Init(Cells.Count, GoodsItem.Template, chosen);
            ChooseItem(chosen);
        }
    }

    /// <summary>Shows the list and the selected item, or that the tab is empty.</summary>
    private void TabNoItem(bool isEmpty)
    {
        Controls.Get("Go_NoItem").SetActive(isEmpty);
        Controls.Get("Go_Normal").SetActive(!isEmpty);
        Controls.Get("GO_SV").SetActive(!isEmpty);
    }

    private void ChooseItem(int index)
    {
        goodsItemSV.SetSelectedItem(index);
        ShowGoodsInfo(Cells[index].aItemData);
    }

    private void GoodsItemSvItemShow(SceneObject cell, int index)
    {
        var goods = cell.GetOrAddComponent<GoodsItem>(added => added.OnGoodsItemClickEvent += (_, clicked) => ChooseItem(clicked));
        goods.InitItem(index, Cells[index].aItemData);
        goods.ShowRedPoint();
        goods.ShowNewHeroMark();
    }

    private void ShowLoadedItems(int result)
    {
        if (result != 0)
        {
            Toast(_notLoadedText);
            return;
        }
        InitGoodsItem();
        tabCtrl.SetSelectedTab(BagCells.All);
    }

    private void On_SMT_Item_RefreshItemList()
    {
        InitGoodsItem();
        if (tabCtrl.GetTabId() >= 0)
        {
            var chosen = Cells.FindIndex(cell => cell.aItemData.ItemId == _ShowItemId);
            if (chosen < 0)
            {
                LockUseButton(); // the selected item is used up, and another click would use the item that is selected instead
            }
            CreateGoods(Math.Max(0, chosen));
        }
    }
}
