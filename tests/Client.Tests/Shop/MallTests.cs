using Vantor.Sys.Activity;
using Vantor.Sys.Item;
using Vantor.Sys.Mall;
using Vantor.Sys.Player;
using Vantor.Tools;
using Vantor.UI.Mgr;

namespace Vantor.Tests.Shop;

/// <summary>What players buy and take in the mall, and what the servers make of it.</summary>
public sealed class MallTests
{
    private const int _gems = -2;
    private const int _gold = -1;
    private const int _experience = -10;

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    [Fact]
    public void Free_gifts_wait_behind_the_red_dot_and_are_given_once()
    {
        using var game = InMall();
        game.Press("Btn_Free");
        game.Until(() => ItemSys.GetInstance().GetItemCount(5821) == 1);
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        game.Press(Key.Escape);
        game.Pass(2);
        Assert.True(game.IsShown("Text_Time")); // until tomorrow
        ActivitySys.GetInstance().RequestBuyDailyGift(1);
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal(1, ItemSys.GetInstance().GetItemCount(5821));

        var before = Gems;
        game.Press("Button_Tab5");
        DailyCycleCardSys.GetInstance().RequestBuyDailyCycleCard(37);
        game.Until(() => Gems == before + 40);
        DailyCycleCardSys.GetInstance().RequestGetCardReward(37);
        DailyCycleCardSys.GetInstance().RequestBuyDailyCycleCard(37);
        game.Pass(1);
        Assert.Equal(before + 40, Gems);
        game.Press(Key.Escape);
        game.Pass(1);
        Assert.False(game.IsShown("Image_Mall_Flag"));

        game.Clock.Pass(86_400);
        game.Until(() => game.IsShown("Image_Mall_Flag"));
    }

    [Fact]
    public void Gems_fill_the_storage_as_far_as_they_go()
    {
        using var game = InMall();
        game.Server!.Game.Give(User, _gems, 100);
        game.Until(() => Gems == 150);
        game.Press("Button_Tab3");
        game.Press("Btn_Buy"); // fills up the crystal
        game.Until(() => game.IsShown("Button_Confirm"));
        game.Press("Button_Confirm");
        game.Pass(1);
        Assert.Equal(150u, Gems); // that was too much

        MallSys.GetInstance().RequestBuy(1);
        game.Until(() => Gems == 150 - 54);
        game.Until(() => PlayerSys.GetInstance().GetPlayerResource().Gold == 1500 + 1600);
    }

    [Fact]
    public void A_purchase_is_delivered_once_and_never_lost()
    {
        using var game = InMall();
        game.Press("Button_Tab2");
        game.Press("Btn_Buy");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        Assert.Contains("nothing is charged", game.TextOf("Text_Message"), StringComparison.Ordinal);
        game.Press("Btn_Ok");
        game.Until(() => Gems == 50 + (2 * 6480)); // the first one counts twice
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        Assert.True(MallSys.GetInstance().HasBuy(6));
        Assert.Equal(1, ActivitySys.GetInstance().FirstRechargeFlag);

        var order = $"/order?number={Guid.NewGuid()}&user={User}&product=1001";
        for (var time = 0; time < 2; time++)
        {
            using var request = new WebRequest(BuildSettings.Get("StoreServer") + order, "POST").Send();
            game.Until(() => request.IsDone);
            Assert.True(request.IsSuccess);
        }
        game.Pass(1);
        Assert.Equal(50u + (2 * 6480) + 120, Gems);

        // The store has taken an order, and then everything ends.
        game.StopServer();
        File.WriteAllText(Path.Combine(Folders.Data, "server", "orders", Guid.NewGuid().ToString("N")), $"{User} 1001");
        game.StartServer();
        game.Restart();
        game.Until(() => game.IsShown("Canvas_Main(Clone)") && !game.IsShown("LoginLoader(Clone)"));
        Assert.Equal(50u + (2 * 6480) + 180, Gems);
        Assert.Empty(Directory.GetFiles(Path.Combine(Folders.Data, "server", "orders")));
    }

    [Fact]
    public void A_level_brings_an_offer_that_stands_for_a_while()
    {
        using var game = AtLevel(15);
        game.Until(() => game.IsShown("TrigerGiftBagPanel(Clone)"));
        var before = Gems;
        game.Press("Button_Close");
        game.Until(() => game.IsShown("UnLockNewBuildingPanel(Clone)"));
        UIMgr.instance.CloseAll(false);
        game.Pass(1);
        game.Press("Btn_TrigerGift(Clone)");
        game.Pass(1);
        game.Press("Btn_Buy");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press("Btn_Ok");
        game.Until(() => Gems == before + 300);
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        Assert.False(game.IsShown("Btn_TrigerGift(Clone)"));

        ActivitySys.GetInstance().CheckItemTrigerGift(_gold);
        game.Until(() => ActivitySys.GetInstance().GetTrigerGiftData().Count == 1);
        game.Clock.Pass(7200);
        game.Until(() => !game.IsShown("Btn_TrigerGift(Clone)"));
    }

    private static TestGame AtLevel(int level)
    {
        var game = TestGame.Playing();
        game.Server!.Game.Give(User, _experience, level == 4 ? 310 : 7200);
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level == level);
        return game;
    }

    private static TestGame InMall()
    {
        var game = AtLevel(4);
        game.Until(() => game.IsShown("Image_Mall_Flag"));
        game.Pass(1);
        game.Press("Button_Mall");
        game.Until(() => game.IsShown("MallPanel(Clone)"));
        game.Pass(1);
        return game;
    }
}
