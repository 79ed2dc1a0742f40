using GmInterface;
using OperatingActivitiesMsg;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Item;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.Tests.Activities;

/// <summary>Tests the limited-time events. They have a panel of their own, with a tab for each event, and change every week.</summary>
public sealed class OperatingActivitiesTests : IDisposable
{
    /// <summary>The item that the events give, and with which the player trades.</summary>
    private const int _pearl = 5402;

    /// <summary>The number of the look of the test's events. Only events with the current look are shown.</summary>
    private const uint _look = 2;

    // The event with trades. Gold buys a pearl. 6 pearls buy plans, at most twice a week. 15 pearls buy a hero, at most once a week.
    private const int _trades = 2;
    private const int _buyHero = 1;
    private const int _buyPlans = 2;

    private const int _aDay = 86_400;

    private readonly TestGame _game = TestGame.Playing();

    private static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static int Pearls => ItemSys.GetInstance().GetItemCount(_pearl);

    public void Dispose() => _game.Dispose();

    /// <summary>The first three days bring 2, 2 and 3 pearls. Claiming the reward of a missed day costs 20 gems.</summary>
    [Fact]
    public void Missed_check_in_can_be_made_up_for_with_gems()
    {
        const int checkIn = 1; // the event's id
        Open();
        _game.Claim("Btn_Claim");
        Assert.Equal(2, Pearls);
        Assert.False(Events.GetRedPoint());

        PassDays(2);
        _game.Until(Events.GetRedPoint);
        _game.Claim("Btn_Claim"); // today's reward
        Assert.Equal(5, Pearls);
        Events.RequestCheckin(checkIn, day: 0, OA_CHECK_IN_OPERATION.OacioReplenishSign); // refused: the first day's reward has already been claimed
        Events.RequestCheckin(checkIn, day: 5, OA_CHECK_IN_OPERATION.OacioSignIn); // refused: that day hasn't come yet
        var gems = Gems;
        _game.Press("Btn_Claim"); // yesterday's reward
        _game.Until(() => _game.IsShown("ReSignConfirmPanel(Clone)"));
        _game.Claim("Btn_ReSign/Button");
        Assert.Equal((7, gems - 20), (Pearls, Gems));
    }

    [Fact]
    public void Trades_are_limited_until_the_next_week_begins()
    {
        Open();
        var look = Events.Decoration;
        Give(_pearl, 7);
        Give(-1, 5000); // gold
        _game.Until(static () => Pearls == 7);
        _game.Press("ActivitieTab2");
        _game.Pass(1);
        _game.Claim("Button_Exchange", "Btn_Ok"); // buys a pearl with gold
        Assert.Equal(8, Pearls);
        Give(_pearl, 20);
        _game.Until(static () => Pearls == 28);
        BuyPlans(times: 3); // the third request is refused
        Assert.Equal(16, Pearls);
        UIMgr.instance.CloseAll(withOutPanel: typeof(OperatingActivitiesPanel).FullName!);
        _game.Pass(1);

        _game.Press("ActivitieTab3");
        _game.Pass(1);
        Assert.Equal("01.01 - 01.07", _game.TextOf("Text_Time")); // the next week begins on the 8th
        PassDays(7);
        _game.Until(static () => Events.GetExchangeUsedNum(_trades, _buyPlans) == 0 && Events.GetCheckinActivieRewardData(1, day: 0)?.Status == OAD_STATUS.OadAvailable);
        _game.Until(() => _game.IsShown("Text_Time") && _game.TextOf("Text_Time") == "01.08 - 01.14", "the same event in the new week");
        UIMgr.instance.CloseAll();
        Open();
        Assert.NotEqual(look, Events.Decoration); // the events of the next week look different
    }

