using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>Gives the player what was bought in the store, each purchase once.</summary>
internal sealed class Deliveries(Session session)
{
    private PlayerState Player => session.Player;

    /// <summary>The session, for the actions in <see cref="ListProducts"/>, which are static.</summary>
    private Session Session => session;

    private ActivityInfo Activities => session.Tables.Get<ActivityInfo>();

    private long Now => session.Clock.Seconds;

    public static bool IsProduct(DesignTables tables, int product) => ListProducts(tables).Any(offer => offer.Product == product);

    /// <summary>
    /// Whether the player can still buy a product. Starter sets have a limit in their table. Of the packs of gems, only the smallest can be bought, once
    /// a day. They are free here: without a limit, nothing that is earned would have any value.
    /// </summary>
    public static bool CanBuy(DesignTables tables, PlayerState player, int product, long now)
    {
        var mall = tables.Get<MallInfoList>();
        var packs = mall._Mall_ProductInfoList.Values;
        if (packs.FirstOrDefault(pack => pack.pc_id == product) is { } gems)
        {
            return gems.Token == packs.Min(static pack => pack.Token)
                && !player.Orders.Exists(order => order.Product == product && order.Time / ServerClock.SecondsADay == now / ServerClock.SecondsADay);
        }
        var starterSet = mall._Mall_GiftDailyInfoList.FirstOrDefault(offer => offer.Value.pc_id == product).Key;
        var (id, info) = tables.Get<ActivityInfo>().DailyGiftInfoList.FirstOrDefault(gift => starterSet > 0 && gift.Value.MallId == starterSet);
        return info is not { LimitNum: > 0 }
            || (player.Gifts.GiftDatas.FirstOrDefault(gift => gift.GiftType == ACTIVITY_TYPE.AtDailyGift && gift.GiftId == id)?.BuyCount ?? 0)
                + player.Orders.Count(order => order.Product == product && !order.IsDelivered) < info.LimitNum;
    }

    /// <summary>
    /// Delivers all purchases that weren't delivered yet. Returns whether any were delivered. Purchases of products that no longer exist are kept, so that
    /// they can be delivered later.
    /// </summary>
    public bool Deliver()
    {
        var orders = Player.Orders.FindAll(static order => !order.IsDelivered);
        if (orders.Count == 0)
        {
            return false;
        }
        var goods = ListProducts(session.Tables).ToLookup(static good => good.Product, static good => good.Deliver);
        foreach (var order in orders.Where(order => goods.Contains(order.Product)))
        {
            order.IsDelivered = true;
            goods[order.Product].First()(this);
            UnlockFirstPurchaseGifts();
            session.EventWeeks.CountTopUp(WorthOf(order.Product));
        }
        return orders.Exists(static order => order.IsDelivered);
    }

