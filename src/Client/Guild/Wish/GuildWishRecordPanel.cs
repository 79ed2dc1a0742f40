using GuildWishMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Wish;

/// <summary>The panel with the gifts that the player has received and given.</summary>
public sealed class GuildWishRecordPanel : UIBase_Panel
{
    /// <summary>The tabs for received and for given gifts, with the text ids of their titles.</summary>
    private static readonly (GIFT_RECORDS_TYPE Type, int Title)[] _tabs = [(GIFT_RECORDS_TYPE.GrtDonee, 86514), (GIFT_RECORDS_TYPE.GrtDonate, 86515)];

    private List<GIFT_RECORDS> giftRecordsList = [];
    private TabCtrl tabTypeCtrl = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GuildWishRecordPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        var row = ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GuildWishRecordItem_prefab.LoadTemplate();
        var list = Controls.Get<InfiniteScrollView2>("RecordContent");
        list._OnItemShow += (cell, index) => cell.GetOrAddComponent<GuildWishRecordItem>().InitItem(tabTypeCtrl.GetTabId(), giftRecordsList[index]);
        var shownTab = -1;
        this.Hear(SysMessageTypes.SMT_GuildWish_Gift_Records, () =>
        {
            giftRecordsList = [.. (GuildWishSys.GetInstance().GetGiftRecordsList() ?? []).OrderByDescending(static gift => gift.OperateTime)];
            Controls.Get("GO_NoList").SetActive(giftRecordsList.Count == 0);
            var tab = tabTypeCtrl.GetTabId();
            list.Init(giftRecordsList.Count, row, Refresh: tab == shownTab); // others can change the list while the player reads it
            shownTab = tab;
        });
        this.Hear(SysMessageTypes.SMT_GuildWish_Notice_ListChange, () => Request(tabTypeCtrl.GetTabId()));
        tabTypeCtrl = Controls.Get("GO_TypeTab").AddComponent<TabCtrl>();
        tabTypeCtrl.InitTab("Btn_Type");
        tabTypeCtrl.ItemClickEvent += (_, tab) =>
        {
            Controls.Get<Label>("Text_Title").Text = Text(_tabs[tab].Title);
            Request(tab);
            return true; // lets the tab be selected
        };
        tabTypeCtrl.SetSelectedTab(0);
    }

    private static void Request(int tab) => GuildWishSys.GetInstance().RequestGuildWishGiftRecords(_tabs[tab].Type);
}
