using ActivityMsg;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>Sets for the first days, sold by the platform's store.</summary>
public sealed class MallPanel_NoviceGift : MallPage
{
    private List<ST_GIFT_DATA> noviceGiftDataList = [];

    public override void Init() => Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (cell, index) =>
        cell.GetOrAddComponent<MallPanel_NoviceGiftItem>().InitItem(index, noviceGiftDataList[index]);

    protected override void Refresh(bool stay)
    {
        noviceGiftDataList = MallSys.GetInstance().GetStarterGifts();
        Controls.Get<InfiniteScrollView2>("Content").Init(noviceGiftDataList.Count, Cell(ABResourcesFolder.GetInstance().UI.Mall.NoviceGift.Prefab.MallPanel_NoviceGiftItem_prefab), stay);
    }
}
