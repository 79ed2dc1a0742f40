using OperatingActivitiesMsg;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Item;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.Tests.Activities;

/// <summary>Tests two limited-time events of the local servers: the daily check-in, and the trades. All events start again every week.</summary>
public sealed class OperatingActivitiesTests : IDisposable
{
    /// <summary>The item that the check-in gives, and with which the player trades.</summary>
    private const int _pearl = 5402;

    private const int _secondsADay = 86_400;

    // The events' ids, which are also the numbers of their tabs.
    private const int _checkIn = 1;
    private const int _trades = 2;

    /// <summary>Number of the tab with rewards for spent gems.</summary>
    private const int _spentGems = 3;

    // Ids of trades, and their prices in pearls.
    private const int _buyHero = 1; // possible once a week
    private const int _heroPrice = 15;
    private const int _buyBlueprints = 2; // possible twice a week
    private const int _blueprintsPrice = 6;

    /// <summary>Enough pearls to buy a hero once and blueprints twice.</summary>
    private const int _enoughPearls = 28;

    private readonly TestGame _game = TestGame.Playing();

    private static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static int Pearls => ItemSys.GetInstance().GetItemCount(_pearl);

    public void Dispose() => _game.Dispose();

    /// <summary>The first three days bring 2, 2 and 3 pearls. Claiming the reward of a missed day costs 20 gems.</summary>
    [Fact]
    public void Missed_check_in_can_be_made_up_for_with_gems()
    {
        OpenEvents();
        _game.Claim("Btn_Claim");
        Assert.Equal(2, Pearls);
        Assert.False(Events.GetRedPoint()); // nothing else to claim today

        PassDays(2); // the player misses the second day
        _game.Until(Events.GetRedPoint);
        _game.Claim("Btn_Claim"); // the reward of the third day
        Assert.Equal(2 + 3, Pearls);

        var gems = Gems;
        _game.Press("Btn_Claim"); // the reward of the second day
        _game.Until(() => _game.IsShown("ReSignConfirmPanel(Clone)"));
        _game.Claim("Btn_ReSign/Button");
        Assert.Equal((2 + 3 + 2, gems - 20), (Pearls, Gems));
        OpenTab(_spentGems);
        Assert.Equal("20/2400", _game.TextOf("Text_Value")); // the event that rewards spent gems counts these 20
        _game.Press("Button_Page2"); // opens the rewards for topping up
        Events.RequestProgress();
        WaitForServer();
        Assert.True(_game.IsShown("GO_Charge")); // new data doesn't switch back to the rewards for spent gems
    }

    [Fact]
    public void Reward_is_shown_even_if_the_player_has_selected_another_tab()
    {
        OpenEvents();
        Scene.Find("Btn_Claim")!.GetComponent<Button>()!.Clicked.Invoke();
        Scene.FindAll<OperatingActivitiesCtrl>().Single().SelectEvent(_trades); // before the server can answer
        Assert.False(_game.IsShown("Btn_Claim"));
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        Assert.Equal(2, Pearls);
    }

    [Fact]
    public void Check_in_is_refused_for_claimed_and_future_days()
    {
        OpenEvents();
        _game.Claim("Btn_Claim");
        PassDays(2);
        var gems = Gems;
        Events.RequestCheckin(_checkIn, day: 0, OA_CHECK_IN_OPERATION.OacioReplenishSign); // pays for the first day as if it had been missed
        WaitForServer(); // until then, the game sends no other check-in
        Events.RequestCheckin(_checkIn, day: 5, OA_CHECK_IN_OPERATION.OacioSignIn); // a day that hasn't come yet
        WaitForServer();
        Assert.Equal((2, gems), (Pearls, Gems));
    }

    [Fact]
    public void Pearl_can_be_bought_with_gold()
    {
        const int gold = -1;
        OpenEvents();
        Give(gold, 5000);
        Give(_pearl, 7);
        _game.Until(static () => Pearls == 7); // the gold has then arrived, too, because it was sent first
        OpenTab(_trades);
        _game.Claim("Button_Exchange", "Btn_Ok"); // the last Button_Exchange in the list, which buys a pearl for gold
        Assert.Equal((8, "8"), (Pearls, _game.TextOf("GO_Resources/Text_Num")));
    }

