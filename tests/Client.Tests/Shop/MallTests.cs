using AccountMsg;
using ActivityMsg;
using Assets.Scripts.Sys.Guild;
using ShopMsg;
using Vantor.Game.Map;
using Vantor.LocalServices;
using Vantor.Net;
using Vantor.Sys.Activity;
using Vantor.Sys.Building;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Sys.Mall;
using Vantor.Sys.Shop;
using Vantor.Tests.Activities;
using Vantor.Tests.Guild;
using Vantor.Tools;
using Vantor.UI;
using Vantor.UI.Activity.TrigerGiftBag;
using Vantor.UI.Build;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Guide;
using Vantor.UI.Item;
using Vantor.UI.Mall;
using Vantor.UI.Shop;

namespace Vantor.Tests.Shop;

/// <summary>Tests the mall: purchases, free gifts, offers, shops and passes, and the servers' checks.</summary>
public sealed class MallTests
{
    // The mall's tabs are called Button_Tab1 (gifts), 2 (gems), 3 (resources), 4 (shops), 5 (cards), 7 (passes) and 8 (starter sets).
    // The shops are Btn_Type1 (town), 2 (arena), 3 (guild), 4 (gems) and 5 (friendship points).

    // Item ids of resources, which are always negative.
    private const int _gems = -2;
    private const int _gold = -1;
    private const int _friendship = -13;
    // Items.
    private const int _dailySack = 5821; // the free gift of the day
    private const int _hourglass = 5101;
    // Ids in the mall's tables: a card that gives gems for a week, and a box of resources that costs gems.
    private const int _weeklyCard = 37;
    private const int _resourceBoxOffer = 11;
    // A special offer, which opens by itself and is only valid for a limited time.
    private const int _specialOffer = 4;
    // Products of the store: the smallest and the largest pack of gems, and the cards for a week and a month.
    private const int _smallestPack = 1001;
    private const int _largestPack = 1006;
    private const int _weeklyCardProduct = 1037;
    private const int _monthlyCardProduct = 1038;
    // Gems in the smallest pack, and gems that the weekly card gives each day.
    private const int _gemsInSmallestPack = 60;
    private const int _gemsOfWeeklyCard = 40;
    // What a new player has.
    private const uint _firstGems = 50;
    private const uint _firstGold = 1500;
    // Status codes of the store.
    private const int _ok = 200;
    private const int _refused = 409;

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static ulong UserId => PlayerSys.GetInstance().GetUserId();

    [Fact]
    public void Free_gifts_have_a_red_dot_and_are_given_once()
    {
        using var game = InMall();
        game.Press("Btn_Free");
        game.Until(() => ItemSys.GetInstance().GetItemCount(_dailySack) == 1);
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        UIMgr.instance.CloseFirstPanel();
        game.Pass(2);
        Assert.True(game.IsShown("Text_Time")); // until the next free gift
        ActivitySys.GetInstance().RequestBuyDailyGift(1); // the free gift again, which is refused
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal(1, ItemSys.GetInstance().GetItemCount(_dailySack));

        var gemsBefore = Gems;
        game.Press("Button_Tab5");
        DailyCycleCardSys.GetInstance().RequestBuyDailyCycleCard(_weeklyCard);
        game.Until(() => Gems == gemsBefore + _gemsOfWeeklyCard);
        DailyCycleCardSys.GetInstance().RequestGetCardReward(_weeklyCard); // refused: the purchase included the gems of the first day
        DailyCycleCardSys.GetInstance().RequestBuyDailyCycleCard(_weeklyCard); // refused: only the first card is free
        game.Pass(1);
        Assert.Equal(gemsBefore + _gemsOfWeeklyCard, Gems);
        var hasReward = true;
        UIMgr.instance.OpenPanel<MallPanel>().MallPanelCloseEvent += reportedValue => hasReward = reportedValue;
        game.Press(Key.Escape);
        game.Pass(1);
        Assert.False(hasReward || game.IsShown("Image_Mall_Flag"));

        game.Clock.Pass(86_400);
        game.Until(() => game.IsShown("Image_Mall_Flag"));
    }

    [Fact]
    public void Back_key_closes_what_is_above_the_mall_then_the_mall()
    {
        using var game = InMall();
        var answer = ConfirmPanel.ConfirmPanelResult.OK;
        UIMgr.instance.OpenPanel<RewardInfo>();
        MessagePanelMgr.GetInstance().ShowConfirmPanel("Buy it?", (result, _, _) => answer = result);
        game.Pass(1);

        foreach (var open in (string[][])[["MallPanel(Clone)", "RewardTip(Clone)"], ["MallPanel(Clone)"], []])
        {
            game.Press(Key.Escape);
            game.Pass(1);
            Assert.Equal(open, (string[])[.. new[] { "MallPanel(Clone)", "RewardTip(Clone)", "ConfirmPanel(Clone)" }.Where(game.IsShown)]);
        }
        Assert.Equal(ConfirmPanel.ConfirmPanelResult.NONE, answer);
    }

