namespace Vantor.UI.Mall;

/// <summary>A reward of a step, with a mark when it has been taken or can't be.</summary>
public sealed class BattlePassGoodsItem : Component
{
    private GoodsItem? _item;

    /// <param name="reward">Null hides the cell.</param>
    public void Init(BPReward? reward, BPItemState state)
    {
        Owner.SetActive(reward != null);
        if (reward == null)
        {
            return;
        }
        if (_item == null)
        {
            _item = Transform.Find("GoodsItem")!.Owner.GetOrAddComponent<GoodsItem>();
            _item.ExplainOnClick();
        }
        _item.InitItem(0, reward.Id, reward.Num);
        _item.SetGotFlag(state == BPItemState.BP_Got);
        Transform.Find("Lock")!.Owner.SetActive(state == BPItemState.BP_Lock);
    }
}
