using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>Rewards for the time since the first login, and the gifts for the first top-up.</summary>
internal sealed class RewardArea : Area
{
    public RewardArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_ACTIVITY_GET_TIME_GIFT_REWARD>(request =>
            Send(new MSG_RESP_ACTIVITY_GET_TIME_GIFT_REWARD { RetCode = (int)GiveTimeGift(request.ListId), ListId = request.ListId }));
        On<MSG_REQUEST_GET_FIRST_RECHARGE_RWD>(_ => Send(new MSG_RESP_GET_FIRST_RECHARGE_RWD { RetCode = (int)GiveFirstTopUpGift() }));
    }

    private ActivityInfo Table => Tables.Get<ActivityInfo>();

    public override void Enter()
    {
        Send(Player.FirstRecharge);
        Send(Player.TimeGifts);
    }

    /// <summary>Gives a gift for the time since the first login.</summary>
    /// <param name="id">Number of the gift, from 1.</param>
    private ActivityRetCode GiveTimeGift(int id)
    {
        if (Table.OnlineRewardInfoList.ElementAtOrDefault(id - 1) is not { } gift)
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Id;
        }
        var flag = 1u << id;
        if ((Player.TimeGifts.TimeGiftRewardFlag & flag) != 0)
        {
            return ActivityRetCode.Msg_Error_Activity_AlreadyGet;
        }
        if (Clock.Seconds < Player.Registered + gift.Time)
        {
            return ActivityRetCode.Msg_Error_Activity_Time_limit;
        }
        Player.TimeGifts.TimeGiftRewardFlag |= flag;
        Purse.Gain(gift.RewardList);
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    /// <summary>Gives the next gift for the first top-up.</summary>
    private ActivityRetCode GiveFirstTopUpGift()
    {
        var firstTopUp = Player.FirstRecharge;
        var nextGift = (int)firstTopUp.GetFirstRechargeDay; // counted from 1; 0 before the first top-up
        if (nextGift == 0)
        {
            return ActivityRetCode.Msg_Error_Activity_Get_Award_After_Recharge;
        }
        if (Table.aFirstChargeInfo.FirstChargeRewardList.ElementAtOrDefault(nextGift - 1) is not { } gifts)
        {
            return ActivityRetCode.Msg_Error_Activity_Already_Get_Recharge_Award;
        }
        var topUpDay = ServerClock.DayOf(Clock.LimitToNow(firstTopUp.GetFirstRechargeTime));
        if (topUpDay + nextGift - 1 > Clock.Today)
        {
            return ActivityRetCode.Msg_Error_Activity_Time_limit;
        }
        firstTopUp.GetFirstRechargeDay++;
        Purse.Gain(gifts.RewardList);
        return ActivityRetCode.Msg_Error_Activity_None;
    }
}
