namespace Vantor.UI.Mall;

/// <summary>The page with gems, which the app store sells.</summary>
public sealed class MallPanel_Token : MallPage
{
    private readonly List<Mall_ProductInfo> productInfoList = [.. SchemeMgr.singleton.GetMallInfoMgr().GetMall_ProductInfoList().Values];

    public override void Init()
    {
        Controls.Get<InfiniteScrollView2>("TokenContent")._OnItemShow += (cell, index) => cell.GetOrAddComponent<MallPanel_TokenItem>().InitItem(productInfoList[index], Refresh);
        this.Hear(SysMessageTypes.SMT_CrossDay, Refresh); // each day has a free pack
    }

    /// <param name="isRefresh">Whether the list keeps its scroll position.</param>
    public void CreateTokenTabView(bool isRefresh = false)
    {
        if (productInfoList.Count == 0)
        {
            Log.Error("Get Mall Product Info Error.");
            return;
        }
        Controls.Get<InfiniteScrollView2>("TokenContent").Init(productInfoList.Count, ABResourcesFolder.GetInstance().UI.Mall.Token.Prefab.MallPanel_TokenItem_prefab.LoadTemplate(), isRefresh);
    }

    /// <summary>Updates the packs. Does nothing if the page isn't shown or the mall was closed.</summary>
    private void Refresh()
    {
        if (this != null && IsShown)
        {
            CreateTokenTabView(isRefresh: true);
        }
    }
}
