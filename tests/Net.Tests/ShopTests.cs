using ShopMsg;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

public class ShopTests
{
    [Fact]
    public void Yesterdays_goods_can_no_longer_be_bought()
    {
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 100_000); // enough for a high level, at which the shop has more items
        player.Give(ResourceType.RT_Gem, 1000);
        var yesterdaysSlots = GetSlots();
        player.Clock.Pass(86_400);
        var gems = player.Resources[(int)ResourceType.RT_Gem];

        Assert.All(yesterdaysSlots, slot => Assert.Equal((int)ShopRetCode.Msg_Error_Shop_Invalid_Slot_Id, Buy(slot)));
        Assert.Equal(gems, player.Resources[(int)ResourceType.RT_Gem]);
        Assert.All(GetSlots(), slot => Assert.Equal(0, Buy(slot)));

        uint[] GetSlots() => [.. player.Ask(new MSG_REQUEST_SHOP_LOAD { Type = SHOP_TYPE.StDiamond, Menu = MENU_TYPE.MtDaily }, MSG_RESP_SHOP_LOAD.Parser).ShopInfo.DailyShop.ShopItem.Keys];

        int Buy(uint slot) => player.Ask(
            new MSG_REQUEST_SHOP_ITEM_BUY { Type = SHOP_TYPE.StDiamond, Menu = MENU_TYPE.MtDaily, SlotId = slot, Count = 1 }, MSG_RESP_SHOP_ITEM_BUY.Parser).RetCode;
    }

    [Fact]
    public void Some_goods_require_a_player_level()
    {
        // Cost is the resource to pay with: -1 is gold.
        var shelf = new ShopStock.Shelf { Goods = [new(Item: 5101, Count: 1, Cost: -1, Price: 10), new(Item: 5411, Count: 1, Cost: -1, Price: 10, Level: 14)] };
        var offered = shelf.Choose(offered: [], slots: 2, level: 13).ToList();
        Assert.Equal([5101u], offered.Select(static good => good.Item.ItemId));
        // Choose returns only what it adds to the goods that are already on offer.
        Assert.Equal([5411u], shelf.Choose(offered, slots: 2, level: 14).Select(static good => good.Item.ItemId));
    }
}
