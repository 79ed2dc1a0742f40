using System.Text.RegularExpressions;
using ActivityMsg;
using Vantor.Data.Language;
using Vantor.LocalServices;
using Vantor.Sys.Hero;
using Vantor.Sys.HeroCard;
using Vantor.Sys.Item;
using Vantor.Sys.Quest;
using Vantor.Tests.Core;
using Vantor.UI.Activity;
using Vantor.UI.Base;
using Vantor.UI.HeroCard;

namespace Vantor.Tests.Heroes;

/// <summary>Tests the card draws, which give heroes.</summary>
public sealed class DrawTests
{
    // Items.
    private const int _ticket = 105;
    private const int _itemInFirstGift = 5212;

    private const int _secondsADay = 86_400;

    [Fact]
    public void Free_draw_gives_a_hero_and_returns_at_midnight()
    {
        using var game = TestGame.Playing();
        Give(_ticket, 1);
        OpenDraws(game);
        var heroCount = HeroSys.GetInstance().GetHeroList().Count;

        game.Press("Btn_Pumping_Free");
        game.Until(() => game.IsShown("Hero_Card"));
        game.Pass(0.6);
        Assert.True(game.IsShown("Hero_Card/Text_New"));
        var card = Scene.FindAll<Vantor.UI.HeroCard.HeroCard>().Single();
        Assert.True(card.CheckIsNewHero() && SchemeMgr.singleton.GetItemInfoMgr().GetHeroIdBytHeroCardId(card.GetItemId()) > 0);
        var name = game.TextOf("Hero_Card/Text_ItemName");
        game.Press("GO_Result");
        game.Until(() => game.IsShown("GO_New"));
        Assert.Equal(name, game.TextOf("GO_Rewards/Text_Hero"));
        game.Pass(0.5);
        game.Press(Key.Escape);
        game.Until(() => game.IsShown("Text_Nick"));
        Assert.Equal((name, heroCount + 1), (game.TextOf("HeroFirstShow(Clone)/Text_Name"), HeroSys.GetInstance().GetHeroList().Count));
        game.Pass(0.5);
        game.Press("Image_Base");
        for (var click = 0; click < 5; click++)
        {
            game.Press("Btn_Pumping1/Button"); // a player who goes on clicking doesn't pay for another card
            game.Pass(0.3);
        }

        Assert.Equal((false, true, "1/10"), (game.IsShown("Btn_Pumping_Free"), game.IsShown("Text_FreeDraw"), game.TextOf("Text_Pro")));
        game.Clock.Pass(_secondsADay - 30 - (game.Clock.Seconds % _secondsADay)); // 30 seconds before midnight
        game.Pass(16); // until the game has asked for the server's time
        game.Until(() => _secondsADay - (int)(SysMgr.GetInstance().ServerTime_Second % _secondsADay) < 15);
        Assert.False(game.IsShown("Btn_Pumping_Free"));
        game.Pass(16);
        Assert.Equal((true, false), (game.IsShown("Btn_Pumping_Free"), game.IsShown("Text_FreeDraw")));
        Assert.Equal(0, HeroCardSys.GetInstance().GetDrawCount()); // the draws that count towards the daily limit
        game.Press("Btn_Close");
        game.Until(UIMgr.instance.PanelOpened<ActivityBasePanel>); // the event centre, which opens after a player's first free draw
        // After a draw, the camera of all panels must still show perspective.
        Assert.False(UIMgr.instance.GetUICamera().Orthographic);
    }

    [Fact]
    public void First_free_draw_brings_no_hero_whose_card_is_in_the_bag()
    {
        const int lastHero = 2012;
        using var game = TestGame.Playing();
        for (var hero = 2003; hero < lastHero; hero++) // the player already has the heroes before 2003
        {
            Give(SchemeMgr.singleton.GetItemInfoMgr().GetHeroCard(hero)!.ItemId, 1);
        }
        ReachLevel4(game);
        HeroCardSys.GetInstance().RequestDraw(giftId: 0, isTenDraw: false); // 0: the free draw
        game.Until(() => HeroSys.GetInstance().GetHeroList().Count == 3, "the new hero");
        Assert.NotNull(HeroSys.GetInstance().GetHeroDataByHeroId(lastHero));
    }

