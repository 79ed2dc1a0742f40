using RaceGiftMsg;
using Vantor.Sys.Item;
using Vantor.Sys.Quest;
using Vantor.UI.HeroCard;

namespace Vantor.Sys.HeroCard;

/// <summary>The system for drawing heroes. After the server has sent the state once, the client counts draws and rewards itself.</summary>
public sealed class HeroCardSys : Sys_Singleton<HeroCardSys>, ISubSys
{
    /// <summary>Result of <see cref="SysMessageTypes.SMT_HeroCard_Draw"/> for a successful free draw.</summary>
    public const int FreeDraw = -1;

    /// <summary>
    /// The player's draws and claimed rewards; null until the server has sent them. SpecialAwardFlag has a bit for each claimed reward.
    /// </summary>
    private MSG_DBSERVER_RACE_GIFT_INFO? _GiftMsg;

    /// <summary>When the number of today's draws was received or last reset, in seconds of the server clock.</summary>
    private ulong ReceiveTime;

    private static RaceGiftInfoMgr Table => SchemeMgr.singleton.GetRaceGiftInfoMgr();

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_RACE_GIFT_INFO.Parser, ON_MSG_DBSERVER_RACE_GIFT_INFO);
        Hear(MSG_RESP_DRAW_HERO.Parser, ON_MSG_RESP_DRAW_HERO);
        Hear(MSG_RESP_GET_SPECIAL_AWARD.Parser, ON_MSG_RESP_GET_SPECIAL_AWARD);
    }

    public void Clear() => _GiftMsg = null;

    /// <param name="giftId">Id of the kind of draw; 0 for the free draw.</param>
    public void RequestDraw(uint giftId, bool isTenDraw) =>
        SendOnce<MSG_RESP_DRAW_HERO>(new MSG_REQUEST_DRAW_HERO { GiftId = giftId, IsTenDraw = isTenDraw });

    /// <param name="rewardIdx">Index of the reward in the table.</param>
    public void RequestReward(uint rewardIdx) =>
        SendOnce<MSG_RESP_GET_SPECIAL_AWARD>(new MSG_REQUEST_GET_SPECIAL_AWARD { RewardIdx = rewardIdx });

    /// <summary>Whether today's free draw is used up; also true until the server has sent the draws. Resets the daily counts on a new day.</summary>
    public bool IsFreeGet()
    {
        if (_GiftMsg == null)
        {
            return true;
        }
        var now = SysMgr.GetInstance().ServerTime_Second;
        if (now / SysMgr.SecondsADay != ReceiveTime / SysMgr.SecondsADay)
        {
            _GiftMsg.DayDrawCount = 0;
            _GiftMsg.IsFreeGet = false;
            ReceiveTime = now;
            Post(SysMessageTypes.SMT_HeroCard_Refresh);
        }
        return _GiftMsg.IsFreeGet;
    }

    /// <summary>Whether the player has ever made a free draw.</summary>
    public bool IsWholeGet() => _GiftMsg?.IsWholeGet == true;

    /// <summary>Marks that the player has made the first free draw.</summary>
    public void SetIsWholeGet()
    {
        if (_GiftMsg != null)
        {
            _GiftMsg.IsWholeGet = true;
        }
    }

    /// <summary>The number of draws today.</summary>
    public int GetDrawCount()
    {
        IsFreeGet(); // resets the number on a new day
        return (int)(_GiftMsg?.DayDrawCount ?? 0);
    }

    /// <summary>The number of draws that count towards the rewards.</summary>
    public int GetSpecialDrawCount() => (int)(_GiftMsg?.SpecialDrawCount ?? 0);

    /// <summary>Adds draws that count towards the rewards.</summary>
    public void AddSpecialDrawCount(int count)
    {
        if (_GiftMsg != null)
        {
            _GiftMsg.SpecialDrawCount += (uint)count;
            Post(SysMessageTypes.SMT_HeroCard_Refresh);
        }
    }

    /// <summary>Whether the player has enough tickets for a draw.</summary>
    public bool CanItemDraw() => Table.GetRaceGiftInfoList().Exists(static gift =>
        gift is { CostItemId: > 0, CostItemCount: > 0 } && ItemSys.GetInstance().GetItemCount(gift.CostItemId) >= gift.CostItemCount);

    /// <summary>Returns whether the reward with this index can be claimed, was claimed, or has to be earned first.</summary>
    public BoxStatus CanNumReward(int rewardIdx) => _GiftMsg switch
    {
        { } state when (state.SpecialAwardFlag & (1u << rewardIdx)) != 0 => BoxStatus.Taken,
        { } state when state.SpecialDrawCount >= Table.GetDrawReward(rewardIdx)?.DrawNum => BoxStatus.Ready,
        _ => BoxStatus.NotEarned,
    };

    /// <summary>Whether any reward can be claimed.</summary>
    public bool CanNumReward() => Enumerable.Range(0, Table.GetDrawRewardCount()).Any(reward => CanNumReward(reward) == BoxStatus.Ready);

    /// <summary>Marks a reward as claimed. After the last one all rewards start again, and surplus draws count towards them.</summary>
    private void SetRewardStatus(int rewardIdx)
    {
        if (_GiftMsg == null)
        {
            return;
        }
        _GiftMsg.SpecialAwardFlag |= 1u << rewardIdx;
        if (Enumerable.Range(0, Table.GetDrawRewardCount()).All(reward => CanNumReward(reward) == BoxStatus.Taken))
        {
            _GiftMsg.SpecialAwardFlag = 0;
            var drawsForAll = (uint)Table.GetDrawRewardMax();
            _GiftMsg.SpecialDrawCount -= _GiftMsg.SpecialDrawCount >= drawsForAll ? drawsForAll : 0;
        }
    }

    private void ON_MSG_DBSERVER_RACE_GIFT_INFO(MSG_DBSERVER_RACE_GIFT_INFO push)
    {
        _GiftMsg = push;
        ReceiveTime = SysMgr.GetInstance().ServerTime_Second;
        Post(SysMessageTypes.SMT_HeroCard_Refresh);
    }

    /// <summary>
    /// Counts the draws, and passes the result to the draw screen at once. The screen must find out which heroes are new before the server's next message
    /// adds them.
    /// </summary>
    private void ON_MSG_RESP_DRAW_HERO(MSG_RESP_DRAW_HERO reply)
    {
        if (reply.RetCode == 0 && _GiftMsg != null)
        {
            if (reply.GiftId == 0)
            {
                _GiftMsg.IsFreeGet = true;
                reply.RetCode = FreeDraw;
            }
            var count = reply.IsTenDraw ? 10 : 1;
            AddSpecialDrawCount(count);
            _GiftMsg.DayDrawCount += (uint)count;
        }
        else if (reply.RetCode == (int)RaceGiftRetCode.Msg_Error_RaceGift_No_Free_Count && _GiftMsg != null)
        {
            _GiftMsg.IsFreeGet = true; // the last free draw was made around midnight, and the server has counted it for the new day
        }
        if (reply.RetCode is 0 or FreeDraw && !UIMgr.instance.PanelOpened<HeroCardPumpingPanel>())
        {
            UIMgr.instance.OpenPanel<PumpingResultPanel>().ShowPumpingResult(DrawnCard.Of(reply.Data)); // the player has left the screen before the answer
        }
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_HeroCard_Draw, reply.RetCode, reply);
    }

    private void ON_MSG_RESP_GET_SPECIAL_AWARD(MSG_RESP_GET_SPECIAL_AWARD reply)
    {
        if (reply.RetCode == 0)
        {
            SetRewardStatus((int)reply.RewardIdx);
        }
        Post(SysMessageTypes.SMT_HeroCard_Reward, reply.RetCode, reply.RewardIdx);
    }
}
