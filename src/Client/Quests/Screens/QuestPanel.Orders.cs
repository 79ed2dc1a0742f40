using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <content>The part of the quest panel that handles the messages about orders, which differ from those about quests.</content>
public sealed partial class QuestPanel
{
    /// <summary>
    /// Whether the animation of an order's reward is playing. Until the page reports its end, see <see cref="OnRefresh"/>, the list of orders isn't updated.
    /// </summary>
    private bool WaitOrderQuestRefresh;

    /// <summary>Whether a rise in prestige, the player's level for orders, has to be announced once the player has seen the reward.</summary>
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
                return; // the reward follows, and its animation needs the current row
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
            return; // the server then removes these orders, which updates the list
        }
        // The reward of a single order flies to the resource bar (_balances). After a refusal, this plays nothing and returns false.
        var isAnimated = _CurPanelBase!.PlayeRewardEffect(ok: result == 0, _balances);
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
