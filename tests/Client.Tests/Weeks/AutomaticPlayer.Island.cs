using BuildingMsg;
using ItemMsg;
using RaceGiftMsg;
using ShopMsg;
using Vantor.LocalServices;
using Vantor.Sys.Building;

namespace Vantor.Tests.Weeks;

/// <content>
/// The part about the island: resources, items, buildings, shops and new heroes. Its methods return whether the player has done anything.
/// The class is an automatic player, who uses the real local servers without a client.
/// </content>
internal sealed partial class AutomaticPlayer
{
    /// <summary>
    /// The core's level and the number of buildings when a kind of building couldn't be placed. The player only tries again after one of them has changed.
    /// </summary>
    private readonly Dictionary<int, (int Core, int Buildings)> _refusedAt = [];

    // The last days, counted from 1970, on which the player bought items and drew heroes.
    private long _lastShopDay;
    private long _lastDrawDay;

    private bool CollectResources()
    {
        // IndexId of the buildings that produce gold and crystal.
        const int mine = 2;
        const int well = 3;
        const int collectInterval = 303; // in seconds, a little more than the server requires
        const double clickSeconds = 2;
        foreach (var (index, type, last) in ((int, ResourceType, long)[])
            [(mine, ResourceType.RT_Gold, Player.Role.MiddleGoldBuildRefreshTm), (well, ResourceType.RT_Crystal, Player.Role.MiddleCrystalBuildRefreshTm)])
        {
            if (Now - last >= collectInterval && Amount(type) < Home.Capacity((int)type)) // the client refuses to collect into full storages
            {
                Request(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = index }, diaryEntry: "harvest");
                PassTime(clickSeconds);
                return true;
            }
        }
        return false;
    }

    /// <summary>Uses one kind of item. Items with gold or crystal are only used while less than half of the storage is full.</summary>
    private bool UseItems()
    {
        const double clickSeconds = 2;
        const int firstBuildingCard = 1_400_000; // the id of a card is this number plus the kind of building
        var items = Tables.Get<ItemInfoList>()._List;
        foreach (var item in Player.Items.Data.ToList())
        {
            if (!items.TryGetValue((int)item.ItemId, out var info))
            {
                continue;
            }
            var kind = (EM_SuperType)info.SuperType;
            var resource = kind == EM_SuperType.E_HangItem ? info.value5 : info.value1; // the type of resource that the item brings, if any
            // For boxes, value4 is the player level that they require. For echo stones, value2 is the number that is needed for a hero card.
            var count = kind switch
            {
                EM_SuperType.E_Res or EM_SuperType.E_HangItem when resource is (int)ResourceType.RT_Gold or (int)ResourceType.RT_Crystal => Amount((ResourceType)resource) < Home.Capacity(resource) / 2 ? 1 : 0,
                EM_SuperType.E_Box when Level < info.value4 => 0,
                EM_SuperType.E_BuildQueue when Player.Role.BuildQueueExperTime > Now => 0,
                EM_SuperType.E_HeroSoulStone => (int)item.Count / info.value2 * info.value2,
                EM_SuperType.E_Card or EM_SuperType.E_BuildQueue or EM_SuperType.E_GiftPack => 1,
                EM_SuperType.E_Res or EM_SuperType.E_Box or EM_SuperType.E_PlunderArenaAward_Shop => (int)item.Count,
                _ => 0,
            };
            // From a gift pack, the player chooses the card of the building with the lowest level.
            var chosenCard = kind == EM_SuperType.E_GiftPack ? info.GiftPackList.MinBy(gift => Home.LevelOf(gift.ItemId - firstBuildingCard))!.ItemId : 0;
            if (count > 0 && Request(new MSG_REQUEST_USE_ITEM { ItemId = item.ItemId, Count = (uint)count, SelectedItemId = (uint)chosenCard }, diaryEntry: "items"))
            {
                PassTime(clickSeconds);
                return true;
            }
        }
        return false;
    }

    private bool Build() => SpeedUpWork() || PlaceNew() || UpgradeByBuilders() || UpgradeByCards();

    /// <summary>Finishes a construction for free in its last minutes, or shortens it with hourglasses.</summary>
    private bool SpeedUpWork()
    {
        const double clickSeconds = 2;
        (int Item, int Seconds)[] hourglasses = [(5106, 28_800), (5105, 10_800), (5104, 3600), (5103, 900), (5102, 300), (5101, 60)];
        foreach (var building in Home.Buildings.Where(static building => building.DoneAt > 0).ToList())
        {
            var secondsLeft = building.DoneAt - Now;
            var hourglass = secondsLeft <= Construction.FreeSeconds ? default : hourglasses.FirstOrDefault(hourglass => Amount(hourglass.Item) > 0 && hourglass.Seconds <= secondsLeft);
            if (secondsLeft > Construction.FreeSeconds && hourglass.Item == 0)
            {
                continue;
            }
            var used = hourglass.Item == 0 ? null : new ITEM_INFO { ItemId = (uint)hourglass.Item, Count = (uint)Math.Min(Amount(hourglass.Item), secondsLeft / hourglass.Seconds) };
            Request(new MSG_REQUEST_CREATEBUILD { IndexId = building.IndexId, Flag = 1, ItemData = used }); // 1 speeds up the construction
            PassTime(clickSeconds);
            return true;
        }
        return false;
    }

    private bool PlaceNew()
    {
        const double dragSeconds = 6;
        const int gridSize = 60; // cells along a side of the island's grid
        var state = (Home.Core.Level, Home.Buildings.Count);
        foreach (var kind in Player.UnlockedBuildings.Data.Keys.Where(kind => Home.KindOf(kind).WhetherBuild == 1 && _refusedAt.GetValueOrDefault(kind) != state).ToList())
        {
            for (var cell = 0; cell < gridSize * gridSize; cell++)
            {
                var (x, y) = (cell % gridSize, cell / gridSize);
                var refusal = Home.Place(kind, x, y, out var placed);
                if (refusal == Refusal.None)
                {
                    Home.Buildings.Remove(placed); // this was only a test; the request places the building
                    Request(new MSG_REQUEST_CREATEBUILD { IndexId = -1, BuildingId = kind, PosX = (uint)x, PosY = (uint)y });
                    PassTime(dragSeconds);
                    return true;
                }
                if (refusal != Refusal.NoRoom)
                {
                    break;
                }
            }
            _refusedAt[kind] = state;
        }
        return false;
    }

    /// <summary>Upgrades the core if possible, otherwise the cheapest building that costs at most 30 % of the core's upgrade.</summary>
    private bool UpgradeByBuilders()
    {
        const double maxShare = 0.3; // of the gold that the core's upgrade costs
        if (Home.Buildings.Count(static building => building.DoneAt > 0) >= Construction.CountBuilders(IsOpen(Feature.SecondBuilder), Player.Role.BuildQueueExperTime > Now))
        {
            return false;
        }
        var core = Home.Core;
        var limit = Tables.Get<AccountInfoList>()._List[(short)Level].BuildLimit;
        // The levels of buildings count from 0, but the limit counts them from 1.
        var nextCore = core.DoneAt == 0 && core.Level + 2 <= limit ? Home.RowOf(core.BuildingId, core.Level + 1) : null;
        return (nextCore != null && Upgrade(core, nextCore))
            || Home.Buildings.Where(building => building != core && building.DoneAt == 0 && building.Level >= 0 && Construction.IsUpgradedByBuilders(Home.KindOf(building.BuildingId)))
                .Select(building => (Building: building, Row: Home.RowOf(building.BuildingId, building.Level + 1)))
                .Where(next => next.Row != null && (nextCore == null || next.Row.UpConsume_GOLD <= nextCore.UpConsume_GOLD * maxShare))
                .OrderBy(static next => next.Row!.UpConsume_GOLD).ToList().Exists(next => Upgrade(next.Building, next.Row!));
    }

    private bool Upgrade(PlacedBuilding building, BuildingLevelInfo next)
    {
        const double clickSeconds = 5;
        if (Amount(ResourceType.RT_Gold) < next.UpConsume_GOLD || Amount(ResourceType.RT_Crystal) < next.UpConsume_MAGIC)
        {
            return false;
        }
        Request(new MSG_REQUEST_CREATEBUILD { IndexId = building.IndexId, BuildingId = building.BuildingId }, diaryEntry: "builders");
        if (building.DoneAt == 0) // the server has refused
        {
            return false;
        }
        PassTime(clickSeconds);
        return true;
    }

    private bool UpgradeByCards()
    {
        const double clickSeconds = 4;
        foreach (var kind in Player.UnlockedBuildings.Data.Keys.OrderBy(Home.LevelOf).ToList())
        {
            if (Home.RowOf(kind, Home.LevelOf(kind) + 1)?.UpItem is [var cards, ..] && Amount(cards.ItemId) >= cards.Num && Request(new MSG_REQUEST_BUILD_LEVEL_UP { Id = kind }, diaryEntry: "cards"))
            {
                PassTime(clickSeconds);
                return true;
            }
        }
        return false;
    }

    /// <summary>Buys items that cost no gems, once a day.</summary>
    private bool Shop()
    {
        const double lookSeconds = 20;
        if (_lastShopDay == Now / _secondsADay || !IsOpen(Feature.TownShop))
        {
            return false;
        }
        _lastShopDay = Now / _secondsADay;
        foreach (var type in Enum.GetValues<SHOP_TYPE>().Where(static type => type != 0))
        {
            Request(new MSG_REQUEST_SHOP_LOAD { Type = type, Menu = MENU_TYPE.MtDaily }); // also loads the weekly and monthly items
            if (!Player.Shops.TryGetValue((int)type, out var shop))
            {
                continue;
            }
            (MENU_TYPE, IDictionary<uint, SHOP_ITEM>)[] shelves =
            [
                (MENU_TYPE.MtMonth, shop.MonthShop.ShopItem), (MENU_TYPE.MtWeekly, shop.WeeklyShop.ShopItem), (MENU_TYPE.MtDaily, shop.DailyShop.ShopItem),
            ];
            foreach (var (menu, shelf) in shelves)
            {
                foreach (var (slot, good) in shelf.Where(static good => (ResourceType)good.Value.Cost.ResourceType != ResourceType.RT_Gem).ToList())
                {
                    var left = good.Item.Count - good.SellCount;
                    // The player spends at most half of a resource on an item.
                    if (left > 0 && Amount((ResourceType)good.Cost.ResourceType) >= 2 * good.Cost.Count * left)
                    {
                        Request(new MSG_REQUEST_SHOP_ITEM_BUY { Type = type, Menu = menu, SlotId = slot, Count = left }, diaryEntry: "shops");
                    }
                }
            }
        }
        PassTime(lookSeconds);
        return true;
    }

    /// <summary>Draws heroes: first the free draw of the day, then with tickets, then for gems.</summary>
    private bool Draw()
    {
        const int ticket = 105;
        const int gemsForTen = 1350; // the price of ten draws
        const int gemReserve = 300; // gems that the player keeps
        const int firstPool = 1; // the heroes that can be drawn form several pools
        const double drawSeconds = 8;
        if (!IsOpen(Feature.CardDraw))
        {
            return false;
        }
        var isFree = _lastDrawDay != Now / _secondsADay;
        var drawsTen = Amount(ticket) >= 10 || (Amount(ticket) == 0 && Amount(ResourceType.RT_Gem) >= gemsForTen + gemReserve);
        if (!isFree && !drawsTen && Amount(ticket) == 0)
        {
            return false;
        }
        _lastDrawDay = Now / _secondsADay;
        Request(isFree ? new MSG_REQUEST_DRAW_HERO() : new MSG_REQUEST_DRAW_HERO { GiftId = firstPool, IsTenDraw = drawsTen }, "draws");
        PassTime(drawSeconds);
        return true;
    }
}
