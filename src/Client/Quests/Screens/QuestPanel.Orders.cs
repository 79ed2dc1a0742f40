using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>Orders tell of themselves in messages of their own.</summary>
public sealed partial class QuestPanel
{
    /// <summary>An order's reward is flying: its list stays as it is until it has landed.</summary>
    private bool WaitOrderQuestRefresh;

    /// <summary>The player's prestige has risen, which is told after the reward.</summary>
    private bool _DelayShowOrderUpdateTip;

    private bool IsAtOrders => QuestCtrl.GetTabId() == QuestTabs.Orders && _CurPanelBase != null;

    private void HearOrders()
    {
        this.Hear<MSG_RESP_TAKE_REWARD>(SysMessageTypes.SMT_Quest_Order_Reward, On_SMT_Quest_Order_Reward);
        this.Hear(SysMessageTypes.SMT_Quest_Order_Dispatch, () =>
        {
            if (IsAtOrders)
            {
                _CurPanelBase!.Refresh();
            }
            ShowTabFlag();
        });
        this.Hear(SysMessageTypes.SMT_UI_RewardClosed, PlayOrderUpdateTip);
        this.HearResult(SysMessageTypes.SMT_Quest_Order_Refresh, result =>
        {
            if (result == OrderQuestSys.PrestigeHasRisen)
            {
                _DelayShowOrderUpdateTip = true;
                return; // the reward that has brought it follows, and finds its row as it was
            }
            if (IsAtOrders && !WaitOrderQuestRefresh)
            {
                ShowPage();
            }
            ShowTabFlag();
        });
    }

    private void On_SMT_Quest_Order_Reward(int Result, MSG_RESP_TAKE_REWARD reply)
    {
        EndWait();
        if (!IsAtOrders)
        {
            return;
        }
        if (Result == 0 && reply.Id == 0)
        {
            RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
        }
        else if (_CurPanelBase!.PlayeRewardEffect(Result == 0, _balances))
        {
            WaitOrderQuestRefresh = true;
        }
        else if (!WaitOrderQuestRefresh)
        {
            _CurPanelBase.Refresh();
            ShowTabFlag();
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
