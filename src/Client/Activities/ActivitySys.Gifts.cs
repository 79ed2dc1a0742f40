using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <summary>
/// Gifts: those that come back every day, week or month, and those that some event in the game sets off, which stand for a
/// short time and can be bought once.
/// </summary>
public sealed partial class ActivitySys
{
    private const int _daily = 1;
    private const int _forGems = 901;
    private const int _weekly = 7;
    private const int _monthly = 30;

    private readonly List<ST_GIFT_DATA> _DailyGiftData = [];
    private readonly List<ST_GIFT_DATA> _TrigerGiftData = [];

    /// <summary>The server's day on which the purchases of gifts were last counted anew.</summary>
    private long LastGetDay;

    /// <summary>Triggered gifts that are to be offered as soon as nothing else asks for the player.</summary>
    public Queue<int> Offers { get; } = [];

    /// <summary>With how often each was taken in its day, week or month.</summary>
    public List<ST_GIFT_DATA> GetDailyGiftList()
    {
        if (LastGetDay != SysMgr.Today)
        {
            LastGetDay = SysMgr.Today;
            var date = UITools.GetInstance().GetServerTime();
            foreach (var gift in _DailyGiftData.Where(gift => BeginsAnew(gift, date)))
            {
                gift.BuyCount = 0;
            }
        }
        return _DailyGiftData;
    }

    /// <summary>Those that still stand.</summary>
    public List<ST_GIFT_DATA> GetTrigerGiftData()
    {
        _TrigerGiftData.RemoveAll(static gift => gift.BuyCount != 0 || GetTrigerGiftTime(gift) <= 0);
        return _TrigerGiftData;
    }

    public ST_GIFT_DATA? GetDailyGift(int giftId) => GetDailyGiftList().Find(gift => gift.GiftId == giftId);

    /// <summary>The earliest that stands, if it was offered more than once. Null for one that stands no more.</summary>
    public ST_GIFT_DATA? GetTrigerGift(int giftId) => GetTrigerGiftData().Find(gift => gift.GiftId == giftId);

    /// <summary>Seconds that a triggered gift still stands.</summary>
    public static int GetTrigerGiftTime(ST_GIFT_DATA gift)
    {
        var duration = SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(gift.GiftId)?.Duration ?? 0;
        return (int)(gift.TriggerTime + duration - SysMgr.Now);
    }

    /// <summary>Takes a gift that is free or costs gems.</summary>
    public void RequestBuyDailyGift(int giftId) => RequestBuyGift(ACTIVITY_TYPE.AtDailyGift, giftId);

    /// <summary>The player looks for something that he lacks: the server may have a gift for that.</summary>
    /// <param name="itemId">Below 1 for a resource: its type, negated.</param>
    public void CheckItemTrigerGift(int itemId)
    {
        var type = SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerType(itemId);
        if (type > 0)
        {
            Send(new MSG_REQUEST_ACTIVITY_TRIGGER_GIFT { TriggerType = (EM_GIFT_TRIGGER_TYPE)type, TriggerParam = Math.Abs(itemId) });
        }
    }

    private static bool BeginsAnew(ST_GIFT_DATA gift, DateTime date) => SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(gift.GiftId)?.GiftType switch
    {
        _daily or _forGems => true,
        _weekly => date.DayOfWeek == DayOfWeek.Monday,
        _monthly => date.Day == 1,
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

    /// <summary>A triggered gift can be had once. A daily one stays, and counts.</summary>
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

    /// <summary>Also told when a triggered gift has been bought in the store.</summary>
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
        Log.Info($"a gift for what is short: {(ActivityRetCode)reply.RetCode}");
}
