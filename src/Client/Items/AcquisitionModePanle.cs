using Vantor.Sys.Activity;
using Vantor.Sys.Building;
using Vantor.Sys.Item;

namespace Vantor.UI.AcquisitionMode;

/// <summary>The panel with what the player lacks, and the ways to get it: items from the bag, gems, or a feature of the game.</summary>
public sealed partial class AcquisitionModePanle : UIBase_Info
{
    /// <summary>For each item that has been used here: how much of the missing item or resource its first use has brought.</summary>
    private readonly Dictionary<AcquisitionModeTypeInfo, int> ItemUsedList = [];

    private List<AcquisitionMode_ItemInfo> _ItemList = [];
    private List<AcquisitionModeTypeInfo> TypeInfoList = [];

    /// <summary>The list of ways to get what the selected tab stands for.</summary>
    private InfiniteScrollView2 Content_AcquisitionMode = null!;

    /// <summary>The tabs, one for each item or resource that the player lacks.</summary>
    private TabCtrl _GO_Button_Item = null!;

    /// <summary>
    /// The first use of an item, until its result is known. <c>Item</c> is what the use brings, and <c>Before</c> how much of that the player had.
    /// </summary>
    private (AcquisitionModeTypeInfo Mode, AcquisitionMode_ItemInfo Item, int Before)? _CurUserItem;

