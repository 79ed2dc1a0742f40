using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <content>
/// The part for gifts: packages that the player buys or gets for free. A special offer is a gift that appears when something happens in the game,
/// and can be bought for a short time.
/// </content>
public sealed partial class ActivitySys
{
    // Values of GiftType in the design table: how often the number of purchases is reset.
    private const int _dailyGift = 1;
    private const int _giftForGems = 901; // reset each day
    private const int _weeklyGift = 7;
    private const int _monthlyGift = 30;

    /// <summary>All gifts of the mall, not only the daily ones.</summary>
    private readonly List<ST_GIFT_DATA> _DailyGiftData = [];

    /// <summary>The special offers.</summary>
    private readonly List<ST_GIFT_DATA> _TrigerGiftData = [];

    /// <summary>The server's day on which the numbers of bought gifts were last reset.</summary>
    private long LastGetDay;

    /// <summary>The ids of special offers to show as soon as nothing else needs the player's attention.</summary>
    public Queue<int> Offers { get; } = [];

    /// <summary>Returns the gifts of the mall. Depending on the kind of gift, <c>BuyCount</c> becomes 0 again each day, week or month, or never.</summary>
    public List<ST_GIFT_DATA> GetDailyGiftList()
    {
        if (LastGetDay != SysMgr.Today)
        {
            LastGetDay = SysMgr.Today;
            var date = UITools.GetInstance().GetServerTime();
            foreach (var gift in _DailyGiftData.Where(gift => IsResetOn(gift, date)))
            {
                gift.BuyCount = 0;
            }
        }
        return _DailyGiftData;
    }

    /// <summary>Returns the special offers that can still be bought.</summary>
    public List<ST_GIFT_DATA> GetTrigerGiftData()
    {
        _TrigerGiftData.RemoveAll(static gift => gift.BuyCount != 0 || GetTrigerGiftTime(gift) <= 0);
        return _TrigerGiftData;
    }

    /// <summary>Returns a special offer; the earliest one if it was offered several times, null if it can't be bought any more.</summary>
    public ST_GIFT_DATA? GetTrigerGift(int giftId) => GetTrigerGiftData().Find(gift => gift.GiftId == giftId);

    /// <summary>Returns the seconds for which a special offer can still be bought; 0 or less if it has ended.</summary>
    public static int GetTrigerGiftTime(ST_GIFT_DATA gift)
    {
        var duration = SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(gift.GiftId)?.Duration ?? 0;
        return (int)(gift.TriggerTime + duration - SysMgr.Now);
    }

    /// <summary>Requests a gift of the mall that is free or costs gems.</summary>
    public void RequestBuyDailyGift(int giftId) => RequestBuyGift(ACTIVITY_TYPE.AtDailyGift, giftId);

    /// <summary>Tells the server which item or resource the player lacks. The server may then make a special offer.</summary>
    /// <param name="itemId">Id of an item. A negative id stands for a resource, such as -1 for gold.</param>
    public void CheckItemTrigerGift(int itemId)
    {
        var type = SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerType(itemId);
        if (type > 0)
        {
            Send(new MSG_REQUEST_ACTIVITY_TRIGGER_GIFT { TriggerType = (EM_GIFT_TRIGGER_TYPE)type, TriggerParam = Math.Abs(itemId) });
        }
    }

    private static bool IsResetOn(ST_GIFT_DATA gift, DateTime date) => SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(gift.GiftId)?.GiftType switch
    {
        _dailyGift or _giftForGems => true,
        _weeklyGift => date.DayOfWeek == DayOfWeek.Monday,
        _monthlyGift => date.Day == 1,
        _ => false,
    };

    private void RegisterGifts()
    {
        Hear(MSG_DBSERVER_ACTIVITY_GIFT_INFO.Parser, ON_MSG_DBSERVER_ACTIVITY_GIFT_INFO);
        Hear(MSG_NOTICE_ACTIVITY_GIFT_DATA.Parser, ON_MSG_NOTICE_ACTIVITY_GIFT_DATA);
        Hear(MSG_RESP_ACTIVITY_BUY_GIFT.Parser, ON_MSG_RESP_ACTIVITY_BUY_GIFT);
        Hear(MSG_RESP_ACTIVITY_TRIGGER_GIFT.Parser, ON_MSG_RESP_ACTIVITY_TRIGGER_GIFT);
    }

    private static void RequestBuyGift(ACTIVITY_TYPE giftType, int giftId) =>
        SendOnce<MSG_RESP_ACTIVITY_BUY_GIFT>(new MSG_REQUEST_ACTIVITY_BUY_GIFT { GiftType = giftType, GiftId = giftId });

    private void AddGift(ST_GIFT_DATA gift)
    {
        switch (gift.GiftType)
        {
            case ACTIVITY_TYPE.AtDailyGift:
                _DailyGiftData.Add(gift);
                break;
            case ACTIVITY_TYPE.AtTrigerGift:
                _TrigerGiftData.Add(gift);
                break;
        }
    }

    /// <summary>Removes a bought special offer, or sets the number of purchases of a gift of the mall.</summary>
    private void RemoveGift(ACTIVITY_TYPE giftType, int giftId, uint buyCount)
    {
        switch (giftType)
        {
            case ACTIVITY_TYPE.AtTrigerGift when _TrigerGiftData.Find(gift => gift.GiftId == giftId) is { } bought:
                _TrigerGiftData.Remove(bought);
                break;
            case ACTIVITY_TYPE.AtDailyGift:
                _DailyGiftData.Find(gift => gift.GiftId == giftId)?.BuyCount = buyCount;
                break;
        }
    }

    private void ON_MSG_DBSERVER_ACTIVITY_GIFT_INFO(MSG_DBSERVER_ACTIVITY_GIFT_INFO push)
    {
        foreach (var gift in push.GiftDatas)
        {
            AddGift(gift);
        }
        LastGetDay = SysMgr.Today;
    }

    private void ON_MSG_NOTICE_ACTIVITY_GIFT_DATA(MSG_NOTICE_ACTIVITY_GIFT_DATA notice)
    {
        if (notice.GiftData is { } gift)
        {
            AddGift(gift);
            Post(SysMessageTypes.SMT_Activity_ReceiveGiftData, 0, gift);
        }
    }

    /// <summary>Handles the purchase of a gift, including purchases in the app store.</summary>
    private void ON_MSG_RESP_ACTIVITY_BUY_GIFT(MSG_RESP_ACTIVITY_BUY_GIFT reply)
    {
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"Error Code = {reply.RetCode}", (ActivityRetCode)reply.RetCode switch
            {
                ActivityRetCode.Msg_Error_Activity_Gift_Lack_Gem => SharedTexts.NeedsGems,
                ActivityRetCode.Msg_Error_Activity_Gift_Buy_Limit => SharedTexts.MoreTomorrow,
                _ => 0,
            });
            return;
        }
        RemoveGift(reply.GiftType, reply.GiftId, reply.BuyCount);
        Post(SysMessageTypes.SMT_Activity_Buy, 0, reply);
    }

    private static void ON_MSG_RESP_ACTIVITY_TRIGGER_GIFT(MSG_RESP_ACTIVITY_TRIGGER_GIFT reply) =>
        Log.Info($"The offer for a missing item or resource: {(ActivityRetCode)reply.RetCode}");
}