    [Fact]
    public void Trades_are_limited_until_the_next_week_begins()
    {
        OpenEvents();
        Give(_pearl, _enoughPearls);
        _game.Until(static () => Pearls == _enoughPearls);
        OpenTab(_trades);
        RequestBlueprints(times: 3); // the third request is refused
        Assert.Equal(_enoughPearls - (2 * _blueprintsPrice), Pearls);

        PassDays(7);
        _game.Until(static () => Events.GetExchangeUsedNum(_trades, _buyBlueprints) == 0);
    }

    [Fact]
    public void Open_panel_shows_the_events_of_the_next_week()
    {
        OpenEvents();
        _game.Claim("Btn_Claim"); // the check-in of the first day, which is possible again in the next week
        var look = Events.Decoration;
        OpenTab(_spentGems);
        Assert.Equal("01.01 - 01.07", _game.TextOf("Text_Time"));

        PassDays(7);
        _game.Until(static () => Events.GetCheckinActivieRewardData(_checkIn, day: 0)?.Status == OAD_STATUS.OadAvailable);
        _game.Until(() => _game.IsShown("Text_Time") && _game.TextOf("Text_Time") == "01.08 - 01.14");
        UIMgr.instance.CloseAll();
        OpenEvents();
        Assert.NotEqual(look, Events.Decoration); // the panel changes its look every week
    }

    /// <summary>The game asks before it makes a trade. Meanwhile, another trade can sell out. Sold-out trades deliberately move to the top of the list.</summary>
    [Fact]
    public void Confirmed_trade_is_made_even_if_the_list_has_changed()
    {
        OpenEvents();
        Give(_pearl, _enoughPearls);
        _game.Until(static () => Pearls == _enoughPearls);
        OpenTab(_trades);
        _game.Press("Item0/Button_Exchange"); // in the first row; asks whether to buy the hero
        _game.Pass(1);
        Assert.Equal("Spend Cloud pearl x15 on Hero's choice x1?", _game.TextOf("Text_Message"));
        RequestBlueprints(times: 2);
        Assert.Equal("Sold out", _game.TextOf("Item0/Text_Value")); // the trade for blueprints is in the first row now
        _game.Press("Btn_Ok"); // buys the hero
        _game.Until(static () => Events.GetExchangeUsedNum(_trades, _buyHero) == 1);
        _game.Pass(1);
        Assert.Equal(_enoughPearls - (2 * _blueprintsPrice) - _heroPrice, Pearls);
    }

    private void OpenEvents()
    {
        UIMgr.instance.OpenPanel<OperatingActivitiesPanel>().ShowCurActivitie();
        _game.Until(() => _game.IsShown("ActivitieTab1"));
        _game.Pass(1);
    }

    private void OpenTab(int tab)
    {
        _game.Press($"ActivitieTab{tab}");
        _game.Pass(1);
    }

    private void Give(int item, int count) => _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), item, count);

    /// <summary>Asks the server several times for blueprints, which can be bought twice. Unlike the game, doesn't wait for each answer.</summary>
    private void RequestBlueprints(int times)
    {
        for (var time = 0; time < times; time++)
        {
            MessageShortcuts.Send(new MSG_REQUEST_OA_EXCHANGE_OPERATION { Id = _trades, SlotId = _buyBlueprints });
        }
        WaitForServer();
        _game.Until(static () => Events.GetExchangeUsedNum(_trades, _buyBlueprints) == 2);
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
    }

    /// <summary>Waits until the server has answered all earlier requests. The server answers requests in order.</summary>
    private void WaitForServer()
    {
        var isAnswered = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Activity_Operating_RedPoint, (_, _, _) => isAnswered = true);
        Events.RequestRefresh();
        _game.Until(() => isAnswered);
    }

    /// <summary>Lets some days pass on the servers' clock, and waits until the game has noticed the new day.</summary>
    private void PassDays(int days)
    {
        _game.Clock.Pass(days * _secondsADay);
        _game.Pass(15); // until the game has asked for the server's time
        _game.Until(() => (long)SysMgr.GetInstance().ServerTime_Second > _game.Clock.Seconds - 60);
        _game.Pass(12); // until screens show the data of the new day
    }
}
