using ItemMsg;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Item;

namespace Vantor.UI.Build;

/// <summary>The panel for speeding up a construction or upgrade: with items, for gems, or for free.</summary>
public sealed class BuildingSpeedUpPanle : UIBase_Panel
{
    /// <summary>Number of rows before the items. There is one, for finishing at once.</summary>
    private const int StaticItemCount = 1;

    private const int _framesPerRefresh = 15;

    /// <summary>The kinds of items that the player has used since the panel opened. Their rows then offer to use several items at once.</summary>
    private readonly HashSet<uint> UserItemList = [];

    private InfiniteScrollView2 content = null!;
    private TimeTextCtrl _time = null!;
    private BuildingData? aBuildingData;

    /// <summary>The player's items that speed up work.</summary>
    private List<ITEM_INFO> ItemList = [];

    /// <summary>Frames since the progress was last updated.</summary>
    private int Delay;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingSpeedUpPanle_prefab;

    public override void OnCreate()
    {
        content = Controls.Get<InfiniteScrollView2>("Content");
        content._OnItemShow += OnContentItemShow;
        _time = Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>();
        CloseWith("Btn_Close2");
        Controls.Get("GO_Friends").SetActive(PlayerSys.GetInstance().CheckFunctionOpened(Feature.FriendsHelp));
        Controls.Get("GO_Friends").GetOrAddComponent<BuildingSpeedUpFirend>().UserItemCallback += OpenFriends; // raised when the row's button is clicked
        this.Hear<BuildingData?>(SysMessageTypes.SMT_Building_RefreshBuildingInfo, RefreshBuilding);
    }

    /// <summary>Shows the ways to speed up the work on a building.</summary>
    /// <param name="Refresh">Whether to keep the list's scroll position.</param>
    public void Show(BuildingData aBuildingData, bool Refresh)
    {
        this.aBuildingData = aBuildingData;
        _time.ShowTime(aBuildingData.EndTime, aType: TimeTextType.FullTime_Days);
        var kind = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(aBuildingData.BuildingId);
        Controls.Get<Label>("Text_Name").Text = Text(kind?.NameId ?? 0);
        ItemList = ItemSys.GetInstance().GetItemListBySuperType((int)EM_SuperType.E_Speedup);
        var row = ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingSpeedUpItem_prefab;
        content.Init(ItemList.Count + StaticItemCount, row.LoadTemplate(), Refresh);
        ShowProgress();
    }

    protected override void Frame()
    {
        if (++Delay >= _framesPerRefresh && aBuildingData != null)
        {
            Delay = 0;
            ShowProgress();
        }
    }

    private void OpenFriends()
    {
        Close();
        Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.Friends);
    }

    /// <summary>Updates the progress of the work, and closes the panel when the work is done.</summary>
    private void ShowProgress()
    {
        var duration = aBuildingData!.Duration;
        var secondsLeft = (float)_time._Time;
        Controls.Get<Image>("Image_Pro").FillAmount = duration > 0 ? (duration - secondsLeft) / duration : 1;
        if (aBuildingData.EndTime <= 0) // EndTime is the number of seconds that are left
        {
            Close();
        }
    }

    private void OnContentItemShow(SceneObject cell, int index)
    {
        var row = cell.GetOrAddComponent<BuildingSpeedUpItem>(added => added.UserItemCallback += id => UserItemList.Add(id));
        var item = index < StaticItemCount ? null : ItemList[index - StaticItemCount];
        row.InitItem(aBuildingData!, item, showMulti: item != null && UserItemList.Contains(item.ItemId));
    }

    private void RefreshBuilding(BuildingData? data)
    {
        if (data is not { } building || building.IndexId != aBuildingData?.IndexId)
        {
            return;
        }
        if (building.EndTime <= 0)
        {
            Close(); // before the rows are filled: work without any time left would be offered for free
            return;
        }
        var kinds = ItemList.Count;
        Show(building, Refresh: true);
        if (ItemList.Count < kinds) // the last item of a kind is used up, and another one has moved to where the player may still be clicking
        {
            string[] buttons = ["Button_UserItem", "Button_UserItemMulti", "Button_UserGem"];
            foreach (var button in content.ItemList.SelectMany(row => buttons.Select(row.Controls().Get<Button>)).Where(static button => button.Owner.ActiveSelf))
            {
                ButtonPause.Begin(button);
            }
        }
    }
}