    [Fact]
    public void Resource_box_holds_an_hour_of_production()
    {
        const int box = 5822;
        using var game = InMall();
        game.Server!.Game.GiveItem(UserId, _gems, 10);
        game.Until(() => Gems == _firstGems + 10);
        ActivitySys.GetInstance().RequestBuyDailyGift(_resourceBoxOffer);
        game.Until(() => ItemSys.GetInstance().GetItemCount(box) == 1);
        Assert.Equal(0u, Gems);
        var (goldBefore, goldPerHour) = (PlayerSys.GetInstance().GetPlayerResource().Gold, ResourceBuildingSys.GetInstance().GetProductivityHour(ResourceType.RT_Gold));
        ItemSys.GetInstance().RequestUseItem(box, 1, 0);
        game.Until(() => PlayerSys.GetInstance().GetPlayerResource().Gold > goldBefore);
        Assert.Equal(goldBefore + goldPerHour, PlayerSys.GetInstance().GetPlayerResource().Gold);

        game.Clock.Pass(86_400); // the player can buy one box a day
        game.Server!.Game.GiveItem(UserId, _gems, 60);
        game.Until(() => ActivitySys.GetInstance().GetDailyGift(_resourceBoxOffer)!.BuyCount == 0 && Gems >= 60);
        ActivitySys.GetInstance().RequestBuyDailyGift(_resourceBoxOffer);
        game.Until(() => ItemSys.GetInstance().GetItemCount(box) == 1);
    }

    [Fact]
    public void Gift_for_gems_is_only_bought_if_the_player_agrees()
    {
        const int buildersContract = 5111; // the first gift after the free one; costs all the gems that the player has at first
        using var game = InMall();
        game.Press("Item1/Btn_Buy");
        game.Until(() => game.IsShown("BuyResourcePanel(Clone)"));
        Assert.Equal("Spend 50 gems on Builder's contract (1\u00a0day)?", game.TextOf("Text_Msg"));
        game.Press("BuyResourcePanel(Clone)/Btn_Close");
        game.Pass(1);
        Assert.Equal(_firstGems, Gems);

        game.Press("Item1/Btn_Buy");
        game.Until(() => game.IsShown("BuyResourcePanel(Clone)"));
        game.Press("BuyResourcePanel(Clone)/Btn_Buy");
        game.Until(() => ItemSys.GetInstance().GetItemCount(buildersContract) == 1);
        Assert.Equal(0u, Gems);
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        game.Press("Btn_Open"); // leads to the bag, where the contract is selected
        game.Until(() => game.IsShown("Btn_Used"));
        game.Press("Btn_Used");
        game.Until(static () => BuildingSys.GetInstance().GetBuildQueueExperTime() > 0, "another builder");
    }

    [Fact]
    public void Resources_are_sold_only_for_enough_gems()
    {
        using var game = InMall();
        game.Server!.Game.GiveItem(UserId, _gems, 100);
        game.Until(() => Gems == _firstGems + 100);
        game.Press("Button_Tab3");
        game.Press("Btn_Buy"); // the offer that would fill the crystal storage
        game.Until(() => game.IsShown("Button_Confirm"));
        game.Press("Button_Confirm");
        game.Pass(1);
        Assert.Equal(_firstGems + 100, Gems); // refused: too expensive

        const int fifthOfGoldStorage = 1; // an offer: as much gold as a fifth of the storage holds
        MallSys.GetInstance().RequestBuy(fifthOfGoldStorage);
        Scene.FindAll<Button>().First(static button => button.Owner.Name == "Btn_Buy" && button.Interactable).Click(); // asks nothing before the answer
        var gold = ResourceBuildingSys.GetInstance().GetResourceStoreInfo(ResourceType.RT_Gold).MaxValue / 5;
        game.Until(() => PlayerSys.GetInstance().GetPlayerResource().Gold == _firstGold + gold);
        Assert.Equal(_firstGems + 100 - Math.Ceiling(gold / 30.0), Gems); // 30 gold cost one gem
        Assert.False(game.IsShown("Button_Confirm"));
    }

