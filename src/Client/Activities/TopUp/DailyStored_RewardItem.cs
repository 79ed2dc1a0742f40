namespace Vantor.UI.Activity;

/// <summary>A cell with an item from the gift for a day's top-ups, and the item's name.</summary>
public sealed class DailyStored_RewardItem : SkinPart
{
    private GoodsItem _item = null!;

    public void Show(QuestReward reward, bool isClaimed)
    {
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(reward.ItemId, out var name, out _);
        _item.InitItem(index: 0, reward.ItemId, reward.Num);
        _item.SetGotFlag(isClaimed);
        Controls.Get<Label>("Text_Name").Text = name;
    }

    protected override void Created()
    {
        _item = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        _item.ExplainOnClick();
    }
}
