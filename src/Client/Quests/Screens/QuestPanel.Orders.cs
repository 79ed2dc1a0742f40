using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <content>Handles the messages about kingdom orders, which have a tab in the quest panel.</content>
public sealed partial class QuestPanel
{
    /// <summary>Whether the animation of an order's reward is playing. The list is updated afterwards.</summary>
    private bool WaitOrderQuestRefresh;

    /// <summary>Whether the player's prestige has risen, but this wasn't announced yet. Prestige is the player's level for orders.</summary>
    private bool _DelayShowOrderUpdateTip;

    private bool IsAtOrders => QuestCtrl.GetTabId() == QuestTabs.Orders && _CurPanelBase != null;

    private void HearOrders()
    {
        this.Hear<MSG_RESP_TAKE_REWARD>(SysMessageTypes.SMT_Quest_Order_Reward, ShowOrderReward);
        this.Hear(SysMessageTypes.SMT_Quest_Order_Dispatch, () =>
        {
            if (IsAtOrders)
            {
                _CurPanelBase!.Refresh();
            }
        });
        this.Hear(SysMessageTypes.SMT_UI_RewardClosed, PlayOrderUpdateTip);
        this.HearResult(SysMessageTypes.SMT_Quest_Order_Refresh, result =>
        {
            if (result == OrderQuestSys.PrestigeHasRisen)
            {
                _DelayShowOrderUpdateTip = true;
                return; // doesn't update the list yet, because the animation of the reward needs the order's row
            }
            if (IsAtOrders && !WaitOrderQuestRefresh)
            {
                ShowPage();
            }
        });
    }

    private void ShowOrderReward(int result, MSG_RESP_TAKE_REWARD reply)
    {
        const int allOrders = 0;
        EndWait();
        if (!IsAtOrders)
        {
            return;
        }
        if (result == 0 && reply.Id == allOrders)
        {
            RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
            return; // the list is updated when the server removes the finished orders
        }
        // The reward of a single order flies to the resource bar.
        var isAnimated = _CurPanelBase!.PlayeRewardEffect(ok: result == 0, _resourceBar);
        if (isAnimated)
        {
            WaitOrderQuestRefresh = true;
        }
        else if (!WaitOrderQuestRefresh)
        {
            _CurPanelBase.Refresh();
        }
    }

    private void PlayOrderUpdateTip()
    {
        if (_DelayShowOrderUpdateTip)
        {
            _DelayShowOrderUpdateTip = false;
            UIMgr.instance.OpenPanel<OrderUpdataTip>();
        }
    }
}
