namespace Vantor.UI.Activity;

/// <summary>A cell with one item of the gift for a day's top-up.</summary>
public sealed class ContinuStored_RewardItem : SkinPart
{
    private GoodsItem _item = null!;

    public void Show(QuestReward reward, bool isClaimed)
    {
        _item.InitItem(index: 0, reward.ItemId, reward.Num);
        _item.SetNum("");
        _item.SetGotFlag(isClaimed);
        Controls.Get<Label>("Text_Count").Text = $"x{UITools.GetInstance().ShowNumber((uint)reward.Num)}";
    }

    protected override void Created()
    {
        _item = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        _item.ExplainOnClick();
    }
}
