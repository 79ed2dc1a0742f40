using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ActivitySys
{
    public ST_GIFT_DATA? GetDailyGift(int giftId) => GetDailyGiftList().Find(gift => gift.GiftId == giftId);
}