    [Fact]
    public void Purchase_is_delivered_once()
    {
        using var game = InMall();
        game.Press("Button_Tab2");
        Assert.Equal(("Practice: free", "Not for sale"), (game.TextOf("Item0/Btn_Buy"), game.TextOf("Item5/Btn_Buy")));
        game.Press("Item5/Btn_Buy");
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.StartsWith("The practice store doesn't sell this pack.", game.TextOf("Text_Msg1"), StringComparison.Ordinal);
        Assert.Equal(_refused, Order(game, _largestPack));
        game.Press("Item0/Btn_Buy");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        Assert.Contains("nothing is charged.\nYou can have one pack of gems a day.", game.TextOf("Text_Message"), StringComparison.Ordinal);
        game.Press("Btn_Ok");
        game.Until(() => Gems == _firstGems + (2 * _gemsInSmallestPack)); // the first purchase gives twice the gems
        game.Until(() => game.TextOf("RewardTip(Clone)/Text_Num") == $"{2 * _gemsInSmallestPack}");
        Assert.True(MallSys.GetInstance().HasBuy(1)); // the smallest pack, which has the id 1 in the mall's tables
        Assert.Equal(1, ActivitySys.GetInstance().FirstRechargeFlag); // the first gift for topping up can be claimed

        Assert.Equal(_refused, Order(game, _smallestPack)); // only one pack of gems a day
        game.Press(Key.Escape);
        game.Until(() => !game.IsShown("RewardTip(Clone)"));
        Assert.Equal("More tomorrow", game.TextOf("Item0/Btn_Buy"));
        Assert.False(game.IsShown("Item0/GO_TL")); // the extra gems of the first purchase
        game.Press("Item0/Btn_Buy");
        game.WaitForMessage("The practice store has given you this already. Gems come once a day.");
        Assert.False(game.IsShown("ConfirmPanel(Clone)"));
        game.Clock.Pass(86_400);
        game.Until(() => game.TextOf("Item0/Btn_Buy") == "Practice: free");
        var number = Guid.NewGuid();
        Assert.Equal(_ok, Order(game, _smallestPack, number));
        Assert.Equal(_ok, Order(game, _smallestPack, number)); // the same order again, which isn't delivered a second time
        game.Until(static () => Gems == _firstGems + (3 * _gemsInSmallestPack));

        // A monthly card gives 60 gems at once and on each day. A second card in the same month gives the gems for all its 30 days at once.
        foreach (var gems in (uint[])[60, 30 * 60])
        {
            var gemsBefore = Gems;
            game.Until(() =>
            {
                MallSys.GetInstance().Purchase(_monthlyCardProduct, ""); // refused until the store has answered the previous purchase
                return game.IsShown("ConfirmPanel(Clone)");
            });
            game.Press("Btn_Ok");
            game.Until(() => Gems == gemsBefore + gems);
            game.Pass(1);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Purchase_is_made_once_if_order_or_answer_is_lost(bool isOrderLost)
    {
        using var game = InMall();
        using var proxy = new LossyProxy(BuildSettings.Get("StoreServer"), isOrderLost);
        BuildSettings.Set("StoreServer", proxy.Address);
        var gemsBefore = Gems;
        MallSys.GetInstance().Purchase(_smallestPack, "");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.WaitsForServers = false; // otherwise, frames would wait for an answer that doesn't come
        game.Press("Btn_Ok");
        game.Pass(1);
        MallSys.GetInstance().Purchase(_smallestPack, ""); // a second click while the first order is on its way
        game.WaitsForServers = true;
        proxy.LetOrdersPass();
        game.Until(() => Gems > gemsBefore);
        game.Pass(2);
        Assert.False(game.IsShown("ConfirmPanel(Clone)"));
        Assert.Equal(gemsBefore + (2 * _gemsInSmallestPack), Gems); // the first purchase gives twice the gems
    }

    [Fact]
    public void Gems_ordered_before_midnight_leave_the_next_days_pack_available()
    {
        const int secondsToMidnight = 3;
        using var game = InMall();
        var isAnswerHeld = true;
        using var store = new WebServer(static _ => new WebAnswer([]), static _ => { }) { SimulatedFault = _ => isAnswerHeld ? WebFault.Stuck : WebFault.None };
        BuildSettings.Set("StoreServer", store.Address);
        game.Clock.Pass(SysMgr.GetInstance().GetTomorrowLeftTime() - secondsToMidnight);
        game.Press("Button_Tab2");
        game.Press("Item0/Btn_Buy");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.WaitsForServers = false; // otherwise, frames would wait for the store, which doesn't answer yet
        game.Press("Btn_Ok");
        game.Pass(0.2);
        var day = SysMgr.Today;
        game.Until(() =>
        {
            Thread.Sleep(10); // lets the game server answer, since frames don't wait for it now
            return SysMgr.Today > day;
        });
        isAnswerHeld = false;
        game.WaitsForServers = true;
        game.Pass(20); // waits for midnight once more, in case the server has set the game's clock back
        game.Press(Key.Escape); // closes the panel with the received gems
        game.Press("Button_Tab1");
        game.Press("Button_Tab2");
        Assert.Equal("Practice: free", game.TextOf("Item0/Btn_Buy"));
    }

    [Fact]
    public void Order_is_not_continued_after_signing_in_again()
    {
        const int minFrames = 30; // in the first frames, the main screen of the old session can still be open
        const int maxFrames = 1000;
        using var game = InMall();
        using var proxy = new LossyProxy(BuildSettings.Get("StoreServer"), losesOrder: true);
        BuildSettings.Set("StoreServer", proxy.Address);
        game.Press("Button_Tab2");
        game.Press("Item0/Btn_Buy");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.WaitsForServers = false; // otherwise, frames would wait for the store, which won't answer the order
        game.Press("Btn_Ok");
        game.Pass(0.2);
        SysMgr.GetInstance().Reload(ForceReload: false); // signs the player in again

        // Waits until the main screen is open again. Each frame also sleeps, because the login and game servers need real time to answer.
        for (var frame = 0; frame < maxFrames && (frame <= minFrames || !game.IsShown("Canvas_Main(Clone)") || game.IsShown("LoginLoader(Clone)")); frame++)
        {
            game.Pass(0.03);
            Thread.Sleep(30);
        }
        game.WaitsForServers = true;
        proxy.LetOrdersPass();
        game.Pass(3);
        Assert.Empty(MallSys.GetInstance().PurchaseHistory);
        Assert.False(game.IsShown("RewardTip(Clone)"));
    }

    [Fact]
    public void Cancelled_card_purchase_shows_no_reward_later()
    {
        using var game = InMall();
        game.Press("Button_Tab5");
        game.Pass(1);
        MallSys.GetInstance().Purchase(_weeklyCardProduct, "");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press("Btn_Cancel");
        game.Pass(0.5);
        Scene.FindAll<DailyCycleCardItem>()[1].Owner.Controls().Get("Button_Buy").GetComponent<Button>()!.Clicked.Invoke(); // the monthly card
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press("Btn_Cancel");
        game.Pass(0.5);
        // The player gets a weekly card without buying it.
        game.Server!.Game.Send(new MSG_NOTICE_DAILY_CYCLE_CARD_DATA { CardData = new() { MallId = _weeklyCard, BuyTime = SysMgr.Now } });
        game.Pass(0.5);
        Assert.False(game.IsShown("RewardTip(Clone)"));
    }

    [Fact]
    public void New_card_is_on_its_first_day_even_if_the_clients_clock_is_slightly_behind()
    {
        using var game = InMall();
        DailyCycleCardSys.GetInstance().CheckReward(new() { MallId = _weeklyCard, BuyTime = SysMgr.Now + 1 }, out var day);
        Assert.Equal(1, day);
    }

    [Fact]
    public void Starter_set_is_sold_once()
    {
        using var game = InMall();
        game.Press("Button_Tab8");
        game.Until(() => game.IsShown("Text_Value"));
        game.Press("Button_Buy");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press("Btn_Ok");
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        UIMgr.instance.CloseFirstPanel();
        game.Pass(1);
        Assert.Equal("Sold out", game.TextOf("Button_Buy"));
        game.Press("Button_Buy");
        game.Until(() => game.IsShown("Text_Msg1"), "the refusal");
        Assert.False(game.IsShown("ConfirmPanel(Clone)"));
        var set = MallSys.GetInstance().GetStarterSets().Single(static gift => gift.BuyCount > 0).GiftId;
        var offer = SchemeMgr.singleton.GetMallInfoMgr().GetMall_GiftDailyInfo(SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(set)!.MallId)!;
        Assert.Equal(_refused, Order(game, offer.pc_id));
    }

    [Fact]
    public void Rewards_in_a_starter_set_have_names()
    {
        using var game = InMall();
        game.Press("Button_Tab8");
        game.Until(() => game.IsShown("Text_Value"));
        var reward = Scene.FindAll<NoviceGift_RewardItem>()[0];
        var name = reward.Owner.Controls().Get<Label>("Text_Name").Text;
        Assert.NotEqual("", name);

        // An item that doesn't exist is logged as an error, and doesn't change the name.
        reward.InitItem(999_999_999, 1);
        game.AcceptError();
        Assert.Equal(name, reward.Owner.Controls().Get<Label>("Text_Name").Text);
    }

    [Fact]
    public void Weekly_card_ends_with_its_last_reward()
    {
        using var game = InMall();
        var gemsBefore = Gems;
        Buy();
        game.Press("Button_Tab5");
        game.Pass(1);
        var card = Scene.FindAll<DailyCycleCardItem>()[0].Owner.Controls();
        for (var day = 2u; day <= 7; day++)
        {
            game.Clock.Pass(80_000); // less than 24 hours: the player comes a little earlier every day
            game.Until(() => card.Get<Label>("Text_Price").Text == "Claim", $"the reward of day {day}");
            card.Get("Button_Buy").GetComponent<Button>()!.Click();
            game.Until(() => game.TextOf("RewardTip(Clone)/Text_Num") == $"{_gemsOfWeeklyCard}");
            Assert.Equal(gemsBefore + (_gemsOfWeeklyCard * day), Gems);
            Assert.NotEqual("Claim", card.Get<Label>("Text_Price").Text);
            UIMgr.instance.CloseFirstPanel();
        }
        gemsBefore = Gems;
        Buy(); // The old card has ended. Otherwise, the new one would give the gems of all its days at once.

        void Buy()
        {
            MallSys.GetInstance().Purchase(_weeklyCardProduct, "");
            game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
            game.Press("Btn_Ok");
            game.Until(() => Gems == gemsBefore + _gemsOfWeeklyCard);
            game.Pass(1);
        }
    }

    [Fact]
    public void New_level_brings_an_offer_for_a_limited_time()
    {
        using var game = TestGame.Playing();
        game.KeepsOffersOpen = true;
        game.ReachLevel(15);
        game.Until(() => game.IsShown("TrigerGiftBagPanel(Clone)") || game.IsShown("UnLockNewBuildingPanel(Clone)")); // either can open first
        UIMgr.instance.ClosePanelImmediately<UnLockNewBuildingPanel>();
        game.Until(() => game.IsShown("TrigerGiftBagPanel(Clone)"));
        var gemsBefore = Gems;
        var closings = 0;
        UIMgr.instance.OpenPanel<TrigerGiftBagPanel>().TrigerGiftPanelCloseEvent += () => closings++;
        game.Press("Button_Close");
        Assert.Equal(1, closings);
        game.CloseNewPanels();
        Assert.StartsWith("23:", game.TextOf("Btn_TrigerGift(Clone)/Text_Time"), StringComparison.Ordinal); // for a day
        game.Press("Btn_TrigerGift(Clone)");
        game.Pass(1);
        game.Press("Btn_Buy");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press("Btn_Ok");
        game.Until(() => Gems == gemsBefore + 300);
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        Assert.False(game.IsShown("Btn_TrigerGift(Clone)"));

        // Refused: the server itself decides about offers for levels.
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_ACTIVITY_TRIGGER_GIFT { TriggerType = EM_GIFT_TRIGGER_TYPE.EGttLevel, TriggerParam = 25 });
        ActivitySys.GetInstance().CheckItemTrigerGift(_gold); // brings an offer for players who lack gold
        game.Until(() => ActivitySys.GetInstance().GetTrigerGiftData().Count == 1);
        game.Clock.Pass(7200);
        game.Until(() => !game.IsShown("Btn_TrigerGift(Clone)"));
    }

    [Fact]
    public void Special_offer_never_interrupts_the_tutorial()
    {
        using var game = TestGame.Playing();
        game.KeepsOffersOpen = true;
        SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(_specialOffer)!.TrigerGiftType = (int)TrigerType.CoreLvUpgrade; // offers of this type open at once
        UIMgr.instance.OpenPanel<GuidePanel>();
        SendOffer(game);
        game.Pass(3);
        Assert.False(game.IsShown("TrigerGiftBagPanel(Clone)") || game.IsShown("Btn_TrigerGift(Clone)"));
        UIMgr.instance.ClosePanelImmediately<GuidePanel>();
        game.Pass(2);
        Assert.False(game.IsShown("TrigerGiftBagPanel(Clone)") || game.IsShown("Btn_TrigerGift(Clone)"));
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Activity_Buy_Triger, 0, null); // makes the main screen show the icons of all offers
        game.Until(() => game.IsShown("Btn_TrigerGift(Clone)"));

        UIMgr.instance.OpenPanel<ItemViewPanel>();
        SendOffer(game);
        game.Until(() => game.IsShown("TrigerGiftBagPanel(Clone)")); // even over an open panel
    }

