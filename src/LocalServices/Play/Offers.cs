using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Special offers: gifts that are for sale for a short time after something has happened in the game. The same gift is offered again after a day at the
/// earliest.
/// </summary>
internal sealed class Offers(Session session)
{
    private Dictionary<int, TrigerGiftInfo> Gifts => session.Tables.Get<ActivityInfo>().TrigerGiftInfoList;

    /// <summary>Offers the player the gifts that belong to an event in the game.</summary>
    /// <param name="type">Kind of the event, such as a new level.</param>
    /// <param name="value">Detail of the event: the level that was reached, or what the player lacks.</param>
    public void OfferGifts(TrigerType type, int value)
    {
        if (!Features.IsOpen(session.Tables, session.Player, Feature.SpecialOffers))
        {
            return;
        }
        var now = session.Clock.Seconds;
        // Value3 is the level, item or resource that triggers the offer.
        foreach (var (id, _) in Gifts.Where(gift => gift.Value.TrigerGiftType == (int)type && gift.Value.Value3 == value))
        {
            var lastOffered = session.Player.Offered.GetValueOrDefault(id);
            if (lastOffered + ServerClock.SecondsADay <= now || lastOffered > now) // can be later than now if the device's clock was wrong
            {
                session.Player.Offered[id] = now;
                var gift = new ST_GIFT_DATA { GiftType = ACTIVITY_TYPE.AtTrigerGift, GiftId = id, TriggerTime = now };
                session.Player.Gifts.GiftDatas.Add(gift);
                session.Send(new MSG_NOTICE_ACTIVITY_GIFT_DATA { GiftData = gift });
            }
        }
    }

    /// <summary>Whether the player can still buy a gift: the offer hasn't ended, and the gift wasn't bought.</summary>
    public bool IsValid(ST_GIFT_DATA gift) =>
        gift.BuyCount == 0 && Gifts.TryGetValue(gift.GiftId, out var info) && session.Clock.Seconds < gift.TriggerTime + info.Duration;
}