    [Fact]
    public void Refused_free_draw_leads_to_the_paid_draw()
    {
        using var game = TestGame.Playing();
        Give(_ticket, 1);
        OpenDraws(game);
        // On the server, today's free draw is used up from now on. The client still offers it.
        game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player => player.Draws.IsFreeGet = true);
        game.Press("Btn_Pumping_Free");
        game.Until(() => game.IsShown("Btn_Pumping1"), "the draw for a ticket");
        game.Pass(1.5);
        Assert.Equal("1350", game.TextOf("Btn_Pumping2/Condition1")); // the price of ten cards in gems
        game.Press("Btn_Pumping1/Button");
        game.Until(() => game.IsShown("Hero_Card"), "the card");
    }

    [Fact]
    public void Draw_screen_opened_from_the_bag_shows_the_card_and_then_the_new_hero()
    {
        using var game = TestGame.Playing();
        ReachLevel4(game);
        UIMgr.instance.OpenPanel<Vantor.UI.Item.ItemViewPanel>();
        UIMgr.instance.OpenPanel<HeroCardPumpingPanel>();
        game.Until(() => game.IsShown("Btn_Pumping_Free"), "the screen for draws");
        game.Press("Btn_Pumping_Free");
        game.Until(() => game.IsShown("Hero_Card"), "the card");
        Assert.False(game.IsShown("HeroFirstShow(Clone)"));
    }

    [Fact]
    public void Cards_are_listed_if_the_player_has_left_the_draw_screen()
    {
        using var game = TestGame.Playing();
        game.Server!.Game.Send(new RaceGiftMsg.MSG_RESP_DRAW_HERO { GiftId = 1, Data = { new ItemMsg.ITEM_INFO { ItemId = _ticket, Count = 3 } } });
        game.Until(UIMgr.instance.PanelOpened<PumpingResultPanel>, "the drawn cards");
    }

    [Fact]
    public void Heroes_of_the_chosen_race_reappear_after_another_panel()
    {
        using var game = TestGame.Playing();
        SchemeMgr.singleton.GetRaceGiftInfoMgr().GetRaceGiftInfoByIndexId(IndexId: 1)!.GiftUnlockLevel = 1; // the draws for the race of the grove
        OpenDraws(game);
        game.Press("Button_Race_2");
        var grove = Scene.Find("SummonBG")!.Transform.Find("Heroes/Grove")!.Owner;
        game.Until(() => grove.ActiveSelf, "the heroes of the grove");
        var mail = UIMgr.instance.OpenPanel<Vantor.UI.Mail.MailListPanel>();
        game.Pass(1);
        mail.Close(Immediately: true);
        Assert.False(grove.ActiveSelf);
        game.Until(() => grove.ActiveSelf, "the heroes of the grove again");
    }

    [Fact]
    public void Draw_screen_opens_with_fewer_races_and_a_locked_first_tab()
    {
        using var game = TestGame.Playing();
        var kinds = SchemeMgr.singleton.GetRaceGiftInfoMgr().GetRaceGiftInfoList();
        kinds.RemoveAt(kinds.Count - 1);
        kinds[0].GiftUnlockLevel = 20;
        OpenDraws(game);
        Assert.Equal((true, false), (game.IsShown($"Button_Race_{kinds.Count}"), game.IsShown($"Button_Race_{kinds.Count + 1}")));
    }

    [Fact]
    public void Ten_draws_cost_ten_tickets_and_unlock_a_gift()
    {
        using var game = TestGame.Playing();
        Give(_ticket, 10);
        OpenDraws(game);
        game.Press("Btn_Item1");
        game.Until(() => game.TextOf("ItemShowPanel(Clone)/Text_Name") == "Draw ticket");
        game.Press(Key.Escape);
        game.Until(() => !game.IsShown("ItemShowPanel(Clone)"));
        game.Pass(1.5);
        game.Press("Btn_Pumping2/Button");
        game.Until(() => game.IsShown("Button_Open"));
        Assert.Equal((0, "1/10"), (ItemSys.GetInstance().GetItemCount(_ticket), game.TextOf("Text_Step")));
        game.Until(() => game.TextOf("Text_Step") == "2/10"); // the next card is turned over automatically
        game.Press(Key.Escape); // shows all cards at once
        game.Pass(0.5);
        Assert.Equal(10, Scene.FindAll<PumpingResultItem>().Count());
        game.Press(Key.Escape);
        game.Pass(0.5);
        while (UIMgr.instance.HasPanel(UILayer.Input)) // closes the panels that introduce new heroes
        {
            game.Press(Key.Escape);
            game.Pass(0.5);
        }

        game.Until(() => game.IsShown("GO_Ready"));
        game.Press("Button_Reward");
        game.Until(() => game.IsShown("GO_Rewards"));
        Assert.Equal((1, "10/30"), (ItemSys.GetInstance().GetItemCount(_itemInFirstGift), game.TextOf("Text_Pro")));
        Give(_ticket, 10);
        game.Press(Key.Escape);
        game.Until(() => !game.IsShown("GO_Rewards"));
        game.Press("Btn_Pumping2/Button"); // the second click of a double click that has closed the gift doesn't pay
        game.Pass(1);
        Assert.Equal(10, ItemSys.GetInstance().GetItemCount(_ticket));
    }

    [Fact]
    public void Special_offer_appears_after_closing_the_draws()
    {
        const int offer = 4; // id of a special offer
        using var game = TestGame.Playing();
        game.KeepsOffersOpen = true;
        SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(offer)!.TrigerGiftType = (int)TrigerType.ExtractHero;
        SendOfferDuringDraws();
        UIMgr.instance.CloseAll(); // without a click on the button that closes the draws, no offer appears
        game.Pass(2);
        Assert.False(IsOffered());
        SendOfferDuringDraws();
        Assert.False(IsOffered()); // the draws are still open
        game.Press("Btn_Close");
        game.Until(IsOffered);

        bool IsOffered() => game.IsShown("TrigerGiftBagPanel(Clone)");

        void SendOfferDuringDraws()
        {
            OpenDraws(game);
            game.Server!.Game.Send(new MSG_NOTICE_ACTIVITY_GIFT_DATA { GiftData = new() { GiftType = ACTIVITY_TYPE.AtTrigerGift, GiftId = offer, TriggerTime = (long)SysMgr.GetInstance().ServerTime_Second } });
            game.Pass(2);
        }
    }

    [Fact]
    public void Draws_can_be_repeated_from_the_result()
    {
        using var game = TestGame.Playing();
        Give(_ticket, 20);
        for (var hero = 2003; hero <= 2012; hero++) // gives the player all other heroes, so that no panel introduces a new one
        {
            SysMgr.GetInstance().SendGMCommand($"hero {hero}");
        }
        game.Until(() => HeroSys.GetInstance().GetHeroList().Count == 12); // the ten new heroes, and two from the start
        OpenDraws(game);
        game.Press("Btn_Pumping2/Button");
        game.Until(() => game.IsShown("Button_Open"));
        game.Press("Button_Open");
        game.Pass(1);
        Assert.Equal("10 more", game.TextOf("Btn_Pumping_Continue/Text_Name"));
        game.Press("Btn_Pumping_Continue/Button");
        game.Until(() => game.IsShown("Button_Open"));
        Assert.Equal((20, 0), (HeroCardSys.GetInstance().GetDrawCount(), ItemSys.GetInstance().GetItemCount(_ticket)));
    }

    [Fact]
    public void Draw_gifts_start_over_after_the_last_one()
    {
        using var game = TestGame.Playing();
        var draws = HeroCardSys.GetInstance();
        ReachLevel4(game);
        Give(_ticket, 110);
        game.Until(() => draws.CanItemDraw());
        // The last gift needs 100 draws. The other 10 count towards the first gift of the next round.
        for (var drawn = 10; drawn <= 110; drawn += 10)
        {
            draws.RequestDraw(giftId: 1, isTenDraw: true); // 1: the draw that prefers no race
            game.Until(() => draws.GetDrawCount() == drawn);
        }
        for (var gift = 0; gift < 4; gift++)
        {
            Assert.Equal(BoxStatus.Ready, draws.CanNumReward(gift));
            draws.RequestReward((uint)gift);
            game.Until(() => draws.CanNumReward(gift) != BoxStatus.Ready);
        }
        game.Until(() => draws.GetSpecialDrawCount() == 10);
        Assert.Equal((BoxStatus.Ready, BoxStatus.NotEarned), (draws.CanNumReward(0), draws.CanNumReward(1)));

        game.Restart(); // the server must have the same count
        game.Until(() => HeroCardSys.GetInstance().GetSpecialDrawCount() == 10);
        Assert.False(HeroCardSys.GetInstance().IsFreeGet()); // today's free draw isn't used up
    }

    [Theory]
    [InlineData("en")]
    [InlineData("cn")]
    public void Help_shows_the_actual_chances_of_the_draws(string language)
    {
        const int raceChanceText = 688001;
        const int heroChanceText = 688009;
        const int allChancesText = 688010;
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var texts = SchemeTable.Find<GameString>($"data_language_{language}.vantor_ab")!.StringDic;
        var (chances, help) = (DrawChances.Shared, texts[allChancesText]);
        var heroes = SchemeTable.Read<HeroInfoList>()._List.Values.Where(static hero => hero.Type == (int)HeroType.HT_ARMY).ToList();
        foreach (var hero in heroes)
        {
            var line = help.Split('\n').First(line => line.Contains(texts[hero.NameId]));
            Assert.Equal($"{chances.Heroes[hero.Quality]}", Regex.Match(line, @"([\d.]+)%").Groups[1].Value);
        }
        Assert.Contains($"{chances.RaceFactor}", texts[raceChanceText]);
        // These are two lines of the help: "In the draw of a race, its heroes come 3 times as often." and
        // "After 9 cards without a hero, the next one is a hero for sure."
        Assert.Matches($@"\D{chances.RaceFactor}\D[^\n]*\n\D*{chances.MaxDrawsUntilHero - 1}\D", help);
        foreach (var other in chances.Others)
        {
            var item = SchemeTable.Read<ItemInfoList>()._List[other.Item];
            Assert.Contains((EM_SuperType)item.SuperType == EM_SuperType.E_CardShard ? $"x{other.Count}" : $"{texts[item.NameId]}\u00a0x{other.Count}", help);
        }

        // The text says "About 1 card in 5". This average includes the hero that is certain after a number of draws without one.
        var chanceOfNoHero = 1 - (heroes.Sum(hero => chances.Heroes[hero.Quality]) / 100);
        var cardsToAHero = Enumerable.Range(0, chances.MaxDrawsUntilHero).Sum(cards => Math.Pow(chanceOfNoHero, cards));
        Assert.Matches($@"\D{Math.Round(cardsToAHero)}\D[^\n]*\D{chances.MaxDrawsUntilHero}\D", texts[heroChanceText]);
    }

    /// <param name="item">Id of the item. A negative id stands for a resource, such as -1 for gold.</param>
    private static void Give(int item, int count) => SysMgr.GetInstance().SendGMCommand($"give {item} {count}");

    /// <summary>Raises the player to level 4, at which the draws open.</summary>
    private static void ReachLevel4(TestGame game)
    {
        Give(-(int)ResourceType.RT_AccountExp, 400);
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level >= 4);
        do // closes the panels that announce new levels
        {
            UIMgr.instance.CloseAll();
            game.Pass(2);
        }
        while (UIMgr.instance.HasPanel(UILayer.Input));
    }

    private static void OpenDraws(TestGame game)
    {
        ReachLevel4(game);
        game.Press("Btn_Menu_Draw");
        game.Until(() => game.IsShown("Text_Race"));
        game.Press("Btn_Pumping2/Button"); // the second click of a double click doesn't pay for a draw
        game.Pass(1.5);
    }
}
