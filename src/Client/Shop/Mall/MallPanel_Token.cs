namespace Vantor.UI.Mall;

/// <summary>Gems, sold by the platform's store.</summary>
public sealed class MallPanel_Token : MallPage
{
    private readonly List<Mall_ProductInfo> productInfoList = [.. SchemeMgr.singleton.GetMallInfoMgr().GetMall_ProductInfoList().Values];

    public override void Init() => Controls.Get<InfiniteScrollView2>("TokenContent")._OnItemShow += (cell, index) =>
        cell.GetOrAddComponent<MallPanel_TokenItem>().InitItem(productInfoList[index], Reload);

    protected override void Refresh(bool stay)
    {
        if (productInfoList.Count == 0)
        {
            Log.Error("Get Mall Product Info Error.");
            return;
        }
        Controls.Get<InfiniteScrollView2>("TokenContent").Init(productInfoList.Count, Cell(ABResourcesFolder.GetInstance().UI.Mall.Token.Prefab.MallPanel_TokenItem_prefab), stay);
    }
}