    [Fact]
    public void Confirmed_trade_is_made_even_if_its_row_shows_another_one_by_then()
    {
        Open();
        Give(_pearl, 28);
        _game.Until(static () => Pearls == 28);
        _game.Press("ActivitieTab2");
        _game.Pass(1);
        _game.Press("Item0/Button_Exchange"); // asks whether to buy the hero
        _game.Pass(1);
        BuyPlans(times: 2);
        Assert.Equal("Sold out", _game.TextOf("Item0/Text_Value")); // the trade for plans has moved to the top
        _game.Press("Btn_Ok"); // buys the hero
        _game.Until(static () => Events.GetExchangeUsedNum(_trades, _buyHero) == 1);
        _game.Pass(1);
        Assert.Equal(1, Pearls);
    }

    [Fact]
    public void Events_are_filtered_and_sorted()
    {
        WaitForOwnEvents();
        var now = SysMgr.GetInstance().GetUTCTime();
        SendEvents(
        [
            QuestEvent(1, order: 5, now - 10, now + 100),
            QuestEvent(2, order: 2, now - 10, now + 100),
            QuestEvent(3, order: 9, now - 10, now + 100),
            QuestEvent(4, order: 1, now + 50, now + 100), // begins later
            QuestEvent(5, order: 1, now - 10, now), // has ended
            QuestEvent(6, order: 1, now - 10, now + 100, decoration: 1), // has another look
            QuestEvent(7, order: 1, now - 10, now + 100, filter: 1), // only for another player
        ]);
        _game.Until(static () => Events.GetActivitiesList().Exists(static activity => activity.Id == 3));
        Assert.Equal([2u, 1u, 3u], Events.GetActivitiesList().Select(static activity => activity.Id));
    }

    [Fact]
    public void Finished_quest_of_an_event_gives_its_reward()
    {
        const uint finished = 1;
        const uint unfinished = 2;
        WaitForOwnEvents();
        var now = SysMgr.GetInstance().GetUTCTime();
        UIMgr.instance.OpenPanel<OperatingActivitiesPanel>();
        SendEvents([QuestEvent(1, order: 5, now - 10, now + 100), QuestEvent(2, order: 2, now - 10, now + 100), QuestEvent(3, order: 9, now - 10, now + 100)]);
        var quests = new OA_QUESTS { Slots = { [finished] = new() { Status = OA_QUESTS_STATUS.OaqsCompletion }, [unfinished] = new() { Status = OA_QUESTS_STATUS.OaqsProgress } } };
        var state = new MSG_RESP_OPERATING_ACTIVITIES_LOAD();
        state.ActivitiesStatus.Add(2, new OA_SLOTS { Id = 2, Type = OperatingActivitiesType.OatQuests, Quests = quests });
        _game.Server!.Game.Send(state);
        _game.Until(() => _game.IsShown("ActivitieTab3"));

        MSG_REQUEST_QUESTS_GOT_REWARDS? claimed = null;
        _game.Server!.Game.Received += (type, payload) => claimed = type == MsgTypes._MSG_REQUEST_QUESTS_GOT_REWARDS ? MSG_REQUEST_QUESTS_GOT_REWARDS.Parser.ParseFrom(payload) : claimed;
        _game.Pass(1);
        Assert.Equal("0/40", _game.TextOf("Text_Value")); // the unfinished quest; the finished one has a button
        _game.Press("Btn_Claim");
        _game.Until(() => claimed != null);
        Assert.Equal((2u, finished), (claimed!.Id, claimed.SlotId));
        _game.Server!.Game.Send(new MSG_RESP_QUESTS_GOT_REWARDS { Id = 2, SlotId = finished, Status = OA_QUESTS_STATUS.OaqsGot });
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        Assert.False(_game.IsShown("Btn_Claim"));
    }