    [Fact]
    public void Special_offer_for_a_quest_opens_once_after_the_reward()
    {
        using var game = TestGame.Playing();
        game.KeepsOffersOpen = true;
        SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(_specialOffer)!.TrigerGiftType = (int)TrigerType.TaskTriger;
        SendOffer(game);
        game.Until(() => game.IsShown("Btn_TrigerGift(Clone)"));
        foreach (var isOffered in (bool[])[true, false])
        {
            RewardInfo.ShowGained([]);
            game.Pass(1);
            game.Press(Key.Escape);
            game.Pass(2);
            Assert.Equal(isOffered, game.IsShown("TrigerGiftBagPanel(Clone)"));
            UIMgr.instance.CloseAll();
        }
    }

    /// <summary>Closing an offer opens the main screen, which would cover the screen for arranging buildings.</summary>
    [Fact]
    public void Special_offer_waits_while_the_player_arranges_buildings_or_fights()
    {
        using var game = TestGame.Playing();
        game.JoinGuild();
        game.CloseNewPanels();
        game.KeepsOffersOpen = true;
        SceneController.singleton.EnterGuildBuilding(1, GuildBuildingSys.LayoutInUse);
        game.Pass(3);
        SendOffer(game);
        game.Pass(3);
        Assert.False(game.IsShown("TrigerGiftBagPanel(Clone)"));
        game.Press(Key.Escape);
        game.Until(() => game.IsShown("TrigerGiftBagPanel(Clone)"));
        Assert.Equal(E_ViewStatus.HOME, SceneController.CurView);

        // Offers also wait during a battle.
        game.Press("Button_Close");
        MapView.GetInstance().LoadingSet(); // begins a raid
        game.Until(static () => SceneController.IsBattleLive);
        SendOffer(game);
        game.Pass(3);
        Assert.False(game.IsShown("TrigerGiftBagPanel(Clone)"));
    }