    /// <summary>
    /// Gives a weekly or monthly card, which brings a reward each day, and the reward of the first day. If the player's last card is still running,
    /// gives all rewards of the new one at once.
    /// </summary>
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
        // If the clock is wrong, the old card may still be running: it is only removed when it has certainly ended.
        foreach (var old in cards.CardDatas.Where(known => known.MallId == card && !CardArea.IsRunning(known, days.Count, session.Clock.CertainSeconds)).ToList())
        {
            cards.CardDatas.Remove(old);
        }
        var data = new ST_CARD_DATA { MallId = card, BuyTime = Now, LastGetRewardTime = Now };
        cards.CardDatas.Add(data);
        session.Purse.Gain(days.Find(static day => day.Days == 1)?.RewardList ?? []);
        session.Send(new MSG_NOTICE_DAILY_CYCLE_CARD_DATA { CardData = data });
    }

    /// <summary>Returns everything that the store sells, with the action that delivers it. New products of the mall are added here.</summary>
    private static IEnumerable<(int Product, Action<Deliveries> Deliver)> ListProducts(DesignTables tables)
    {
        var mall = tables.Get<MallInfoList>();
        return
        [
            .. mall._Mall_ProductInfoList.Select(static offer => Sell(offer.Value.pc_id, deliveries => deliveries.GiveGems(offer.Key, offer.Value))),
            .. mall._Mall_DailyCycleCardInfoList.Select(static offer => Sell(offer.Value.pc_id, deliveries => deliveries.GiveCard(offer.Key))),
            .. mall._Mall_GiftDailyInfoList.Select(static offer => Sell(offer.Value.pc_id, deliveries => deliveries.GiveStarterSet(offer.Key, offer.Value))),
            .. mall._Mall_TrigerGiftBagInfoList.Select(static offer => Sell(offer.Value.pc_id, deliveries => deliveries.GiveBag(offer.Key, offer.Value))),
            .. mall._Mall_BattlePassInfoList.Where(offer => offer.Key == tables.Get<BattlePassInfoList>()._List.GetValueOrDefault(PassArea.PassId)?.MallId)
                .Select(static offer => Sell(offer.Value.pc_id, static deliveries => deliveries.Session.Passes.OpenPremium())),
            .. mall._Mall_BattlePassInfoList.Where(offer => offer.Key == tables.Get<ArenaRankPassInfoList>()._ArenaRankPassInfo.MallId)
                .Select(static offer => Sell(offer.Value.pc_id, static deliveries => deliveries.Session.RaidPass.OpenPremium())),
            .. mall._Mall_BattlePassInfoList.Where(offer => offer.Key == tables.Get<TopArenaPassInfoList>()._TopArenaPassInfo.MallId)
                .Select(static offer => Sell(offer.Value.pc_id, static deliveries => deliveries.Session.PeakPass.OpenPremium())),
            .. mall._Mall_HeroRewardList.Where(offer => HeroGiftArea.IsOffered(tables, offer.Key))
                .Select(static offer => Sell(offer.Value.pc_id, deliveries => deliveries.Session.HeroGifts.OpenPremium(offer.Key))),
            .. mall._Mall_LordLvGiftInfoList.Where(offer => offer.Key == tables.Get<LordLvGiftInfoList>().MallId)
                .Select(static offer => Sell(offer.Value.pc_id, static deliveries => deliveries.Session.LevelGifts.OpenPremium())),
        ];

        static (int, Action<Deliveries>) Sell(int product, Action<Deliveries> deliver) => (product, deliver);
    }

    /// <summary>Returns what a purchase is worth in events that reward top-ups: the number of gems at the same price.</summary>
    private int WorthOf(int product)
    {
        const int smallGems = 60;
        const int largeGems = 300;
        int[] smallOnes = [1022, 1031, 1032, 1037]; // products that cost as much as the small pack of gems
        var gems = session.Tables.Get<MallInfoList>()._Mall_ProductInfoList.Values.FirstOrDefault(offer => offer.pc_id == product);
        return gems?.Token ?? (smallOnes.Contains(product) ? smallGems : largeGems);
    }

    /// <summary>Gives a pack of gems. The first purchase of each pack brings more.</summary>
    private void GiveGems(int id, Mall_ProductInfo gems)
    {
        var isFirst = !Player.Role.RechargeId.Contains(id);
        session.Purse.Gain(ResourceType.RT_Gem, gems.Token + (isFirst ? gems.TokenFirst : 0));
        if (isFirst)
        {
            Player.Role.RechargeId.Add(id);
        }
    }

    private void GiveStarterSet(int id, Mall_GiftDailyInfo starterSet)
    {
        session.Purse.Gain([.. starterSet.AwardItem, .. starterSet.AwardRes]);
        CountGift(ACTIVITY_TYPE.AtDailyGift, Activities.DailyGiftInfoList.FirstOrDefault(gift => gift.Value.MallId == id).Key);
    }

    /// <summary>Gives the content of a special offer.</summary>
    private void GiveBag(int id, Mall_TrigerGiftBagInfo bag)
    {
        session.Purse.Gain([.. bag.AwardItem, .. bag.AwardRes]);
        CountGift(ACTIVITY_TYPE.AtTrigerGift, Activities.TrigerGiftInfoList.FirstOrDefault(gift => gift.Value.Id == id).Key);
    }

    /// <summary>Counts the purchase of a gift. A special offer may have been made several times: the last one counts.</summary>
    private void CountGift(ACTIVITY_TYPE type, int id)
    {
        var gift = Player.Gifts.GiftDatas.LastOrDefault(gift => gift.GiftType == type && gift.GiftId == id);
        if (gift != null)
        {
            gift.BuyCount++;
        }
        session.Send(new MSG_RESP_ACTIVITY_BUY_GIFT { GiftType = type, GiftId = id, BuyCount = gift?.BuyCount ?? 1 });
    }

    private void UnlockFirstPurchaseGifts()
    {
        if (Player.FirstRecharge.GetFirstRechargeDay == 0)
        {
            Player.FirstRecharge.GetFirstRechargeDay = 1;
            Player.FirstRecharge.GetFirstRechargeTime = Now;
            session.Send(Player.FirstRecharge);
        }
    }
}
