using ActivityMsg;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The page with the gift boxes: some for gems, and a free one every day.</summary>
public sealed class GemGiftContent : MallPage
{
    private List<ST_GIFT_DATA> dailyGiftDataList = [];

    public override void Init() => Controls.Get<InfiniteScrollView2>("GemGiftContent")._OnItemShow += (cell, index) =>
        cell.GetOrAddComponent<GemGiftItem>().Init(dailyGiftDataList[index], index);

    /// <summary>Shows the gift boxes. Can be called again to update them.</summary>
    /// <param name="isRefresh">Whether the list keeps its scroll position.</param>
    public void Init(bool isRefresh)
    {
        dailyGiftDataList = MallSys.GetInstance().GetGiftBoxes();
        Controls.Get<InfiniteScrollView2>("GemGiftContent").Init(dailyGiftDataList.Count, ABResourcesFolder.GetInstance().UI.Mall.DailyGift.Prefab.GemGiftItem_prefab.LoadTemplate(), isRefresh);
    }
}
