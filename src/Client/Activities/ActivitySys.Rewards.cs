using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <content>
/// The part for two kinds of rewards: those for the time that has passed since the player's first login, and the gifts for the first top-up, one
/// per day.
/// </content>
public sealed partial class ActivitySys
{
    /// <summary>Number of gifts for the first top-up, of which one comes each day.</summary>
    private const int FirstChareMaxDay = 3;

    private MSG_NOTICE_FIRST_RECHARGE_INFO? FirstChargeInfo;

    /// <summary>The claimed rewards for the time since the first login: bit n stands for the n-th reward, counted from 1.</summary>
    private uint OnlineRewardFlag;

    /// <summary>
    /// Number of the next gift for the first top-up, from 1; 0 before the first top-up. Negative if the gift's day hasn't come. Once all three gifts are
    /// claimed, the number is 4 or -4.
    /// </summary>
    public int FirstRechargeFlag => GetFirstRechargeFlag();

    /// <summary>Seconds since the player's first login.</summary>
    public static int OnlineTime => (int)(SysMgr.Now - SysMgr.GetInstance().RegisterTime);

    /// <summary>Whether a gift for the first top-up can be claimed today.</summary>
    public bool CheckFirstRecharge() => FirstRechargeFlag is >= 1 and <= FirstChareMaxDay;

    /// <summary>Whether any gifts for the first top-up are still unclaimed. Also true before the top-up.</summary>
    public bool HasUnclaimedTopUpGifts() => Math.Abs(FirstRechargeFlag) <= FirstChareMaxDay;

    public void RequestGetFirestRechargeReward() => SendOnce<MSG_RESP_GET_FIRST_RECHARGE_RWD>(new MSG_REQUEST_GET_FIRST_RECHARGE_RWD());

    /// <summary>Whether a reward for the time since the first login can be claimed.</summary>
    public bool HasOnlineReward() => GetOnlineRewardId() > 0;

    /// <summary>Returns the number of the first claimable reward for the time since the first login, from 1; 0 for none.</summary>
    public int GetOnlineRewardId()
    {
        var rewards = SchemeMgr.singleton.GetActivityInfoMgr().GetOnlineRewardInfoList();
        for (var id = 1; id <= rewards.Count; id++)
        {
            if (rewards[id - 1].Time <= OnlineTime && !GetTimeGiftRewardFlag(id))
            {
                return id;
            }
        }
        return 0;
    }

    /// <summary>Whether a reward for the time since the first login has been claimed.</summary>
    public bool GetTimeGiftRewardFlag(int id) => (OnlineRewardFlag & (1u << id)) != 0;

    /// <summary>Claims a reward for the time since the first login, by its number from 1.</summary>
    public void RequestOnlineReward(int id) => SendOnce<MSG_RESP_ACTIVITY_GET_TIME_GIFT_REWARD>(new MSG_REQUEST_ACTIVITY_GET_TIME_GIFT_REWARD { ListId = id });

    private int GetFirstRechargeFlag()
    {
        if (FirstChargeInfo == null)
        {
            return 0;
        }
        var nextGift = (int)FirstChargeInfo.GetFirstRechargeDay; // from 1
        // The first gift can be claimed on the day of the first top-up, the others on the days after it.
        return SysMgr.DayOf(FirstChargeInfo.GetFirstRechargeTime) + nextGift - 1 > SysMgr.Today ? -nextGift : nextGift;
    }

    private void RegisterRewards()
    {
        Hear(MSG_DBSERVER_ACTIVITY_SYSTEM_INFO.Parser, ON_MSG_DBSERVER_ACTIVITY_SYSTEM_INFO);
        Hear(MSG_RESP_ACTIVITY_GET_TIME_GIFT_REWARD.Parser, ON_MSG_RESP_ACTIVITY_GET_TIME_GIFT_REWARD);
        Hear(MSG_NOTICE_FIRST_RECHARGE_INFO.Parser, ON_MSG_NOTICE_FIRST_RECHARGE_INFO);
        Hear(MSG_RESP_GET_FIRST_RECHARGE_RWD.Parser, ON_MSG_RESP_GET_FIRST_RECHARGE_RWD);
    }

    private void ON_MSG_DBSERVER_ACTIVITY_SYSTEM_INFO(MSG_DBSERVER_ACTIVITY_SYSTEM_INFO push) => OnlineRewardFlag = push.TimeGiftRewardFlag;

    private void ON_MSG_RESP_ACTIVITY_GET_TIME_GIFT_REWARD(MSG_RESP_ACTIVITY_GET_TIME_GIFT_REWARD reply)
    {
        if (reply.RetCode == 0)
        {
            OnlineRewardFlag |= 1u << reply.ListId;
            Post(SysMessageTypes.SMT_Activity_OnLineReward, reply.ListId);
        }
    }

    private void ON_MSG_NOTICE_FIRST_RECHARGE_INFO(MSG_NOTICE_FIRST_RECHARGE_INFO notice)
    {
        FirstChargeInfo = notice;
        Post(SysMessageTypes.SMT_Activity_FirstCharge);
    }

    private void ON_MSG_RESP_GET_FIRST_RECHARGE_RWD(MSG_RESP_GET_FIRST_RECHARGE_RWD reply)
    {
        if (reply.RetCode == 0 && FirstChargeInfo != null)
        {
            FirstChargeInfo.GetFirstRechargeDay++;
        }
        Post(SysMessageTypes.SMT_Activity_GetFirstCharge, reply.RetCode);
    }
}
