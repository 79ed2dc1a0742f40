namespace Vantor.UI.Mall;

/// <summary>Gems, sold by the platform's store.</summary>
public sealed class MallPanel_Token : MallPage
{
    private readonly List<Mall_ProductInfo> productInfoList = [.. SchemeMgr.singleton.GetMallInfoMgr().GetMall_ProductInfoList().Values];

    public override void Init() => Controls.Get<InfiniteScrollView2>("TokenContent")._OnItemShow += (cell, index) =>
        cell.GetOrAddComponent<MallPanel_TokenItem>().InitItem(productInfoList[index], () =>
        {
            if (this != null) // a purchase may be over only when the mall has long been closed
            {
                CreateTokenTabView(isRefresh: true);
            }
        });

    /// <param name="isRefresh">Stays where the player has scrolled to.</param>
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
