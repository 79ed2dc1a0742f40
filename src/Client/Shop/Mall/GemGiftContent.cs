using ActivityMsg;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>Gift boxes for gems, and a free one every day. Which ones there are depends on the player's class in the arena.</summary>
public sealed class GemGiftContent : MallPage
{
    private List<ST_GIFT_DATA> dailyGiftDataList = [];

    public override void Init() => Controls.Get<InfiniteScrollView2>("GemGiftContent")._OnItemShow += (cell, index) =>
        cell.GetOrAddComponent<GemGiftItem>().Init(dailyGiftDataList[index], index);

    /// <param name="isRefresh">Stays where the player has scrolled to.</param>
    public void Init(bool isRefresh)
    {
        dailyGiftDataList = MallSys.GetInstance().GetGemGifts();
        Controls.Get<InfiniteScrollView2>("GemGiftContent").Init(dailyGiftDataList.Count, ABResourcesFolder.GetInstance().UI.Mall.DailyGift.Prefab.GemGiftItem_prefab.LoadTemplate(), isRefresh);
    }
}
