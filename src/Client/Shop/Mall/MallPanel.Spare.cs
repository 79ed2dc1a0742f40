using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MallPanel
{
    /// <summary>Updates the red dot on the tab of the gifts at once. Normally the dots update themselves.</summary>
    public void CheckFreeDailyGiftIsReceive() => tabCtrl.ShowWhile(Gifts, HasFreeGift);

    /// <summary>Updates the red dot on the tab of the weekly and monthly cards at once.</summary>
    public void CheckCycleCardTabRedPoint() => tabCtrl.ShowWhile(Cards, DailyCycleCardSys.GetInstance().HasFreeCardOrReward);
}
