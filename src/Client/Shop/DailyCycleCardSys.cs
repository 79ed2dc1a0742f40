using ActivityMsg;

namespace Vantor.Sys.Mall;

/// <summary>The system of the weekly and the monthly card. The cards bring a reward on each server day.</summary>
public sealed class DailyCycleCardSys : Sys_Singleton<DailyCycleCardSys>, ISubSys
{
    /// <summary>Id of the weekly card in the mall. <see cref="EDailyCycleCard"/> also has the monthly card.</summary>
    public const int WeekMallId = (int)EDailyCycleCard.WeeklyCard;

    /// <summary>The player's cards; null if the player has never had one.</summary>
    private MSG_DBSERVER_DAILY_CYCLE_CARD_INFO? _DailyCycleCardData;

    /// <summary>Server time in seconds when expired cards were last removed.</summary>
    private long RefreshTime;

    /// <summary>Returns the cards that haven't expired; null if the player has never had one.</summary>
    public MSG_DBSERVER_DAILY_CYCLE_CARD_INFO? GetDailyCycleCardData()
    {
        if (SysMgr.DayOf(RefreshTime) != SysMgr.Today)
        {
            RefreshData();
        }
        return _DailyCycleCardData;
    }

    /// <summary>Returns the table rows of a card, one for each day with a reward.</summary>
    public static List<DailyCycleCardInfo> DaysOf(int mallId)
    {
        var activities = SchemeMgr.singleton.GetActivityInfoMgr();
        return mallId == WeekMallId ? activities.GetWeeklyCardList() : activities.GetMonthlyCardList();
    }

    /// <summary>Whether the player has never had this card.</summary>
    public bool IsFirstBuy(int mallId) =>
        _DailyCycleCardData == null || (mallId == WeekMallId ? !_DailyCycleCardData.IsBuyWeekCard : !_DailyCycleCardData.IsBuyMonthCard);

    /// <summary>Returns the id of the mall offer that sells the card. The player's first card can have an offer of its own.</summary>
    /// <param name="day">The day of the card, from 1; 0 or -1 if the player doesn't have the card.</param>
    public int GetRealMallId(int mallId, int day) => IsFirstBuy(mallId)
        ? SchemeMgr.singleton.GetActivityInfoMgr().GetDailyCycleCardInfo(mallId, Math.Max(day, 1))?.FirstMallId ?? mallId
        : mallId;

    /// <summary>Whether today's reward can be claimed.</summary>
    /// <param name="curDay">
    /// The day of the card, from 1. It changes at the hour of the purchase, not at midnight. -1 if the purchase is in the future, because of a wrong clock.
    /// </param>
    public bool CheckReward(ST_CARD_DATA card, out int curDay)
    {
        var hasBegun = card.BuyTime >= 1 && SysMgr.HasHappened(card.BuyTime);
        curDay = hasBegun ? (int)((SysMgr.Now - card.BuyTime) / SysMgr.SecondsADay) + 1 : -1;
        return hasBegun && SysMgr.DayOf(card.LastGetRewardTime) != SysMgr.Today;
    }

    /// <summary>Whether the first weekly card is available for free, or a card has a reward for today.</summary>
    public bool HasFreeCardOrReward() =>
        IsFirstBuy(WeekMallId) || (GetDailyCycleCardData() is { } data && data.CardDatas.Any(card => CheckReward(card, out _)));

    public void RequestGetCardReward(int mallId) => SendOnce<MSG_RESP_ACTIVITY_GET_CARD_REWARD>(new MSG_REQUEST_ACTIVITY_GET_CARD_REWARD { MallId = mallId });

