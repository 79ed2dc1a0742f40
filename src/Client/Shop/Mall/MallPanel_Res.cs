namespace Vantor.UI.Mall;

/// <summary>The page that sells gold and crystal for gems, in amounts relative to the player's storage.</summary>
public sealed class MallPanel_Res : MallPage
{
    private readonly List<Mall_ResInfo> mallResInfoList = [.. SchemeMgr.singleton.GetMallInfoMgr().GetMallResList().Values];

    public override void Init()
    {
        Controls.Get<InfiniteScrollView2>("ResContent")._OnItemShow += (cell, index) => cell.GetOrAddComponent<MallPanel_ResItem>().InitItem(mallResInfoList[index]);
        this.HearResult(SysMessageTypes.SMT_Mall_Buy, On_SMT_Mall_Buy);
        this.Hear(SysMessageTypes.SMT_ShowPlayerResource, RefreshResView);
    }

    /// <param name="isRefresh">Whether the list keeps its scroll position.</param>
    public void CreateResourceTabView(bool isRefresh = false)
    {
        if (mallResInfoList.Count == 0)
        {
            Log.Error("Get Mall Res List Error.");
            return;
        }
        Controls.Get<InfiniteScrollView2>("ResContent").Init(mallResInfoList.Count, ABResourcesFolder.GetInstance().UI.Mall.BuyRes.Prefab.MallPanel_ResItem_prefab.LoadTemplate(), isRefresh);
    }

    private void On_SMT_Mall_Buy(int Result)
    {
        if (Result == 0)
        {
            Toast(SharedTexts.ThanksForPurchase);
        }
        else
        {
            MessagePanelMgr.GetInstance().ShowRefusal(Result, $"The server refuses to sell resources: {(MallRetCode)Result}", (MallRetCode)Result switch
            {
                MallRetCode.Msg_Error_Mall_Storage_Full => SharedTexts.StorageIsFull,
                MallRetCode.Msg_Error_Mall_Lack_Cost => SharedTexts.NeedsGems,
                _ => 0,
            });
        }
        RefreshResView();
    }

    /// <summary>Updates the offers, because the free space in the storage may have changed.</summary>
    private void RefreshResView()
    {
        if (IsShown)
        {
            CreateResourceTabView(isRefresh: true);
        }
    }
}
