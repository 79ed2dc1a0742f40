using Google.Protobuf.Collections;
using ShopMsg;

namespace Vantor.LocalServices;

/// <summary>The shops. Each has up to three shelves, whose items are replaced every day, every week or every month.</summary>
internal sealed class ShopArea : Area
{
    private const int _daysAWeek = 7;

    private static readonly ShopStock[] _shops = PlayerStore.ReadEmbedded<ShopStock[]>("shops.json");

    public ShopArea(Session session)
        : base(session)
    {
        // The client sends a request for each shelf that Menu lists. One shelf is enough, because Load returns all shelves of the shop.
        On<MSG_REQUEST_SHOP_CATEGORIES_LOAD>(_ => Send(new MSG_RESP_SHOP_CATEGORIES_LOAD { Categories = { _shops.Where(IsOpen).Select(static shop => new SHOP_CATEGORIES { Type = shop.Shop, Menu = { MENU_TYPE.MtDaily } }) } }));
        On<MSG_REQUEST_SHOP_LOAD>(request => Send(Load(request)));
        On<MSG_REQUEST_SHOP_REFRESH>(request => Send(new MSG_RESP_SHOP_REFRESH { Type = request.Type, Menu = request.Menu, RefreshType = request.RefreshType, RetCode = (int)Refresh(request.RefreshType) }));
        On<MSG_REQUEST_SHOP_ITEM_BUY>(request => Send(new MSG_RESP_SHOP_ITEM_BUY { RetCode = (int)Buy(request), Type = request.Type, Menu = request.Menu, SlotId = request.SlotId, Count = request.Count }));
    }

    /// <summary>Tells the client whether the gem shop has something for free. Repeats this each midnight, when new items come.</summary>
    public override void Enter()
    {
        var hasFreeItem = UpdateOffer(Array.Find(_shops, static shop => shop.Shop == SHOP_TYPE.StDiamond)!).DailyShop.ShopItem.Values.Any(static item => item.Cost.Count == 0 && item.SellCount < item.Item.Count);
        Send(new MSG_NOTICE_SHOP_INFO { DiamondHint = hasFreeItem ? 1u : 0 });
        Later(ServerClock.SecondsADay - (Clock.Seconds % ServerClock.SecondsADay), Enter);
    }

    private bool IsOpen(ShopStock shop) =>
        (shop.Feature == 0 || Features.IsOpen(Tables, Player, (FunctionOpenType)shop.Feature)) && (shop.Shop != SHOP_TYPE.StGuild || Player.Guild.GuildId != 0);

    private ShopStock? Find(SHOP_TYPE type) => Array.Find(_shops, shop => shop.Shop == type && IsOpen(shop));

    /// <summary>Returns the items of all shelves of a shop, even if the client has asked for only one.</summary>
    private MSG_RESP_SHOP_LOAD Load(MSG_REQUEST_SHOP_LOAD request) => Find(request.Type) is { } shop
        ? new() { Type = request.Type, Menu = request.Menu, ShopInfo = UpdateOffer(shop) }
        : new() { Type = request.Type, Menu = request.Menu, RetCode = (int)ShopRetCode.Msg_Error_Shop_Invalid_Type };

    /// <summary>Answers a request for new items. Refuses to replace items before they expire.</summary>
    private static ShopRetCode Refresh(REFRESH_TYPE type) => type switch
    {
        REFRESH_TYPE.RtAuto => ShopRetCode.Msg_Error_Shop_None,
        REFRESH_TYPE.RtFree => ShopRetCode.Msg_Error_Shop_Free_Use_Up,
        REFRESH_TYPE.RtPay => ShopRetCode.Msg_Error_Shop_Pay_Use_Up,
        _ => ShopRetCode.Msg_Error_Shop_Invalid_Refresh_Type,
    };

    /// <summary>Replaces the expired items of a shop, and returns everything that the shop sells.</summary>
    private SHOP_INFO UpdateOffer(ShopStock shop)
    {
        if (!Player.Shops.TryGetValue((int)shop.Shop, out var offer))
        {
            Player.Shops[(int)shop.Shop] = offer = new SHOP_INFO { Type = shop.Shop, DailyShop = new(), WeeklyShop = new(), MonthShop = new() };
        }
        offer.BuyFlag = shop.CanChooseCount ? 1u : 0;
        offer.DailyAvailable = shop.Daily != null;
        offer.MonthAvailable = shop.Monthly != null;
        var today = Clock.Today;
        var date = DateTime.UnixEpoch.AddDays(today);
        var weekday = ((int)date.DayOfWeek + _daysAWeek - 1) % _daysAWeek; // 0 is Monday
        offer.DailyShop.ExpireAt = Fill(shop.Shop, shop.Daily, offer.DailyShop.ShopItem, offer.DailyShop.ExpireAt, today + 1);
        offer.WeeklyShop.ExpireAt = Fill(shop.Shop, shop.Weekly, offer.WeeklyShop.ShopItem, offer.WeeklyShop.ExpireAt, today + _daysAWeek - weekday);
        offer.MonthShop.ExpireAt = Fill(shop.Shop, shop.Monthly, offer.MonthShop.ShopItem, offer.MonthShop.ExpireAt, today + DateTime.DaysInMonth(date.Year, date.Month) + 1 - date.Day);
        offer.WeeklyAvailable = offer.WeeklyShop.ShopItem.Count > 0; // a weekly shelf stays empty while all its items need a higher level
        (offer.DailyShop.Number, offer.DailyShop.MaxNumber) = (offer.DailyShop.ShopItem.Count, offer.DailyShop.ShopItem.Count + CountLockedSlots(shop.Shop, shop.Daily));
        (offer.WeeklyShop.Number, offer.WeeklyShop.MaxNumber) = (offer.WeeklyShop.ShopItem.Count, offer.WeeklyShop.ShopItem.Count + CountLockedSlots(shop.Shop, shop.Weekly));
        (offer.MonthShop.Number, offer.MonthShop.MaxNumber) = (offer.MonthShop.ShopItem.Count, offer.MonthShop.ShopItem.Count + CountLockedSlots(shop.Shop, shop.Monthly));
        return offer;
    }

