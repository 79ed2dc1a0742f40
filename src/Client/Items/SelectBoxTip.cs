namespace Vantor.UI.Item;

/// <summary>The tip that lists the items in a box, from which the player can choose one.</summary>
public sealed class SelectBoxTip : UIBase_Tips
{
    private InfiniteScrollView2 content = null!;
    private List<QuestReward> questRewardList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Item.Prefab.SelectBoxTip_prefab;

    public override void OnCreate()
    {
        content = Controls.Get<InfiniteScrollView2>("Content");
        content._OnItemShow += OnContentItemShow;
    }

    /// <param name="itemCount">Number of boxes; 0 isn't shown.</param>
    public void ShowTipView(int itemId, int itemCount)
    {
        if (SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(itemId) is not { } item)
        {
            return;
        }
        var box = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        box.InitItem(index: 0, itemId, itemCount); // a click on the cell opens this tip again, with this count
        box.SetNum(""); // Text_Count shows the count instead
        Controls.Get<Label>("Text_Name").Text = Text(item.NameId);
        Controls.Get<Label>("Text_Tip").Text = Text(item.Explain2ID);
        var count = Controls.Get<Label>("Text_Count");
        count.Owner.SetActive(itemCount != 0);
        count.Text = Text(SharedTexts.Count) + itemCount;
        questRewardList = item.GiftPackList;
        content.Init(questRewardList.Count, GoodsItem.Template);
    }

    private void OnContentItemShow(SceneObject cell, int index)
    {
        var goods = cell.GetOrAddComponent<GoodsItem>(static added => added.ExplainOnClick());
        goods.InitItem(index, questRewardList[index].ItemId, questRewardList[index].Num);
    }
}
