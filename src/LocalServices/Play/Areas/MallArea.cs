using ActivityMsg;
using MallMsg;

namespace Vantor.LocalServices;

/// <summary>What the mall sells for gems: resources, and gifts, of which some are free.</summary>
internal sealed class MallArea : Area
{
    // Types of gifts in the table. The limit for purchases applies to a day, a week or a month.
    private const int _dailyGift = 1;
    private const int _dailyGiftForGems = 901;
    private const int _weeklyGift = 7;
    private const int _monthlyGift = 30;

    /// <summary>The table has gifts for 8 raid tiers, although there are only 6 so far.</summary>
    private const int _highestTierWithGifts = 8;

    public MallArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_MALL_BUY>(request => Send(new MSG_RESP_MALL_BUY { RetCode = (int)Buy((int)request.CfgId), CfgId = request.CfgId }));
        On<MSG_REQUEST_ACTIVITY_BUY_GIFT>(request => Send(BuyGift(request)));
        On<MSG_REQUEST_ACTIVITY_TRIGGER_GIFT>(OfferGifts);
    }

    private Dictionary<int, DailyGiftInfo> Gifts => Tables.Get<ActivityInfo>().DailyGiftInfoList;

    /// <summary>
    /// Updates the player's gifts, and sends them to the client. Gifts of the type AtDailyGift are the daily, weekly and monthly gifts of the mall. All
    /// others are special offers.
    /// </summary>
    public override void Enter()
    {
        var gifts = Player.Gifts.GiftDatas;
        foreach (var offer in gifts.Where(static gift => gift.GiftType != ACTIVITY_TYPE.AtDailyGift))
        {
            offer.TriggerTime = Clock.LimitToNow(offer.TriggerTime); // the device's clock may have been ahead
        }
        foreach (var ended in gifts.Where(gift => gift.GiftType == ACTIVITY_TYPE.AtDailyGift ? !Gifts.ContainsKey(gift.GiftId) : !Session.Offers.IsValid(gift)).ToList())
        {
            gifts.Remove(ended);
        }
        foreach (var id in Gifts.Keys.Where(id => gifts.All(gift => gift.GiftType != ACTIVITY_TYPE.AtDailyGift || gift.GiftId != id)).ToList())
        {
            gifts.Add(new ST_GIFT_DATA { GiftType = ACTIVITY_TYPE.AtDailyGift, GiftId = id });
        }
        foreach (var gift in gifts.Where(static gift => gift.GiftType == ACTIVITY_TYPE.AtDailyGift))
        {
            ResetExpiredCount(gift);
        }
        Send(Player.Gifts);
    }

    /// <summary>Makes special offers when the client reports that the player lacks something. The server notices all other reasons itself.</summary>
    private void OfferGifts(MSG_REQUEST_ACTIVITY_TRIGGER_GIFT request)
    {
        var isShortage = (TrigerType)request.TriggerType is TrigerType.ItemNotEnough or TrigerType.CurrencyNotEnough;
        if (isShortage)
        {
            Session.Offers.OfferGifts((TrigerType)request.TriggerType, request.TriggerParam);
        }
        var refusal = isShortage ? ActivityRetCode.Msg_Error_Activity_None : ActivityRetCode.Msg_Error_Activity_Gift_Config_Err;
        Send(new MSG_RESP_ACTIVITY_TRIGGER_GIFT { RetCode = (int)refusal, TriggerType = request.TriggerType });
    }

    /// <summary>Sells gold or crystals for gems. The amount depends on what the storages can hold.</summary>
    private MallRetCode Buy(int id)
    {
        if (!Features.IsOpen(Tables, Player, Feature.Mall) || !Tables.Get<MallInfoList>()._Mall_ResInfoList.TryGetValue(id, out var pack))
        {
            return MallRetCode.Msg_Error_Mall_Cfg_Err;
        }
        var capacity = Island.Capacity(pack.ResId);
        var type = (ResourceType)pack.ResId;
        var room = capacity - Purse.Amount(type);
        var amount = Prices.AmountIn(pack, capacity, room);
        if (amount <= 0 || amount > room)
        {
            return MallRetCode.Msg_Error_Mall_Storage_Full;
        }
        if (!Purse.Pay(ResourceType.RT_Gem, Prices.GemsFor(type, amount)))
        {
            return MallRetCode.Msg_Error_Mall_Lack_Cost;
        }
        Purse.Gain(type, (int)amount);
        return MallRetCode.Msg_Error_Mall_None;
    }

    private MSG_RESP_ACTIVITY_BUY_GIFT BuyGift(MSG_REQUEST_ACTIVITY_BUY_GIFT request)
    {
        var gift = Player.Gifts.GiftDatas.FirstOrDefault(gift => gift.GiftType == ACTIVITY_TYPE.AtDailyGift && gift.GiftId == request.GiftId);
        var refusal = request.GiftType == ACTIVITY_TYPE.AtDailyGift && gift != null && Gifts.TryGetValue(gift.GiftId, out var info)
            ? BuyGift(gift, info) : ActivityRetCode.Msg_Error_Activity_Gift_Config_Err;
        return new() { RetCode = (int)refusal, GiftType = request.GiftType, GiftId = request.GiftId, BuyCount = gift?.BuyCount ?? 0 };
    }

    private ActivityRetCode BuyGift(ST_GIFT_DATA gift, DailyGiftInfo info)
    {
        ResetExpiredCount(gift);
        if (info.MallId > 0 || !Features.IsOpen(Tables, Player, Feature.Mall)) // gifts with a MallId are sold for money, not for gems
        {
            return ActivityRetCode.Msg_Error_Activity_Gift_Not_Activate;
        }
        if (info.LimitLv != GiftTier())
        {
            return ActivityRetCode.Msg_Error_Activity_Gift_Arena_Lv_Limit;
        }
        if (info.LimitNum > 0 && gift.BuyCount >= info.LimitNum)
        {
            return ActivityRetCode.Msg_Error_Activity_Gift_Buy_Limit;
        }
        if (!Purse.Pay(ResourceType.RT_Gem, info.Price))
        {
            return ActivityRetCode.Msg_Error_Activity_Gift_Lack_Gem;
        }
        Purse.Gain(info.ItemLsit);
        gift.BuyCount++;
        gift.TriggerTime = Clock.Seconds;
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    /// <summary>Returns the raid tier whose gifts the player can get.</summary>
    private int GiftTier() => Math.Min(Features.RaidTier(Tables, Player), _highestTierWithGifts);

    /// <summary>Resets a gift's number of purchases in a new day, week or month. The time of the last purchase is its TriggerTime.</summary>
    private void ResetExpiredCount(ST_GIFT_DATA gift)
    {
        var type = Gifts[gift.GiftId].GiftType;
        if (PeriodOf(type, gift.TriggerTime) != PeriodOf(type, Clock.Seconds))
        {
            gift.BuyCount = 0;
        }
    }

    /// <summary>Returns the number of the day, week or month to which a time belongs, depending on the gift's type.</summary>
    private static long PeriodOf(int type, long time) => type switch
    {
        _dailyGift or _dailyGiftForGems => ServerClock.DayOf(time),
        _weeklyGift => (ServerClock.DayOf(time) + 3) / 7, // 1 January 1970 was a Thursday, weeks begin on Mondays
        _monthlyGift => MonthOf(DateTime.UnixEpoch.AddSeconds(time)),
        _ => 0, // these purchases are never reset
    };

    private static long MonthOf(DateTime date) => (date.Year * 12) + date.Month;
}
