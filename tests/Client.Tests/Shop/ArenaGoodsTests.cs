using Vantor.Sys.Activity;
using Vantor.Sys.Item;
using Vantor.Sys.Mall;
using Vantor.Tests.Activities;

namespace Vantor.Tests.Shop;

/// <summary>Tests what the mall sells to players of the arenas: gifts for their raid tier, and items for arena coins.</summary>
public sealed class ArenaGoodsTests : IDisposable
{
    private readonly TestGame _game = EventTestSteps.StartAtLevel14();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Players_get_the_gifts_for_their_raid_tier()
    {
        const int pointsForTier6 = 3000;
        const int dailySackForTier6 = 5871;
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player => player.PlunderArena.SeasonPoint = player.PlunderArena.MaxSeasonPoint = pointsForTier6);
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        _game.Pass(1);

        var gifts = MallSys.GetInstance().GetGiftBoxes();
        Assert.Equal(6, gifts.Count); // a daily sack for free, and five gifts for gems
        ActivitySys.GetInstance().RequestBuyDailyGift(gifts[0].GiftId);
        _game.Until(static () => ItemSys.GetInstance().GetItemCount(dailySackForTier6) == 1);
    }

    [Fact]
    public void Arena_shop_sells_goods_for_arena_coins()
    {
        const int coins = 2000;
        TestGame.Give(ResourceType.RT_Arena, coins);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.ArenaShop, null);
        _game.Until(() => _game.IsShown("MallPanel(Clone)"));
        _game.Until(() => _game.IsShown("Weekly1"));
        _game.Press("Weekly1"); // the first of the items that change every week
        _game.Until(() => _game.IsShown("Button_Purchase"));
        _game.Press("Button_Purchase");
        _game.Until(static () => PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Arena] < coins);
    }
}
