namespace Vantor.UI.Mall;

/// <summary>An item in a starter set. A click anywhere on it, also on the name, explains it.</summary>
public sealed class NoviceGift_RewardItem : GiftItem_RewardItem
{
    protected override void Created() => Owner.GetOrAddComponent<Button>().Clicked.Add(() => Controls.Get("GoodsItem").GetComponent<Button>()!.Clicked.Invoke());
}
