using ActivityMsg;
using Vantor.Net;
using Vantor.Sys.Activity;
using Vantor.Sys.Hero;
using Vantor.UI.Activity;
using Vantor.UI.HeroCard;

namespace Vantor.Tests.Activities;

/// <summary>Tests three events of a player's first weeks: gifts for hero draws, the island fund and legend visits.</summary>
public sealed class FirstWeeksEventTests : IDisposable
{
    /// <summary>The item that stands for gems.</summary>
    private const int _gems = -2;

    /// <summary>Seconds that the player is away on a legend visit, after which a hero offers to join.</summary>
    private const int _visitTime = 300;

    private readonly TestGame _game = EventTestSteps.StartAtLevel14();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Gifts_for_hero_draws_can_be_claimed_after_the_event()
    {
        var ticket = SchemeMgr.singleton.GetRaceGiftInfoMgr().GetRaceGiftInfoList()[0].CostItemId;
        _game.Server!.Game.GiveItem(User, ticket, 50);
        Open(UiActivityType.HeroSummon);
        Assert.Equal("Draws to the next gift: 10", _game.TextOf("Text_Tip"));
        HeroSummonSys.GetInstance().SetReward(1); // marks the first gift as claimed, but must do nothing before the first draw
        DrawTen(times: 3);
        _game.Pass(1);
        var gems = Gems;
        _game.Claim("Button_GO");
        Assert.Equal(gems + 20, Gems);
        HeroSummonSys.GetInstance().ReceiveReward(1); // can only be claimed once
        HeroSummonSys.GetInstance().ReceiveReward(3); // requires more draws
        _game.Pass(1);
        Assert.Equal(gems + 20, Gems);

        _game.PassDays(8);
        DrawTen(times: 1); // too late to count
        Assert.Equal(30, HeroSummonSys.GetInstance().Count); // the draws during the event
        Open(UiActivityType.HeroSummon);
        Assert.Equal("The event is over: take what you have reached.", _game.TextOf("Text_Tip"));
        _game.Claim("Button_GO");
        Assert.Equal(gems + 70, Gems); // 20 for 10 draws, and 50 for 30
        Assert.False(IsAvailable(UiActivityType.HeroSummon));
    }

    [Fact]
    public void Island_fund_keeps_paying_after_its_sale_ends()
    {
        // In gems. The fund pays once a day for ten days.
        const int price = 300;
        const int payment = 60;
        _game.Server!.Game.GiveItem(User, _gems, 1000);
        _game.Until(static () => Gems > 1000);
        _game.PassDays(2);
        _game.Clock.Pass(8 * 3600); // to the evening, so that the next day begins soon
        Open(UiActivityType.IslandFund);
        AssertCardsFit();
        var gems = Gems;
        Assert.False(_game.IsShown("Text_RealyActivityTime")); // says how long a fund still pays, but the player has no fund yet
        _game.Press("Fund1/Button_Buy");
        _game.Claim("Btn_Ok");
        Assert.True(_game.IsShown("Text_RealyActivityTime"));
        Assert.Equal(gems - price + payment, Gems);
        IslandFundSys.GetInstance().BuyIslandFund(1); // can only be bought once
        IslandFundSys.GetInstance().RequestGetIsLandFundReward(1); // the next payment comes tomorrow
        _game.Pass(1);
        Assert.Equal(gems - price + payment, Gems);

        _game.Clock.Pass(5 * 3600); // until the next day
        const int lastDayOfSale = 9;
        for (var day = 2; day <= 10; day++)
        {
            _game.Until(() => _game.TextOf("Fund1/Text") == "Claim");
            var playersDay = day + 2; // the player has bought the fund on the third day
            Assert.Equal(playersDay <= lastDayOfSale, IslandFundSys.IsOnSale);
            _game.Claim("Fund1/Button_Buy");
            Assert.Equal(gems - price + (payment * day), Gems);
            Assert.Equal(day < 10, _game.IsShown("Fund1/GO_Receive")); // the part about the next payments
            Assert.True(day == 10 || _game.TextOf("Fund1/Text_LastDay") == $"Days left: {10 - day}");
            _game.PassDays(1);
            Open(UiActivityType.IslandFund);
        }
        Assert.False(IsAvailable(UiActivityType.IslandFund));
    }

