using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ActivitySys
{
    /// <summary>Returns any gift that the mall sells or gives away, not only a daily one; null for an unknown id.</summary>
    public ST_GIFT_DATA? GetDailyGift(int giftId) => GetDailyGiftList().Find(gift => gift.GiftId == giftId);
}
