using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>The weekly and the monthly card, which bring a reward every day. The first weekly card is free.</summary>
internal sealed class CardArea : Area
{
    /// <summary>Id of the weekly card in the mall.</summary>
    public const int Weekly = 37;

    public CardArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_ACTIVITY_GET_CARD_REWARD>(request => Send(new MSG_RESP_ACTIVITY_GET_CARD_REWARD { RetCode = (int)Claim(request.MallId), MallId = request.MallId }));
        On<MSG_REQUEST_ACTIVITY_BUY_DAILY_CYCLE_CARD>(request => GiveFreeCard(request.MallId));
    }

    /// <summary>Whether a card is still running. On its last day, it ends as soon as the player claims the reward, and can then be bought again.</summary>
    /// <param name="days">Number of days for which the card pays.</param>
    public static bool IsRunning(ST_CARD_DATA card, int days, long now) => CalendarDayOf(card, now) <= days && CalendarDayOf(card, Math.Min(card.LastGetRewardTime, now)) < days;

    public override void Enter()
    {
        foreach (var card in Player.Cards.CardDatas.ToList())
        {
            var secondsAhead = card.BuyTime - Clock.LimitToNow(card.BuyTime); // more than 0 if the clock was ahead at the purchase
            (card.BuyTime, card.LastGetRewardTime) = (card.BuyTime - secondsAhead, card.LastGetRewardTime - secondsAhead);
            if (!IsRunning(card, Clock.TrustedSeconds)) // a card isn't deleted while the device's clock may be wrong
            {
                Player.Cards.CardDatas.Remove(card);
            }
            else if (WasBoughtTooEarly(card))
            {
                PayOut(card);
            }
        }
        var shown = Player.Cards.Clone();
        shown.CardDatas.Clear();
        shown.CardDatas.Add(Player.Cards.CardDatas.Where(card => IsRunning(card, Clock.Seconds)));
        Send(shown);
    }

    private bool IsRunning(ST_CARD_DATA card, long now) => IsRunning(card, DaysOf(card.MallId).Count, now);

    /// <summary>Whether an earlier card of this kind is still running. Players can only have two if the device's clock was wrong at the purchase.</summary>
    private bool WasBoughtTooEarly(ST_CARD_DATA card)
    {
        var first = Player.Cards.CardDatas.First(other => other.MallId == card.MallId);
        return first != card && IsRunning(first, Clock.Seconds);
    }

    /// <summary>Removes a card, and gives the rewards of its remaining days at once.</summary>
    private void PayOut(ST_CARD_DATA card)
    {
        Player.Cards.CardDatas.Remove(card);
        Purse.Gain([.. DaysOf(card.MallId).Where(day => day.Days > CalendarDayOf(card, card.LastGetRewardTime)).SelectMany(static day => day.RewardList)]);
    }

    /// <summary>Returns on which day of the card a time lies. The day of the purchase is 1, and days change at midnight.</summary>
    private static long CalendarDayOf(ST_CARD_DATA card, long time) => ServerClock.DayOf(time) - ServerClock.DayOf(card.BuyTime) + 1;

    private List<DailyCycleCardInfo> DaysOf(int mallId) => Tables.Get<ActivityInfo>().DailyCycleCardList.FindAll(day => day.MallId == mallId);

    private ActivityRetCode Claim(int mallId)
    {
        if (Player.Cards.CardDatas.LastOrDefault(card => card.MallId == mallId) is not { } card)
        {
            return ActivityRetCode.Msg_Error_Activity_Card_Inactive;
        }
        var days = DaysOf(mallId);
        var now = Clock.Seconds;
        if (!IsRunning(card, now))
        {
            return ActivityRetCode.Msg_Error_Activity_Card_Expire;
        }
        if (ServerClock.DayOf(card.LastGetRewardTime) == ServerClock.DayOf(now))
        {
            return ActivityRetCode.Msg_Error_Activity_Card_AlreadyGet;
        }
        card.LastGetRewardTime = now;
        // Reward days are counted from the time of the purchase, as in the client.
        var rewardDay = ((now - card.BuyTime) / ServerClock.SecondsADay) + 1;
        Purse.Gain(days.Find(day => day.Days == rewardDay)?.RewardList ?? []);
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    /// <summary>Gives the player the first weekly card, which is free.</summary>
    /// <param name="offerId">Id of an offer in the mall. Refused if it isn't the offer for the first weekly card.</param>
    private void GiveFreeCard(int offerId)
    {
        var isFree = !Player.Cards.IsBuyWeekCard && offerId == DaysOf(Weekly)[0].FirstMallId && Features.IsOpen(Tables, Player, Feature.Mall);
        Send(new MSG_RESP_ACTIVITY_BUY_DAILY_CYCLE_CARD { RetCode = (int)(isFree ? ActivityRetCode.Msg_Error_Activity_None : ActivityRetCode.Msg_Error_Activity_Gift_Buy_Limit), MallId = offerId });
        if (isFree)
        {
            Session.Deliveries.GiveCard(Weekly);
        }
    }
}
