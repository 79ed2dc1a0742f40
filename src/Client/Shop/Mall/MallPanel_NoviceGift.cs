using ActivityMsg;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The page with the starter sets for new players, which the app store sells.</summary>
public sealed class MallPanel_NoviceGift : MallPage
{
    private List<ST_GIFT_DATA> noviceGiftDataList = [];

    public override void Init()
    {
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += OnNoviceGiftContentItemShow;
        this.Hear(SysMessageTypes.SMT_Activity_Buy, () =>
        {
            if (IsShown)
            {
                CreateNoviceGiftItem(isRefresh: true);
            }
        });
    }

    /// <summary>Fills the list with the sets.</summary>
    /// <param name="isRefresh">Whether the list keeps its scroll position.</param>
    public void CreateNoviceGiftItem(bool isRefresh = false)
    {
        noviceGiftDataList = MallSys.GetInstance().GetStarterSets();
        Controls.Get<InfiniteScrollView2>("Content").Init(noviceGiftDataList.Count, ABResourcesFolder.GetInstance().UI.Mall.NoviceGift.Prefab.MallPanel_NoviceGiftItem_prefab.LoadTemplate(), isRefresh);
    }

    private void OnNoviceGiftContentItemShow(SceneObject cell, int index) => cell.GetOrAddComponent<MallPanel_NoviceGiftItem>().InitItem(index, noviceGiftDataList[index]);
}