    [Fact]
    public void Ended_events_keep_their_tabs_until_the_events_are_loaded_again()
    {
        WaitForOwnEvents();
        var now = SysMgr.GetInstance().GetUTCTime();
        var panel = UIMgr.instance.OpenPanel<OperatingActivitiesPanel>();
        SendEvents([QuestEvent(1, order: 1, now - 10, now + 100), QuestEvent(2, order: 2, now - 10, now + 100)]);
        _game.Until(() => _game.IsShown("ActivitieTab2"));
        _game.Clock.Pass(200); // both events end
        _game.Pass(1);
        _game.Press("ActivitieTab2"); // can still be selected
        _game.Until(() => _game.IsShown("Text_Value"), "the quests of the second event");
        panel.Close(Immediately: true);

        _game.Server!.Game.Send(new MSG_NOTICE_ACTIVITIES_CONFIG_CHANGED()); // makes the game ask for the events
        _game.Until(static () => Events.HasActivites() && Events.GetCheckinActivieRewardData(1, 0) != null && Events.GetRedPoint(), "the local servers' own events");
    }

    /// <summary>Returns an event with two quests.</summary>
    /// <param name="order">Events with a low number come first.</param>
    /// <param name="start">When the event begins, in UTC seconds.</param>
    /// <param name="end">When the event ends, in UTC seconds.</param>
    /// <param name="decoration">The number of the event's look.</param>
    /// <param name="filter">0 for all players, 1 only for those in the list that comes with the events.</param>
    private static OPERATING_ACTIVITIES_ELEMS QuestEvent(uint id, uint order, ulong start, ulong end, uint decoration = _look, uint filter = 0) => new()
    {
        Id = id,
        NumberId = order,
        StartTime = start,
        EndTime = end,
        Decoration = decoration,
        FilterAccount = filter,
        Quests = new()
        {
            Id = id,
            TypeId = 1,
            Slots =
            {
                [2] = new() { SlotId = 2, Type = QUESTS_TYPE.QtDaily, CompletionNum = 40, RewardsItem = { new ITEM_INFO { ItemId = _pearl, Count = 2 } } },
                [1] = new() { SlotId = 1, Type = QUESTS_TYPE.QtDaily, CompletionNum = 20, RewardsItem = { new ITEM_INFO { ItemId = _pearl, Count = 1 } } },
            },
        },
    };

    /// <summary>Replaces the events that the game has received from the local servers.</summary>
    private void SendEvents(OPERATING_ACTIVITIES_ELEMS[] events)
    {
        var anotherPlayer = PlayerSys.GetInstance().GetUserId() + 1;
        _game.Server!.Game.Send(new MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG
        {
            ActivitiesConfig = new OPERATING_ACTIVITIES { IsOpen = 1, Decoration = _look, FilterId = { anotherPlayer }, Elems = { events.ToDictionary(static elem => elem.Id) } },
        });
    }

    /// <summary>Waits until the game has the local servers' own events.</summary>
    private void WaitForOwnEvents() => _game.Until(static () => Events.GetCheckinActivieRewardData(1, 0) != null);

    /// <summary>Waits until the server has answered all earlier requests. It answers them in order.</summary>
    private void WaitForServer()
    {
        var isAnswered = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Activity_Operating_RedPoint, (_, _, _) => isAnswered = true);
        Events.RequestRefresh();
        _game.Until(() => isAnswered);
    }

    /// <summary>Buys plans without a question. Sends all requests at once, while the game would wait for each answer.</summary>
    private void BuyPlans(int times)
    {
        for (var time = 0; time < times; time++)
        {
            Telling.Send(new MSG_REQUEST_OA_EXCHANGE_OPERATION { Id = _trades, SlotId = _buyPlans });
        }
        WaitForServer();
        _game.Until(static () => Events.GetExchangeUsedNum(_trades, _buyPlans) == 2);
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
    }

    private void Give(int item, int count) => _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), item, count);

    private void Open()
    {
        UIMgr.instance.OpenPanel<OperatingActivitiesPanel>().ShowCurActivitie();
        _game.Until(() => _game.IsShown("ActivitieTab1"));
        _game.Pass(1);
    }

    /// <summary>Lets some days pass, and waits until the game has noticed the new day.</summary>
    private void PassDays(int days)
    {
        _game.Clock.Pass(days * _aDay);
        _game.Pass(15);
        _game.Until(() => (long)SysMgr.GetInstance().ServerTime_Second > _game.Clock.Seconds - 60);
        _game.Pass(12);
    }
}