    /// <summary>Requests the first weekly card, which is free. All other cards are bought in the app store.</summary>
    /// <param name="mallId">Id of the offer for the first weekly card, from <see cref="GetRealMallId"/>.</param>
    public void RequestBuyDailyCycleCard(int mallId) =>
        SendOnce<MSG_RESP_ACTIVITY_BUY_DAILY_CYCLE_CARD>(new MSG_REQUEST_ACTIVITY_BUY_DAILY_CYCLE_CARD { MallId = mallId });

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_DAILY_CYCLE_CARD_INFO.Parser, ON_MSG_DBSERVER_DAILY_CYCLE_CARD_INFO);
        Hear(MSG_NOTICE_DAILY_CYCLE_CARD_DATA.Parser, ON_MSG_NOTICE_DAILY_CYCLE_CARD_DATA);
        Hear(MSG_RESP_ACTIVITY_GET_CARD_REWARD.Parser, ON_MSG_RESP_ACTIVITY_GET_CARD_REWARD);
        Hear(MSG_RESP_ACTIVITY_BUY_DAILY_CYCLE_CARD.Parser, ON_MSG_RESP_ACTIVITY_BUY_DAILY_CYCLE_CARD);
    }

    public void Clear() => _DailyCycleCardData = null;

    /// <summary>Removes the expired cards.</summary>
    private void RefreshData()
    {
        RefreshTime = SysMgr.Now;
        var expired = _DailyCycleCardData?.CardDatas.Where(card => SysMgr.DayOf(RefreshTime) - SysMgr.DayOf(card.BuyTime) >= DaysOf(card.MallId).Count).ToList();
        foreach (var card in expired ?? [])
        {
            _DailyCycleCardData!.CardDatas.Remove(card);
        }
    }

    /// <summary>Stores the player's cards. Ignores the message if the player has never had a card.</summary>
    private void ON_MSG_DBSERVER_DAILY_CYCLE_CARD_INFO(MSG_DBSERVER_DAILY_CYCLE_CARD_INFO push)
    {
        if (push.CardDatas.Count > 0 || push.IsBuyWeekCard || push.IsBuyMonthCard)
        {
            _DailyCycleCardData = new() { IsBuyWeekCard = push.IsBuyWeekCard, IsBuyMonthCard = push.IsBuyMonthCard, CardDatas = { push.CardDatas.Where(static card => card.BuyTime > 0) } };
        }
        RefreshTime = SysMgr.Now;
    }

    private void ON_MSG_NOTICE_DAILY_CYCLE_CARD_DATA(MSG_NOTICE_DAILY_CYCLE_CARD_DATA notice)
    {
        var card = notice.CardData;
        _DailyCycleCardData ??= new();
        var cards = _DailyCycleCardData.CardDatas;
        var replaced = cards.Where(other => other.MallId == card.MallId).ToList();
        replaced.ForEach(other => cards[cards.IndexOf(other)] = card);
        if (replaced.Count == 0)
        {
            cards.Add(card);
        }
        Post(SysMessageTypes.SMT_DailyCycleCard_Refresh, 0, null);
    }

    private void ON_MSG_RESP_ACTIVITY_GET_CARD_REWARD(MSG_RESP_ACTIVITY_GET_CARD_REWARD reply)
    {
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"The reward of card {reply.MallId} is refused: {(ActivityRetCode)reply.RetCode}");
            return;
        }
        if (_DailyCycleCardData?.CardDatas.FirstOrDefault(card => card.MallId == reply.MallId) is { } card)
        {
            card.LastGetRewardTime = SysMgr.Now;
            var isLastDay = SysMgr.Today - SysMgr.DayOf(card.BuyTime) + 1 >= DaysOf(card.MallId).Count;
            var isForSale = SchemeMgr.singleton.GetMallInfoMgr().GetMall_DailyCycleCardInfo(card.MallId) != null;
            if (isLastDay && isForSale)
            {
                _DailyCycleCardData.CardDatas.Remove(card); // the player can now buy the card again
            }
        }
        Post(SysMessageTypes.SMT_DailyCycleCard_Refresh, 0, reply);
    }

    private void ON_MSG_RESP_ACTIVITY_BUY_DAILY_CYCLE_CARD(MSG_RESP_ACTIVITY_BUY_DAILY_CYCLE_CARD reply)
    {
        if (reply.RetCode == 0)
        {
            _DailyCycleCardData ??= new();
            _DailyCycleCardData.IsBuyWeekCard = true;
        }
        Post(SysMessageTypes.SMT_Activity_Buy_Cycle, reply.RetCode, reply.MallId);
    }
}
