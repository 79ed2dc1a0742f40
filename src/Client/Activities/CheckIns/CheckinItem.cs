using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A card with the reward of a day. A click claims or explains the reward.</summary>
public abstract class CheckinItem : SkinPart
{
    /// <summary>The day, with its reward and whether that can be claimed.</summary>
    public ACTIVITY_ELEM aItemInfo { get; private set; } = new();

    protected GoodsItem Item { get; private set; } = null!;

    protected abstract ACTIVITY_TYPE Type { get; }

    public virtual void Show(ACTIVITY_ELEM element)
    {
        aItemInfo = element;
        var (itemId, count) = element switch
        {
            { ItemData: [var item, ..] } => ((int)item.ItemId, (int)item.Count),
            { ResourceData: [var resource, ..] } => (-resource.ResourceType, (int)resource.Count), // resources have negative item ids
            _ => (0, 0),
        };
        Item.InitItem(index: 0, itemId, count);
        Controls.Get<Label>("Text_Day").Text = Text(SharedTexts.Day, element.Id.ToString());
        Refresh();
    }

    /// <summary>Updates the card to the status of its reward.</summary>
    public void Refresh()
    {
        var isAvailable = aItemInfo.RewardsStatus == REWARDS_STATUS.RsAvailable;
        Controls.Get("Bg_Today").SetActive(isAvailable);
        Controls.Get("Btn_Claim").SetActive(isAvailable);
        Controls.Get("Bg_Cover").SetActive(aItemInfo.RewardsStatus is REWARDS_STATUS.RsDisabled or REWARDS_STATUS.RsGot);
        Controls.Get("CheckedMark").SetActive(aItemInfo.RewardsStatus == REWARDS_STATUS.RsGot);
        Item.PlayeSelectedEffect(isAvailable, MarskType: false); // false selects the golden glow
        // Without an action, a click explains the reward. On a missed day (RsDisabled), Claim does nothing.
        Item.ClickAction = aItemInfo.RewardsStatus is REWARDS_STATUS.RsUnavailable or REWARDS_STATUS.RsGot ? null : Claim;
    }

    protected override void Created()
    {
        Item = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        Item.ExplainOnClick();
        Controls.OnClick("Btn_Claim", Claim);
    }

    protected override void Destroyed() => Item.PlayeSelectedEffect(false, MarskType: false); // stops the glow

    private void Claim()
    {
        if (aItemInfo.RewardsStatus == REWARDS_STATUS.RsAvailable)
        {
            ActivitySys.GetInstance().RequestGetRewards(Type, aItemInfo.Id);
        }
    }
}