    [Fact]
    public void New_fund_is_shown_as_bought_if_the_clients_clock_is_slightly_behind()
    {
        Open(UiActivityType.IslandFund);
        var serverTime = SysMgr.Now + 1;
        _game.Server!.Game.Send(new MSG_RESP_ACTIVITY_BUY_ISLAND_FUND { IslandFundData = new() { ListId = 1, BuyTime = serverTime, LastGetRewardTime = serverTime } });
        _game.Until(() => _game.IsShown("Fund1/Text_LastDay"));
        Assert.Equal("Days left: 9", _game.TextOf("Fund1/Text_LastDay"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Event_centre_closes_only_if_the_shown_event_ends(bool isFundShown)
    {
        Open(UiActivityType.IslandFund);
        if (!isFundShown)
        {
            _game.Press("Btn_Activity4"); // the monthly check-in
        }
        _game.Clock.Pass(10 * 86_400);
        _game.Until(() => !_game.IsShown("Btn_Activity10")); // the tab of the island fund
        _game.Pass(3);
        Assert.Equal(!isFundShown, _game.IsShown("ActivityBasePanel(Clone)"));
    }

    /// <summary>On a legend visit, the player travels to one of the races (peoples). Afterwards, a hero offers to join for gems.</summary>
    [Fact]
    public void Legend_visit_and_its_hero_cost_gems()
    {
        var gems = OpenLegendVisits();
        AssertCardsFit();
        _game.Press("Realm3/Image_Bg"); // the third race
        _game.Pass(1);
        _game.Press("Button_HeroTip"); // lists the heroes who may offer to join
        _game.Pass(1);
        Assert.Contains("(+", _game.TextOf("Item2/Text_Probability"), StringComparison.Ordinal); // heroes of the chosen race have a higher chance
        _game.Press(Key.Escape);
        _game.Pass(1);
        StartVisit();
        Assert.Equal(gems - 1, Gems);
        DiamondLegendSys.GetInstance().RequestVisitResult(); // the visit isn't over yet
        _game.Clock.Pass(_visitTime);
        _game.Until(() => _game.IsShown("Button_Exchange"));
        _game.Pass(1);

        // The player declines the hero's offer, and lets the next one expire after a day. The third one is accepted.
        _game.Press("Button_Reset");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("GO_Choose"));
        StartVisit();
        _game.Clock.Pass(_visitTime);
        _game.Until(() => _game.IsShown("Button_Exchange"));
        _game.PassDays(1);
        Open(UiActivityType.DiamondLegend);
        _game.Until(() => _game.IsShown("GO_Choose"));
        StartVisit();
        const int hero = 2004; // a hero whom the player doesn't have yet
        _game.Server!.Game.ChangePlayer(User, static player => (player.Legend.HeroListId, player.Legend.VisitExchangeTime) = (hero, SysMgr.Now + SysMgr.SecondsADay));
        _game.Clock.Pass(_visitTime);
        _game.Until(() => _game.IsShown("Button_Exchange"));
        var price = SchemeMgr.singleton.GetActivityInfoMgr().GetDiamondLegendInfo(hero)!.ExchangeList[0].Num;
        _game.Press("Button_Exchange");
        _game.Press("Btn_Ok");
        _game.Until(() => HeroSys.GetInstance().GetHeroDataByHeroId(hero) != null);
        _game.Until(() => _game.IsShown("HeroFirstShow(Clone)"), "the introduction of the hero");
        _game.Until(() => _game.IsShown("GO_Choose"));
        Assert.Equal(gems - 3 - price, Gems); // three visits, and the hero
        _game.ClosePanels();

        // A player who already has the hero is told so before paying.
        SendFinishedVisit(hero);
        Open(UiActivityType.DiamondLegend);
        _game.Server.Game.Send(new MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT { RetCode = (int)ActivityRetCode.Msg_Error_Activity_LoadDataError }); // mustn't end the visit
        _game.Pass(0.5);
        _game.Press("Button_Exchange");
        Assert.Contains("You already have this hero.", _game.TextOf("Text_Message"), StringComparison.Ordinal);
    }

    [Fact]
    public void Legend_visit_unknown_to_the_server_ends_without_a_hero()
    {
        OpenLegendVisits();
        SendFinishedVisit();
        Open(UiActivityType.DiamondLegend);
        _game.Until(() => _game.IsShown("GO_Choose"), "the choice of a race");
    }

    [Fact]
    public void Legend_visit_does_not_begin_if_it_would_outlast_the_event()
    {
        var gems = OpenLegendVisits();
        _game.ClosePanels();
        _game.Clock.Pass(DiamondLegendSys.GetRemainTime() - _visitTime + 100); // 100 seconds too late for a visit
        DiamondLegendSys.GetInstance().RequestVisit(1);
        _game.Pass(1);
        Assert.Equal(gems, Gems);

        _game.PassDays(7);
        Assert.False(IsAvailable(UiActivityType.DiamondLegend));
    }

    /// <summary>Checks that the cards of the open tab aren't wider than the page.</summary>
    private static void AssertCardsFit()
    {
        var grid = (RectTransform)Scene.Find("GO_Item")!.Transform;
        var lastCard = (RectTransform)grid.Child(grid.ChildCount - 1);
        var page = (RectTransform)grid.Parent!;
        var corner = page.InverseTransformPoint(lastCard.TransformPoint(new Vector3(lastCard.Rect.Max, 0)));
        Assert.InRange(corner.X, 0, page.Rect.Max.X + 0.1f);
    }

    /// <summary>Lets days pass until the event of legend visits begins, and opens its tab. Returns how many gems the player has.</summary>
    private uint OpenLegendVisits()
    {
        _game.Server!.Game.GiveItem(User, _gems, 5000);
        _game.Until(static () => Gems > 5000);
        var gems = Gems;
        DiamondLegendSys.GetInstance().RequestVisit(1); // the event hasn't begun yet, so this does nothing
        _game.Pass(1);
        _game.PassDays(7);
        Assert.Equal(gems, Gems);
        Open(UiActivityType.DiamondLegend);
        return gems;
    }

    /// <summary>Tells only the game, and not the server, that a visit is over.</summary>
    /// <param name="hero">The hero who offers to join; 0 if the game must ask the server which hero it is.</param>
    private void SendFinishedVisit(int hero = 0)
    {
        var visit = new ST_DIAMOND_LEGEND { Progress = EM_DIAMOND_LEGEND_PROGRESS.EDlpWait, ChooseRace = 1, HeroListId = hero, VisitWaitTime = SysMgr.Now - 60 };
        if (hero != 0)
        {
            visit.VisitExchangeTime = SysMgr.Now + 600;
        }
        _game.Server!.Game.Send(new MSG_DBSERVER_ACTIVITY_DIAMOND_LEGEND_INFO { DiamondLegendData = visit });
        _game.Pass(0.5);
    }

    /// <summary>Starts a visit from the open tab.</summary>
    private void StartVisit()
    {
        _game.Press("Button_Go");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("Text_WaitTime"));
        _game.Pass(1);
    }

    /// <summary>Draws ten heroes at once, several times.</summary>
    private void DrawTen(int times)
    {
        var before = HeroSummonSys.GetInstance().Count;
        for (var time = 0; time < times; time++)
        {
            NetManager.GetInstance().SendMessage_ProtoBuf(new RaceGiftMsg.MSG_REQUEST_DRAW_HERO { GiftId = (uint)SchemeMgr.singleton.GetRaceGiftInfoMgr().GetRaceGiftInfoList()[0].GiftId, IsTenDraw = true });
        }
        _game.Pass(1);
        UIMgr.instance.ClosePanelImmediately<PumpingResultPanel>(); // the list of the cards
        Assert.True(HeroSummonSys.GetInstance().Count >= before); // draws after the event don't count
    }

    private static bool IsAvailable(UiActivityType tab) => tab switch
    {
        UiActivityType.HeroSummon => HeroSummonSys.GetInstance().IsRunning,
        UiActivityType.DiamondLegend => DiamondLegendSys.CheckActivityIsOpen(),
        _ => IslandFundSys.GetInstance().CheckActivityIsOpen(),
    };

    private void Open(UiActivityType tab)
    {
        var centre = UIMgr.instance.OpenPanel<ActivityBasePanel>();
        _game.Until(() => _game.IsShown("ActivityBasePanel(Clone)"));
        _game.Pass(1);
        centre.SetSelectTab(tab);
        _game.Pass(1);
    }
}
