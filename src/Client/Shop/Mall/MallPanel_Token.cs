namespace Vantor.UI.Mall;

/// <summary>The page with gems, which the app store sells.</summary>
public sealed class MallPanel_Token : MallPage
{
    private readonly List<Mall_ProductInfo> productInfoList = [.. SchemeMgr.singleton.GetMallInfoMgr().GetMall_ProductInfoList().Values];

    public override void Init() => Controls.Get<InfiniteScrollView2>("TokenContent")._OnItemShow += (cell, index) =>
        cell.GetOrAddComponent<MallPanel_TokenItem>().InitItem(productInfoList[index], () =>
        {
            if (this != null) // the mall may have been closed before the purchase was completed
            {
                CreateTokenTabView(isRefresh: true);
            }
        });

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
}
