using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>Gives the player what was bought in the store, each purchase once.</summary>
internal sealed class Deliveries(Session session)
{
    private PlayerState Player => session.Player;

    /// <summary>The session, for the functions in <see cref="ListProducts"/>.</summary>
    private Session Session => session;

    private ActivityInfo Activities => session.Tables.Get<ActivityInfo>();

    private long Now => session.Clock.Seconds;

    public static bool IsProduct(DesignTables tables, int product) => ListProducts(tables).Any(offer => offer.Product == product);

    /// <summary>
    /// Whether the player can still buy a product. Of the packs of gems, only the smallest can be bought, once a day, because everything in this store is
    /// free.
    /// </summary>
    public static bool CanBuy(DesignTables tables, PlayerState player, int product, long now)
    {
        var mall = tables.Get<MallInfoList>();
        var gemPacks = mall._Mall_ProductInfoList.Values;
        if (gemPacks.FirstOrDefault(pack => pack.pc_id == product) is { } gemPack)
        {
            var isSmallest = gemPack.Token == gemPacks.Min(static pack => pack.Token);
            return isSmallest && !player.Orders.Exists(order => order.Product == product && ServerClock.DayOf(order.Time) == ServerClock.DayOf(now));
        }
        var mallId = mall._Mall_GiftDailyInfoList.FirstOrDefault(offer => offer.Value.pc_id == product).Key; // 0 if the product isn't a starter set
        var (giftId, starterSet) = tables.Get<ActivityInfo>().DailyGiftInfoList.FirstOrDefault(entry => mallId > 0 && entry.Value.MallId == mallId);
        if (starterSet is not { LimitNum: > 0 }) // no limit
        {
            return true;
        }
        var delivered = player.Gifts.GiftDatas.FirstOrDefault(data => data.GiftType == ACTIVITY_TYPE.AtDailyGift && data.GiftId == giftId)?.BuyCount ?? 0;
        var undelivered = player.Orders.Count(order => order.Product == product && !order.IsDelivered);
        return delivered + undelivered < starterSet.LimitNum;
    }

    /// <summary>
    /// Delivers all purchases that weren't delivered yet. Returns whether anything was delivered. Purchases of products that are missing in the tables are
    /// kept.
    /// </summary>
    public bool Deliver()
    {
        var orders = Player.Orders.FindAll(static order => !order.IsDelivered);
        if (orders.Count == 0)
        {
            return false;
        }
        var deliveryActions = ListProducts(session.Tables).ToLookup(static offer => offer.Product, static offer => offer.Deliver);
        foreach (var order in orders.Where(order => deliveryActions.Contains(order.Product)))
        {
            order.IsDelivered = true;
            var deliver = deliveryActions[order.Product].First();
            deliver(this);
            UnlockFirstTopUpGifts();
            session.EventWeeks.CountTopUp(WorthOf(order.Product));
        }
        return orders.Exists(static order => order.IsDelivered);
    }