    /// <summary>
    /// Replaces the items of a shelf if they have expired, and fills its free slots. Returns when the items expire. New items get new slot numbers, so that
    /// a player who still sees the old items can't buy the wrong ones.
    /// </summary>
    /// <param name="refreshDay">The next day on which new items come, counted from 1970.</param>
    private ulong Fill(SHOP_TYPE shop, ShopStock.Shelf? shelf, MapField<uint, SHOP_ITEM> items, ulong expires, long refreshDay)
    {
        if (shelf == null)
        {
            return expires;
        }
        var lastSlot = items.Keys.DefaultIfEmpty(0u).Max();
        // If the items expire long after the next refresh, their time was saved while the device's clock was wrong.
        var isOld = expires <= (ulong)Clock.Seconds || expires > (ulong)((refreshDay + 1) * ServerClock.SecondsADay);
        if (isOld)
        {
            items.Clear();
        }
        foreach (var item in shelf.Choose([.. items.Values], shelf.Number - CountLockedSlots(shop, shelf), Player.Role.Level))
        {
            items[++lastSlot] = item;
        }
        foreach (var item in items.Values.Where(item => IsOwnedLook(item.Item.ItemId)))
        {
            item.SellCount = item.Item.Count; // the player couldn't use another one, so it counts as sold out
        }
        return isOld ? (ulong)(refreshDay * ServerClock.SecondsADay) : expires;
    }

    /// <summary>Whether an item unlocks a look of the island that the player already has without a time limit.</summary>
    private bool IsOwnedLook(uint item) => Tables.Get<SkinSysInfoList>()._List.Values.SelectMany(static type => type.IslandSkinList)
        .Where(look => Player.Role.SkinInfo.Any(owned => owned.KeyId == look.IslandsId && owned.ExpireTime < 1))
        .Any(look => look.SkinItemInfoDic.Values.Any(price => price.ActivationItem == item));

    /// <summary>Returns how many slots of a shelf open only at a higher level of the player.</summary>
    private int CountLockedSlots(SHOP_TYPE shop, ShopStock.Shelf? shelf)
    {
        var higherLevels = Tables.Get<ShopInfoList>()._List[(int)shop]._List.Where(level => level.Key > Player.Role.Level).ToList();
        return Enumerable.Range(1, shelf?.Number ?? 0).Count(slot => higherLevels.Exists(level => IsClosedBelow(level.Value, slot)));

        static bool IsClosedBelow(ShopLevelInfo level, int slot) => slot > level.Number;
    }

    private ShopRetCode Buy(MSG_REQUEST_SHOP_ITEM_BUY request)
    {
        if (Find(request.Type) is not { } shop)
        {
            return ShopRetCode.Msg_Error_Shop_Invalid_Type;
        }
        var offer = UpdateOffer(shop);
        var shelf = request.Menu switch
        {
            MENU_TYPE.MtDaily => offer.DailyShop.ShopItem,
            MENU_TYPE.MtWeekly => offer.WeeklyShop.ShopItem,
            MENU_TYPE.MtMonth => offer.MonthShop.ShopItem,
            _ => null,
        };
        if (shelf == null || !shelf.TryGetValue(request.SlotId, out var item))
        {
            return shelf == null ? ShopRetCode.Msg_Error_Shop_Invalid_Menu : ShopRetCode.Msg_Error_Shop_Invalid_Slot_Id;
        }
        var remaining = item.Item.Count - item.SellCount;
        if (remaining == 0)
        {
            return ShopRetCode.Msg_Error_Shop_Sell_Out;
        }
        // Without CanChooseCount, the player has to buy everything that is left of the item.
        if (request.Count == 0 || request.Count > remaining || (!shop.CanChooseCount && request.Count != remaining))
        {
            return ShopRetCode.Msg_Error_Shop_Invalid_Buy_Count;
        }
        if (!Purse.Pay((ResourceType)item.Cost.ResourceType, (int)(item.Cost.Count * request.Count)))
        {
            return ShopRetCode.Msg_Error_Shop_Not_Enough_Res;
        }
        item.SellCount += request.Count;
        Purse.Gain(new QuestReward { ItemId = (int)item.Item.ItemId, Num = (int)request.Count });
        return ShopRetCode.Msg_Error_Shop_None;
    }
}