    private AcquisitionMode_ItemInfo Selected_AcquisitionMode_ItemInfo => _ItemList[_GO_Button_Item.GetTabId()];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.AcquisitionMode.Prefab.AcquisitionModePanle_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        UIMgr.instance.ClosePanelsAbove(UILayer.Info); // closes dialogs, because this panel can be opened from them
        CloseWith("Btn_Close2");
        _GO_Button_Item = Controls.Get("GO_Button_Item").GetOrAddComponent<TabCtrl>();
        _GO_Button_Item.InitTab<AcquisitionModeButtonItem>("Button_Item");
        _GO_Button_Item.ItemSelectEvent += (tab, selected, _) =>
        {
            tab.GetComponent<AcquisitionModeButtonItem>()!.SetSelected(selected);
            if (selected)
            {
                ShowAcquisitionMode();
            }
        };
        Content_AcquisitionMode = Controls.Get<InfiniteScrollView2>("Content");
        Content_AcquisitionMode._OnItemShow += OnItemShow;
        this.HearResult(SysMessageTypes.SMT_Item_UseRet, HandleUseResult);
        this.HearResult(SysMessageTypes.SMT_Item_SHARD_TO_CARD, HandleUseResult);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, () => Refresh(isUsed: false));
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, () => Refresh(isUsed: false)); // a server can send what an item brings after its answer
    }

    /// <summary>Shows a tab for each item and resource that the player lacks.</summary>
    /// <param name="SelectedId">Index of the tab to open.</param>
    public void Show(List<AcquisitionMode_ItemInfo> ItemList, int SelectedId)
    {
        _ItemList = ItemList;
        var hasOffers = PlayerSys.GetInstance().CheckFunctionOpened(Feature.SpecialOffers);
        for (var i = 0; i < Math.Min(ItemList.Count, _GO_Button_Item.GetTabCount()); i++)
        {
            _GO_Button_Item.GetTabObj(i)!.GetComponent<AcquisitionModeButtonItem>()!.Show(ItemList[i].GameItemId, ItemId: i + 1); // the number of the tab, from 1
            if (hasOffers)
            {
                ActivitySys.GetInstance().CheckItemTrigerGift(ItemList[i].GameItemId); // the server may make a special offer with what the player lacks
            }
        }
        _GO_Button_Item.SetTabActive(ItemList.Count);
        _GO_Button_Item.Owner.SetActive(ItemList.Count > 1);
        _GO_Button_Item.SetSelectedTab(SelectedId);
    }

    /// <summary>Whether the list shows a way to get the item. Features that aren't open yet are shown.</summary>
    private bool IsAvailable(AcquisitionModeTypeInfo mode) => mode.AccessType switch
    {
        AcquisitionModeItem.UseItem => ItemSys.GetInstance().GetItemCount(mode.AccessValue) > 0,
        AcquisitionModeItem.Go => SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)mode.AccessValue) is { OpenDungeon: >= 0, OpenArena: >= 0 }, // -1 if it never opens
        AcquisitionModeItem.Collect => ResourceBuildingSys.GetInstance().FindCollectable((ResourceType)mode.AccessValue) > 0,
        _ => true,
    };

    private void ShowAcquisitionMode()
    {
        var item = Selected_AcquisitionMode_ItemInfo;
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(item.GameItemId, out var name, out _);
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, item.GameItemId, Num: 0);
        Controls.Get<Label>("Text_Res").Text = name;
        Controls.Get<Label>("Text_Res_Value").Text = CountOf(item);
        Controls.Get("Image_Pro").Transform.Find("Bar/Fill")!.Owner.GetComponent<Image>()!.FillAmount = item.Num / (float)Math.Max(1, item.Count);
        TypeInfoList = (SchemeMgr.singleton.GetItemInfoMgr().GetAcquisitionModeInfo(item.GameItemId)?._TypeList ?? []).FindAll(IsAvailable);
        Controls.Get("GO_NoWay").SetActive(TypeInfoList.Count == 0);
        var row = ABResourcesFolder.GetInstance().UI.AcquisitionMode.Prefab.AcquisitionModeItem_prefab;
        FitHeight();
        Content_AcquisitionMode.Init(TypeInfoList.Count, row.LoadTemplate(), Refresh: true);
    }

    /// <summary>Adapts the height of the panel to its contents.</summary>
    private void FitHeight()
    {
        const int maxRows = 4;
        const int rowHeight = 112;
        const int heightAroundRows = 212;
        const int emptyListRows = 2; // instead of an empty list, a text is shown that is as high as two rows
        const int tabHeight = 84;
        const int heightAroundTabs = 110;
        var rows = TypeInfoList.Count == 0 ? emptyListRows : Math.Min(TypeInfoList.Count, maxRows);
        var tabs = _ItemList.Count > 1 ? Math.Min(_ItemList.Count, _GO_Button_Item.GetTabCount()) : 0;
        var window = (RectTransform)Controls.Get("GO_Window").Transform;
        window.SizeDelta = window.SizeDelta with { Y = MathF.Max(heightAroundRows + (rows * rowHeight), heightAroundTabs + (tabs * tabHeight)) };
    }

    /// <summary>Returns how much the player has (<c>Num</c>) and needs (<c>Count</c>), such as "3/10".</summary>
    internal static string CountOf(AcquisitionMode_ItemInfo item) =>
        item.Num < item.Count ? $"{item.Num.ToString().InRed()}/{item.Count}" : $"{item.Num}/{item.Count}";

    private void OnItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<AcquisitionModeItem>(added => added.OnItemButtonClickCallbackEvent += RememberFirstUse);
        var mode = TypeInfoList[index];
        item.Show(Selected_AcquisitionMode_ItemInfo, mode, ItemUsedList.TryGetValue(mode, out var yield) ? yield : null);
    }

    private void RememberFirstUse(AcquisitionModeTypeInfo mode)
    {
        if (mode.AccessType == AcquisitionModeItem.UseItem && !ItemUsedList.ContainsKey(mode))
        {
            _CurUserItem = (mode, Selected_AcquisitionMode_ItemInfo, Selected_AcquisitionMode_ItemInfo.Num);
        }
    }

    private void HandleUseResult(int result)
    {
        if (result != 0)
        {
            _CurUserItem = null;
            Toast(SharedTexts.ItemCantBeUsedNow);
        }
        Refresh(isUsed: result == 0);
    }

    /// <summary>Updates how much the player has of everything, and the list of ways.</summary>
    /// <param name="isUsed">Whether an item has been used, so that its yield is now known.</param>
    private void Refresh(bool isUsed)
    {
        if (_GO_Button_Item.GetTabId() < 0)
        {
            return;
        }
        foreach (var item in _ItemList)
        {
            item.Num = item.GameItemId < 1 // a negative id stands for a resource
                ? (int)Math.Min(int.MaxValue, PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)(-item.GameItemId)])
                : ItemSys.GetInstance().GetItemCount(item.GameItemId);
        }
        if (_CurUserItem is { } use && (isUsed || ItemUsedList.ContainsKey(use.Mode)))
        {
            ItemUsedList[use.Mode] = use.Item.Num - use.Before;
            _CurUserItem = use.Item.Num == use.Before ? use : null; // if nothing has arrived yet, the contents are counted later
        }
        var earlierModes = TypeInfoList;
        ShowAcquisitionMode();
        for (var i = 0; i < Math.Min(earlierModes.Count, TypeInfoList.Count); i++)
        {
            var row = TypeInfoList[i] == earlierModes[i] ? null : Content_AcquisitionMode.GetItem(i);
            if (row != null)
            {
                row.GetComponent<AcquisitionModeItem>()!.PauseButtons(); // the player may still be clicking the button that was there
            }
        }
    }
}
