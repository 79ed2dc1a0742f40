namespace Vantor.UI.Mall;

/// <summary>The same in a set for the first days, where a touch on the name tells more, too.</summary>
public sealed class NoviceGift_RewardItem : GiftItem_RewardItem
{
    protected override void Created() => Owner.GetOrAddComponent<Button>().Clicked.Add(() => Controls.Get("GoodsItem").GetComponent<Button>()!.Clicked.Invoke());
}