    [Fact]
    public void Shop_goods_are_limited_and_renewed_every_day()
    {
        using var game = InShop();
        game.Pass(1);
        Assert.True(game.IsShown("Button_Tab4/Image_Flag"));
        var hourglasses = ItemSys.GetInstance().GetItemCount(_hourglass);
        Assert.False(game.IsShown("Daily1/Image_Mask")); // covers items that are too expensive
        game.Press("Daily1"); // hourglasses: free, but only three a day
        game.Until(() => game.IsShown("Button_Max"));
        Assert.True(game.IsShown("ShopItemTip(Clone)/Text_Free"));
        game.Hold("Button_Add", 0.45); // long enough to raise the number once
        game.Pass(0.2);
        Assert.Equal("2", game.TextOf("InputField")); // the end of the touch isn't a click, which would raise the number again
        game.Press("Button_Max");
        game.Press("Button_Purchase");
        game.Until(() => ItemSys.GetInstance().GetItemCount(_hourglass) == hourglasses + 3);
        game.Until(() => game.IsShown("Daily1/GO_Mask")); // covers items that are sold out
        game.Until(() => !game.IsShown("Button_Tab4/Image_Flag"));

        game.Pass(1);
        UIMgr.instance.CloseAll(CloseMainUI: false, typeof(MallPanel).FullName!); // closes the panel with the purchased items
        game.Clock.Pass(86_400);
        game.Until(static () => ShopSys.GetInstance().RedPointFlag, "a new free good");
        game.Until(() => !game.IsShown("Daily1/GO_Mask"), "the new goods");
        game.Pass(1);
        game.Press("Btn_Type5");
        game.Until(() => game.IsShown("Weekly1/Image_Mask")); // too expensive: the player has 20 friendship points
        game.Press("Btn_Type4");
        game.Until(() => game.IsShown("Text_Free"));

        PlayerSys.GetInstance().GetPlayerResource().Gemstone = 50;
        game.Press("Daily2"); // five hourglasses for 25 gems each
        game.Press("Button_Max");
        Assert.Equal(("2", "50"), (game.TextOf("InputField"), game.TextOf("ShopItemTip(Clone)/Text_Cost")));
        game.Press("Button_Purchase");
        game.Until(() => game.IsShown("RewardTip(Clone)"));
    }

