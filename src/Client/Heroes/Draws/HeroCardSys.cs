using RaceGiftMsg;
using Vantor.Sys.Item;

namespace Vantor.Sys.HeroCard;

/// <summary>
/// The draws for heroes. The server tells once how often the player has drawn; what each draw and each claimed reward changes
/// is reckoned here.
/// </summary>
public sealed class HeroCardSys : Sys_Singleton<HeroCardSys>, ISubSys
{
    /// <summary>Of <see cref="SysMessageTypes.SMT_HeroCard_Draw"/>: the free draw of the day has succeeded.</summary>
    public const int FreeDraw = -1;

    private MSG_DBSERVER_RACE_GIFT_INFO? _GiftMsg;
    private ulong ReceiveTime;

    private static RaceGiftInfoMgr Table => SchemeMgr.singleton.GetRaceGiftInfoMgr();

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_RACE_GIFT_INFO.Parser, ON_MSG_DBSERVER_RACE_GIFT_INFO);
        Hear(MSG_RESP_DRAW_HERO.Parser, ON_MSG_RESP_DRAW_HERO);
        Hear(MSG_RESP_GET_SPECIAL_AWARD.Parser, ON_MSG_RESP_GET_SPECIAL_AWARD);
    }

    public void Clear() => _GiftMsg = null;

    /// <param name="giftId">0 for the free draw.</param>
    public void RequestDraw(uint giftId, bool isTenDraw) =>
        SendOnce<MSG_RESP_DRAW_HERO>(new MSG_REQUEST_DRAW_HERO { GiftId = giftId, IsTenDraw = isTenDraw });

    /// <param name="rewardIdx">Its place in the table, from 0.</param>
    public void RequestReward(uint rewardIdx) =>
        SendOnce<MSG_RESP_GET_SPECIAL_AWARD>(new MSG_REQUEST_GET_SPECIAL_AWARD { RewardIdx = rewardIdx });

    /// <summary>The free draw of today is taken.</summary>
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

    /// <summary>The player has taken a free draw before.</summary>
    public bool IsWholeGet() => _GiftMsg?.IsWholeGet == true;

    public void SetIsWholeGet()
    {
        if (_GiftMsg != null)
        {
            _GiftMsg.IsWholeGet = true;
        }
    }

    /// <summary>The draws of today.</summary>
    public int GetDrawCount()
    {
        IsFreeGet();
        return (int)(_GiftMsg?.DayDrawCount ?? 0);
    }

    /// <summary>The draws that count for the next rewards.</summary>
    public int GetSpecialDrawCount() => (int)(_GiftMsg?.SpecialDrawCount ?? 0);

    public void AddSpecialDrawCount(int count)
    {
        if (_GiftMsg != null)
        {
            _GiftMsg.SpecialDrawCount += (uint)count;
            Post(SysMessageTypes.SMT_HeroCard_Refresh);
        }
    }

    /// <summary>The bag pays for a draw.</summary>
    public bool CanItemDraw() => Table.GetRaceGiftInfoList().Exists(static gift =>
        gift is { CostItemId: > 0, CostItemCount: > 0 } && ItemSys.GetInstance().GetItemCount(gift.CostItemId) >= gift.CostItemCount);

    public DrawRewardStatus CanNumReward(int rewardIdx) => _GiftMsg switch
    {
        { } state when (state.SpecialAwardFlag & (1u << rewardIdx)) != 0 => DrawRewardStatus.Claimed,
        { } state when state.SpecialDrawCount >= Table.GetDrawReward(rewardIdx)?.DrawNum => DrawRewardStatus.Ready,
        _ => DrawRewardStatus.Locked,
    };

    /// <summary>Some reward can be claimed.</summary>
    public bool CanNumReward() => Enumerable.Range(0, Table.GetDrawRewardCount()).Any(reward => CanNumReward(reward) == DrawRewardStatus.Ready);

    /// <summary>With the last reward, all of them begin anew. Draws beyond them count for the next round.</summary>
    private void SetRewardStatus(int rewardIdx)
    {
        if (_GiftMsg == null)
        {
            return;
        }
        _GiftMsg.SpecialAwardFlag |= 1u << rewardIdx;
        if (Enumerable.Range(0, Table.GetDrawRewardCount()).All(reward => CanNumReward(reward) == DrawRewardStatus.Claimed))
        {
            _GiftMsg.SpecialAwardFlag = 0;
            var round = (uint)Table.GetDrawRewardMax();
            _GiftMsg.SpecialDrawCount -= _GiftMsg.SpecialDrawCount >= round ? round : 0;
        }
    }

    private void ON_MSG_DBSERVER_RACE_GIFT_INFO(MSG_DBSERVER_RACE_GIFT_INFO push)
    {
        _GiftMsg = push;
        ReceiveTime = SysMgr.GetInstance().ServerTime_Second;
        Post(SysMessageTypes.SMT_HeroCard_Refresh);
    }

    /// <summary>The draw screen hears of it at once: what the cards bring is told right after this.</summary>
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
            _GiftMsg.IsFreeGet = true; // the last one came at midnight, and the server has counted it for the new day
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
