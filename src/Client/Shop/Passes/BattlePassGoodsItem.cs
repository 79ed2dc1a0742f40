namespace Vantor.UI.Mall;

/// <summary>A cell with a reward for a step of a pass.</summary>
public sealed class BattlePassGoodsItem : Component
{
    private GoodsItem? _item;

    /// <param name="reward">The reward; null hides the cell.</param>
    public void Init(ContentBase pass, BPReward? reward, BPItemState state)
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
        _item.InitItem(index: 0, reward.Id, reward.Num);
        _item.SetGotFlag(pass.IsRunning && state == BPItemState.BP_Got);
        _item.PlayeSelectedEffect(pass.IsRunning && state == BPItemState.BP_Available, MarskType: false); // false selects the golden glow
        Transform.Find("Lock")!.Owner.SetActive(!pass.IsRunning || state == BPItemState.BP_Lock); // darkens the cell; the lock itself is Lock/Image
        const int premium = 1;
        var isPremium = reward.Type == premium;
        Transform.Find("Lock/Image")!.Owner.SetActive(isPremium && !(pass.IsRunning && pass.HasPremium));
    }
}