    /// <summary>
    /// Gives the player a weekly or monthly card and its first reward. If an earlier card of this kind is still running, gives all rewards of the new card
    /// at once instead.
    /// </summary>
    /// <param name="card">The card's id in the mall.</param>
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
        // If the device's clock is wrong, the old card may still be running. It is only removed when it has certainly ended.
        foreach (var old in cards.CardDatas.Where(known => known.MallId == card && !CardArea.IsRunning(known, days.Count, session.Clock.TrustedSeconds)).ToList())
        {
            cards.CardDatas.Remove(old);
        }
        var newCard = new ST_CARD_DATA { MallId = card, BuyTime = Now, LastGetRewardTime = Now };
        cards.CardDatas.Add(newCard);
        session.Purse.Gain(days.Find(static day => day.Days == 1)?.RewardList ?? []);
        session.Send(new MSG_NOTICE_DAILY_CYCLE_CARD_DATA { CardData = newCard });
    }

    /// <summary>Returns the store's products, with the action that delivers each. To sell a new kind of product, add its table here.</summary>
    private static IEnumerable<(int Product, Action<Deliveries> Deliver)> ListProducts(DesignTables tables)
    {
        var mall = tables.Get<MallInfoList>();
        return
        [
            .. mall._Mall_ProductInfoList.Select(static offer => CreateOffer(offer.Value.pc_id, deliveries => deliveries.GiveGems(offer.Key, offer.Value))),
            .. mall._Mall_DailyCycleCardInfoList.Select(static offer => CreateOffer(offer.Value.pc_id, deliveries => deliveries.GiveCard(offer.Key))),
            .. mall._Mall_GiftDailyInfoList.Select(static offer => CreateOffer(offer.Value.pc_id, deliveries => deliveries.GiveStarterSet(offer.Key, offer.Value))),
            .. mall._Mall_TrigerGiftBagInfoList.Select(static offer => CreateOffer(offer.Value.pc_id, deliveries => deliveries.GiveSpecialOffer(offer.Key, offer.Value))),
            .. mall._Mall_BattlePassInfoList.Where(offer => offer.Key == tables.Get<BattlePassInfoList>()._List.GetValueOrDefault(PassArea.PassId)?.MallId)
                .Select(static offer => CreateOffer(offer.Value.pc_id, static deliveries => deliveries.Session.Passes.UnlockPremium())),
            .. mall._Mall_BattlePassInfoList.Where(offer => offer.Key == tables.Get<ArenaRankPassInfoList>()._ArenaRankPassInfo.MallId)
                .Select(static offer => CreateOffer(offer.Value.pc_id, static deliveries => deliveries.Session.RaidPass.UnlockPremium())),
            .. mall._Mall_BattlePassInfoList.Where(offer => offer.Key == tables.Get<TopArenaPassInfoList>()._TopArenaPassInfo.MallId)
                .Select(static offer => CreateOffer(offer.Value.pc_id, static deliveries => deliveries.Session.PeakPass.UnlockPremium())),
            .. mall._Mall_HeroRewardList.Where(offer => HeroGiftArea.UnlocksPremium(tables, offer.Key))
                .Select(static offer => CreateOffer(offer.Value.pc_id, deliveries => deliveries.Session.HeroGifts.UnlockPremium(offer.Key))),
            .. mall._Mall_LordLvGiftInfoList.Where(offer => offer.Key == tables.Get<LordLvGiftInfoList>().MallId)
                .Select(static offer => CreateOffer(offer.Value.pc_id, static deliveries => deliveries.Session.LevelGifts.UnlockPremium())),
        ];

        static (int, Action<Deliveries>) CreateOffer(int product, Action<Deliveries> deliver) => (product, deliver);
    }

    /// <summary>Returns how many gems cost as much as a product. Events that reward purchases count these gems.</summary>
    private int WorthOf(int product)
    {
        const int gemsInSmallestPack = 60;
        const int gemsInSecondPack = 300;
        // These products cost as much as the smallest pack of gems. All others, apart from packs of gems, cost as much as the second smallest pack.
        int[] cheapProducts = [1022, 1031, 1032, 1037];
        var gemPack = session.Tables.Get<MallInfoList>()._Mall_ProductInfoList.Values.FirstOrDefault(offer => offer.pc_id == product);
        return gemPack?.Token ?? (cheapProducts.Contains(product) ? gemsInSmallestPack : gemsInSecondPack);
    }

    /// <summary>Gives a pack of gems. The first purchase of each pack brings more.</summary>
    private void GiveGems(int id, Mall_ProductInfo gemPack)
    {
        var isFirst = !Player.Role.RechargeId.Contains(id);
        session.Purse.Gain(ResourceType.RT_Gem, gemPack.Token + (isFirst ? gemPack.TokenFirst : 0));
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
    private void GiveSpecialOffer(int id, Mall_TrigerGiftBagInfo offer)
    {
        session.Purse.Gain([.. offer.AwardItem, .. offer.AwardRes]);
        CountGift(ACTIVITY_TYPE.AtTrigerGift, Activities.TrigerGiftInfoList.FirstOrDefault(gift => gift.Value.Id == id).Key);
    }

    /// <summary>Counts the purchase of a gift, and tells the client. If the gift was offered several times, the latest offer counts as bought.</summary>
    private void CountGift(ACTIVITY_TYPE type, int id)
    {
        var gift = Player.Gifts.GiftDatas.LastOrDefault(gift => gift.GiftType == type && gift.GiftId == id);
        if (gift != null)
        {
            gift.BuyCount++;
        }
        session.Send(new MSG_RESP_ACTIVITY_BUY_GIFT { GiftType = type, GiftId = id, BuyCount = gift?.BuyCount ?? 1 });
    }

    /// <summary>Unlocks the gifts for the first top-up, which is the player's first purchase of any product. Does nothing after later purchases.</summary>
    private void UnlockFirstTopUpGifts()
    {
        if (Player.FirstRecharge.GetFirstRechargeDay == 0)
        {
            Player.FirstRecharge.GetFirstRechargeDay = 1;
            Player.FirstRecharge.GetFirstRechargeTime = Now;
            session.Send(Player.FirstRecharge);
        }
    }
}
