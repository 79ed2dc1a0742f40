using ActivityMsg;
using MailMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.LocalServices;

/// <summary>Hands over what the player has paid for in the store, once.</summary>
internal sealed class Deliveries(Session session)
{
    private PlayerState Player => session.Player;

    private int ActivityPass => session.Tables.Get<BattlePassInfoList>()._List[PassArea.Activity].MallId;

    private ActivityInfo Activities => session.Tables.Get<ActivityInfo>();

    private long Now => session.Clock.Seconds;

    public static bool IsProduct(DesignTables tables, int product)
    {
        var mall = tables.Get<MallInfoList>();
        return mall._Mall_ProductInfoList.Values.Any(offer => offer.pc_id == product)
            || mall._Mall_DailyCycleCardInfoList.Values.Any(offer => offer.pc_id == product)
            || mall._Mall_BattlePassInfoList.GetValueOrDefault(tables.Get<BattlePassInfoList>()._List[PassArea.Activity].MallId)?.pc_id == product
            || mall._Mall_GiftDailyInfoList.Values.Any(offer => offer.pc_id == product)
            || mall._Mall_TrigerGiftBagInfoList.Values.Any(offer => offer.pc_id == product);
    }

    /// <returns>There was something.</returns>
    public bool Deliver()
    {
        var orders = Player.Orders.FindAll(static order => !order.IsDelivered);
        foreach (var order in orders)
        {
            order.IsDelivered = true;
            HandOver(order.Product);
            CountFirst();
        }
        return orders.Count > 0;
    }

    /// <summary>A card brings the reward of its first day at once. Bought once more while it still pays, all of it comes at once.</summary>
    public void GiveCard(int card)
    {
        var days = Activities.DailyCycleCardList.FindAll(day => day.MallId == card);
        var cards = Player.Cards;
        cards.IsBuyWeekCard |= card == CardArea.Weekly;
        cards.IsBuyMonthCard |= card != CardArea.Weekly;
        if (cards.CardDatas.Any(known => known.MallId == card && CardArea.IsRunning(known, days.Count, Now)))
        {
            session.Purse.Gain([.. days.SelectMany(static day => day.RewardList)]);
            return;
        }
        foreach (var old in cards.CardDatas.Where(known => known.MallId == card).ToList())
        {
            cards.CardDatas.Remove(old);
        }
        var data = new ST_CARD_DATA { MallId = card, BuyTime = Now, LastGetRewardTime = Now };
        cards.CardDatas.Add(data);
        session.Purse.Gain(days.Find(static day => day.Days == 1)?.RewardList ?? []);
        session.Send(new MSG_NOTICE_DAILY_CYCLE_CARD_DATA { CardData = data });
    }

    private void HandOver(int product)
    {
        var mall = session.Tables.Get<MallInfoList>();
        foreach (var (id, gems) in mall._Mall_ProductInfoList.Where(offer => offer.Value.pc_id == product))
        {
            var isFirst = !Player.Role.RechargeId.Contains(id);
            session.Purse.Gain(new QuestReward { ItemId = -(int)ResourceType.RT_Gem, Num = gems.Token + (isFirst ? gems.TokenFirst : 0) });
            if (isFirst)
            {
                Player.Role.RechargeId.Add(id);
            }
        }
        foreach (var (id, _) in mall._Mall_DailyCycleCardInfoList.Where(offer => offer.Value.pc_id == product))
        {
            GiveCard(id);
        }
        if (mall._Mall_BattlePassInfoList.GetValueOrDefault(ActivityPass)?.pc_id == product)
        {
            session.Passes.OpenPremium();
        }
        foreach (var (id, set) in mall._Mall_GiftDailyInfoList.Where(offer => offer.Value.pc_id == product))
        {
            session.Purse.Gain([.. set.AwardItem, .. set.AwardRes]);
            CountGift(ACTIVITY_TYPE.AtDailyGift, Activities.DailyGiftInfoList.First(gift => gift.Value.MallId == id).Key);
        }
        foreach (var (id, bag) in mall._Mall_TrigerGiftBagInfoList.Where(offer => offer.Value.pc_id == product))
        {
            session.Purse.Gain([.. bag.AwardItem, .. bag.AwardRes]);
            CountGift(ACTIVITY_TYPE.AtTrigerGift, Activities.TrigerGiftInfoList.First(gift => gift.Value.Id == id).Key);
        }
    }

    private void CountGift(ACTIVITY_TYPE type, int id)
    {
        var gift = Player.Gifts.GiftDatas.FirstOrDefault(gift => gift.GiftType == type && gift.GiftId == id);
        if (gift != null)
        {
            gift.BuyCount++;
        }
        session.Send(new MSG_RESP_ACTIVITY_BUY_GIFT { GiftType = type, GiftId = id, BuyCount = gift?.BuyCount ?? 1 });
    }

    /// <summary>The first purchase opens the gifts for it.</summary>
    private void CountFirst()
    {
        if (Player.FirstRecharge.GetFirstRechargeDay == 0)
        {
            Player.FirstRecharge.GetFirstRechargeDay = 1;
            Player.FirstRecharge.GetFirstRechargeTime = Now;
            session.Send(Player.FirstRecharge);
        }
    }
}