    [Fact]
    public void Friendship_shop_opens_instead_of_a_locked_shop()
    {
        using var game = EventTestSteps.StartAtLevel14(); // the player has no guild
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.Shops, MallPanel_Shop.Guild);
        game.Until(() => game.IsShown("Weekly1"), "goods of the friendship shop");
    }

    /// <summary>A page that the player has left must not change the resource bar above the next page. The page of the cards opens again at midnight.</summary>
    [Fact]
    public void Closed_tab_does_not_affect_the_next_one()
    {
        using var game = InShop();
        game.Press("Btn_Type5"); // the friendship shop
        game.Until(() => game.IsShown("Btn_Res2"));
        game.Press("Button_Tab5");
        game.Pass(1);
        game.Press("Button_Tab3");
        game.Server!.Game.GiveItem(UserId, _gold, 10);
        game.Pass(1);
        Assert.True(game.IsShown("MallPanel(Clone)/Btn_Glod") && game.IsShown("MallPanel(Clone)/Btn_Crystal"));
        game.Clock.Pass(86_400);
        game.Pass(2);
        Assert.Equal(MallPanel.Cards, UIMgr.instance.OpenPanel<MallPanel>().curTabId);
        game.Press("MallPanel(Clone)/Btn_Gem");
        game.Until(static () => UIMgr.instance.OpenPanel<MallPanel>().curTabId == MallPanel.Gems, "the packs of gems");
    }

    [Fact]
    public void Answer_with_only_a_result_completes_the_purchase()
    {
        using var game = InShop();
        game.Server!.Game.Received += static (kind, request) =>
        {
            if (kind == MsgTypes._MSG_REQUEST_SHOP_ITEM_BUY)
            {
                request.AsSpan().Clear(); // the server can't read the request, and doesn't answer
            }
        };
        game.Press("Daily1");
        game.Until(() => game.IsShown("Button_Purchase"));
        game.Press("Button_Purchase");
        game.Pass(1);
        Assert.True(game.IsShown("ShopItemTip(Clone)"));
        game.Server.Game.Send(new MSG_RESP_SHOP_ITEM_BUY());
        game.Until(() => !game.IsShown("ShopItemTip(Clone)") && UIMgr.instance.PanelOpened<RewardInfo>(), "the reward");
    }

    [Fact]
    public void Dialog_closes_if_the_shop_sells_something_else_there()
    {
        using var game = InShop();
        MSG_RESP_SHOP_LOAD? shop = null;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Shop_Load, (_, _, data) =>
        {
            shop = (MSG_RESP_SHOP_LOAD)data!;
            return false;
        });
        game.Press("Btn_Type4"); // loads the shop again
        game.Until(() => shop != null);
        game.Press("Daily2");
        game.Until(() => game.IsShown("Button_Purchase"));
        game.Server!.Game.Send(shop!);
        game.Pass(1);
        Assert.True(game.IsShown("Button_Purchase"));
        foreach (var item in shop!.ShopInfo.DailyShop.ShopItem.Values)
        {
            item.Cost = new() { ResourceType = item.Cost?.ResourceType ?? 0, Count = 999 };
        }
        game.Server.Game.Send(shop);
        game.WaitForMessage("This has changed in the meantime. Please look again.");
        game.Until(() => !game.IsShown("Button_Purchase"));
    }

    [Fact]
    public void Server_refuses_invalid_shop_purchases()
    {
        using var game = InShop();
        var answers = new List<int>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Shop_Buy, (_, result, _) =>
        {
            answers.Add(result);
            return true;
        });
        var shop = ShopSys.GetInstance();
        shop.RequestBuyItem(SHOP_TYPE.StDiamond, MENU_TYPE.MtDaily, slotId: 1, count: 3); // the whole stock
        shop.RequestBuyItem(SHOP_TYPE.StDiamond, MENU_TYPE.MtDaily, slotId: 1, count: 1);
        shop.RequestBuyItem(SHOP_TYPE.StDiamond, MENU_TYPE.MtDaily, slotId: 2, count: uint.MaxValue);
        shop.RequestBuyItem(SHOP_TYPE.StDiamond, MENU_TYPE.MtMonth, slotId: 1, count: 1);
        shop.RequestBuyItem(SHOP_TYPE.StGuild, MENU_TYPE.MtDaily, slotId: 1, count: 1); // refused: the player has no guild
        shop.RequestBuyItem(SHOP_TYPE.StFsPoint, MENU_TYPE.MtDaily, slotId: 1, count: 1); // refused: this shop only sells the whole stock of an item at once
        game.Until(() => answers.Count == 6);
        Assert.Equal(
            [
                0, (int)ShopRetCode.Msg_Error_Shop_Sell_Out, (int)ShopRetCode.Msg_Error_Shop_Invalid_Buy_Count, (int)ShopRetCode.Msg_Error_Shop_Not_Enough_Res,
                (int)ShopRetCode.Msg_Error_Shop_Invalid_Type, (int)ShopRetCode.Msg_Error_Shop_Invalid_Buy_Count,
            ],
            answers);
    }

    /// <summary>The local servers have no shop that can be refreshed for gems, but the client supports such shops.</summary>
    [Fact]
    public void Shop_refreshes_for_gems_are_limited_by_the_server()
    {
        using var game = InShop();
        Scene.FindAll<RowLayout>(includeInactive: true).First(static row => row.Owner.Name == "GO_Refresh").Owner.SetActive(true);
        game.Pass(0.2);
        game.Press("Button_Refresh");
        game.WaitForMessage("No refreshes left today.");
        game.Server!.Game.Send(new MSG_RESP_SHOP_LOAD
        {
            Type = SHOP_TYPE.StDiamond,
            ShopInfo = new()
            {
                DailyAvailable = true,
                DailyShop = new()
                {
                    DailyFreeRefresh = 1,
                    DailyFreeUsed = 1,
                    DailyPayRefresh = 3,
                    DailyPayUsed = 1,
                    RefreshCost = 20,
                    AddCost = 10,
                    ExpireAt = SysMgr.GetInstance().ServerTime_Second + 3600, // no new items during the test
                },
            },
        });
        game.Until(() => game.TextOf("Text_RefreshCount") == "Refreshes left: 2/4", "the offer");
        Assert.True(game.IsShown("GO_Monthly")); // a server may send each shelf in an answer of its own
        game.Press("Button_Refresh");
        Assert.Equal("30", game.TextOf("Text_Gem"));
        game.Press("Btn_Buy");
        game.WaitForMessage(MessagePanelMgr.GetRefusalText((int)ShopRetCode.Msg_Error_Shop_Pay_Use_Up));
        game.Pass(1);
    }

    [Fact]
    public void Higher_level_brings_more_goods()
    {
        using var game = InShop();
        game.Press("Btn_Type1");
        game.Until(() => game.IsShown("Daily8/Text_Limit"));
        Assert.Equal(("Opens at level 15", "Opens at level 20"), (game.TextOf("Daily7/Text_Limit"), game.TextOf("Daily8/Text_Limit")));
        game.ReachLevel(15);
        ShopSys.GetInstance().RequestLoadShop(SHOP_TYPE.StMysterious);
        game.Until(() => !game.IsShown("Daily7/Text_Limit"));
        Assert.True(game.IsShown("Daily8/Text_Limit"));
    }

    [Fact]
    public void Pass_gives_rewards_for_activity_and_sends_unclaimed_ones_by_mail()
    {
        using var game = EventTestSteps.StartAtLevel14();
        game.Clock.Pass(11 * 86_400); // until the last days of a season, in which points are sold
        game.Until(() => PlayerSys.GetInstance().CheckFunctionOpened(Feature.ActivityPass));
        game.Pass(32); // until the panel that announces the daily siege has closed
        game.Press("Button_Mall");
        game.Pass(1);
        game.Press("Button_Tab7");
        game.Pass(0.5);
        game.Press("Btn_Type2"); // the pass for activity; at first, the pass for raids is shown
        game.Until(() => game.IsShown("Btn_Collect"));
        const int goldHarvest = 5041; // an item that gives what the gold mine produces in an hour
        var countBefore = ItemSys.GetInstance().GetItemCount(goldHarvest);
        game.Press("Btn_Collect");
        game.Until(() => ItemSys.GetInstance().GetItemCount(goldHarvest) == countBefore + 1); // the first step needs no points
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        Assert.False(game.IsShown("Btn_Collect"));
        UIMgr.instance.CloseFirstPanel();
        game.Pass(1);

        var gemsBefore = Gems;
        game.Press("Btn_Premium");
        game.Until(() => game.IsShown("ConfirmPanel(Clone)"));
        game.Press("Btn_Ok");
        game.Until(() => BattlePassSys.GetInstance().isPayed);
        BattlePassSys.GetInstance().RequestBattlePassGetReward(1, BattlePassSys.Premium); // refused: this step isn't reached yet
        game.Pass(1);
        Assert.Equal(gemsBefore, Gems);

        // Actions on the island bring points.
        const int goldMine = 2;
        ResourceBuildingSys.GetInstance().CollectResource(BuildingSys.GetInstance().GetBuildingData(goldMine, Level: 0)!.IndexId);
        game.Until(() => BattlePassSys.GetInstance().battlePassInfo!.CurValue == 5);

        // The player buys all missing points, for two gems each.
        game.Server!.Game.GiveItem(UserId, _gems, 10_000);
        game.Until(() => Gems == gemsBefore + 10_000);
        game.Press("Btn_BuyPoint");
        var price = game.TextOf("BuyResourcePanel(Clone)/Text_Gem");
        game.Press("Btn_Buy");
        game.Until(() => !game.IsShown("Btn_BuyPoint"));
        Assert.Equal($"{gemsBefore + 10_000 - Gems}", price);
        Assert.Equal(gemsBefore + 10_000 - (2 * ((int)BattlePassSys.GetInstance().battlePassInfo!.CurValue - 5)), Gems);

        // In the Peak Arena's pass, a step can also require that some time has passed. The game supports such steps, but has none yet.
        Assert.False(game.IsShown("Btn_Type4"));
        SchemeMgr.singleton.GetBattlePassInfoMgr().aTopArenaPassInfoList._TopArenaPassInfo.PointList[1].Countdown = 3600;
        var start = (long)SysMgr.GetInstance().ServerTime_Second - 60;
        game.Server!.Game.Send(new MSG_PUSH_TOP_ARENA_REWARD_TOKEN_INFO { Info = new() { ActiveId = 7, StartTm = start, WinCnt = 12 } });
        game.Until(() => game.IsShown("Btn_Type4"));
        game.Press("Btn_Type4");
        game.Pass(1);
        game.Press("Text_Countdown");
        game.Pass(0.3);
        Assert.StartsWith("This step opens in 5", game.TextOf("Text_Msg1"));

        const int lastSeasonMailText = 686022;
        game.Clock.Pass(30 * 86_400);
        BattlePassSys.GetInstance().RequestBattlePassInfo();
        game.Until(() => !BattlePassSys.GetInstance().isPayed);
        MailSys.GetInstance().RequestMail();
        game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.Name == lastSeasonMailText) == true); // the rewards that the player hasn't claimed
    }

    private static void SendOffer(TestGame game) =>
        game.Server!.Game.Send(new MSG_NOTICE_ACTIVITY_GIFT_DATA { GiftData = new() { GiftType = ACTIVITY_TYPE.AtTrigerGift, GiftId = _specialOffer, TriggerTime = SysMgr.Now } });

    /// <summary>Starts a game and opens the gem shop. The player has 20 friendship points.</summary>
    private static TestGame InShop()
    {
        var game = EventTestSteps.StartAtLevel14();
        game.Server!.Game.GiveItem(UserId, _friendship, 20);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.FriendshipShop, null);
        game.Until(() => game.IsShown("Text_WeeklyRefreshTime"));
        game.Press("Btn_Type4");
        game.Until(() => game.IsShown("Text_MonthlyRefreshTime"));
        return game;
    }

    /// <summary>Orders a product directly from the store. Returns the store's status code.</summary>
    /// <param name="number">Identifies the order; null for a new one.</param>
    private static int Order(TestGame game, int product, Guid? number = null)
    {
        using var request = new WebRequest($"{BuildSettings.Get("StoreServer")}/order?number={number ?? Guid.NewGuid()}&user={UserId}&product={product}", "POST").Send();
        game.Until(() => request.IsDone);
        return request.Status;
    }

    /// <summary>Starts a game and opens the mall.</summary>
    private static TestGame InMall()
    {
        var game = TestGame.Playing();
        game.ReachLevel(4);
        game.Until(() => game.IsShown("Image_Mall_Flag"));
        game.Pass(1);
        game.Press("Button_Mall");
        game.Until(() => game.IsShown("MallPanel(Clone)"));
        game.Pass(1);
        return game;
    }
}
