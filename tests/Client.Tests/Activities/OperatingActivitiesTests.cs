using GmInterface;
using OperatingActivitiesMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Item;
using Vantor.UI.Activity;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.Tests.Activities;

/// <summary>Tests the weekly events, each of which is a tab of the activity centre.</summary>
public sealed class OperatingActivitiesTests : IDisposable
{
    private const int _pearl = 5402;
    private const int _aDay = 86_400;

    private readonly TestGame _game = TestGame.Playing();

    private static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    private static int Pearls => ItemSys.GetInstance().GetItemCount(_pearl);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Missed_check_in_can_be_made_up_for_with_gems()
    {
        Open();
        _game.Claim("Btn_Claim");
        Assert.Equal(2, Pearls);
        Assert.False(Events.GetRedPoint());

        // Making up for a missed day costs gems.
        PassDays(2);
        _game.Until(Events.GetRedPoint);
        _game.Claim("Btn_Claim"); // today's reward
        Assert.Equal(5, Pearls);
        Events.RequestCheckin(1, 0, OA_CHECK_IN_OPERATION.OacioReplenishSign);
        Events.RequestCheckin(1, 5, OA_CHECK_IN_OPERATION.OacioSignIn);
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

        // Gold buys a pearl. Pearls buy plans, but only twice.
        Give(_pearl, 7);
        Give(-1, 5000);
        _game.Until(static () => Pearls == 7);
        _game.Press("ActivitieTab2");
        _game.Pass(1);
        _game.Claim("Button_Exchange", "Btn_Ok");
        Assert.Equal(8, Pearls);
        Give(_pearl, 20);
        _game.Until(static () => Pearls == 28);
        _game.Press("Item0/Button_Exchange"); // while the player is asked about the first trade, the row changes to another one
        _game.Pass(1);
        for (var time = 0; time < 3; time++)
        {
            Telling.Send(new MSG_REQUEST_OA_EXCHANGE_OPERATION { Id = 2, SlotId = 2 }); // the game itself would wait for each answer
        }
        var isAnswered = false;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Activity_Operating_RedPoint, (_, _, _) => isAnswered = true);
        Events.RequestRefresh(); // once this is answered, the earlier requests have been answered, too
        _game.Until(() => isAnswered && Events.GetExchangeUsedNum(2, 2) == 2);
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        Assert.Equal((16, "Sold out"), (Pearls, _game.TextOf("Item0/Text_Value"))); // the row has moved to the top
        _game.Press("Btn_Ok");
        _game.Until(static () => Events.GetExchangeUsedNum(2, 1) == 1);
        UIMgr.instance.CloseAll(false, typeof(OperatingActivitiesPanel).FullName!);
        _game.Pass(1);
        Assert.Equal(1, Pearls);

        _game.Press("ActivitieTab3");
        _game.Pass(1);
        Assert.Equal("01.01 - 01.07", _game.TextOf("Text_Time")); // the next week begins on the 8th
        PassDays(7);
        _game.Until(static () => Events.GetExchangeUsedNum(2, 2) == 0 && Events.GetCheckinActivieRewardData(1, 0)?.Status == OAD_STATUS.OadAvailable);
        _game.Until(() => _game.IsShown("Text_Time") && _game.TextOf("Text_Time") == "01.08 - 01.14", "the same event in the new week");
        UIMgr.instance.CloseAll(false);
        Open();
        Assert.NotEqual(look, Events.Decoration); // the events of the next week look different
    }

    [Fact]
    public void Events_are_filtered_and_sorted_and_quests_give_rewards()
    {
        _game.Until(static () => Events.GetCheckinActivieRewardData(1, 0) != null); // the local servers' own events
        var now = SysMgr.GetInstance().GetUTCTime();
        var config = new OPERATING_ACTIVITIES { IsOpen = 1, Decoration = 2, FilterId = { PlayerSys.GetInstance().GetUserId() + 1 } };
        Add(1, 5, now - 10, now + 100);
        Add(2, 2, now - 10, now + 100);
        Add(3, 9, now - 10, now + 100);
        Add(4, 1, now + 50, now + 100);
        Add(5, 1, now - 10, now);
        Add(6, 1, now - 10, now + 100, decoration: 1);
        Add(7, 1, now - 10, now + 100, forSome: 1);
        var state = new MSG_RESP_OPERATING_ACTIVITIES_LOAD();
        state.ActivitiesStatus.Add(2, new OA_SLOTS { Id = 2, Type = OperatingActivitiesType.OatQuests, Quests = new OA_QUESTS { Slots = { [1] = new() { Status = OA_QUESTS_STATUS.OaqsCompletion }, [2] = new() { Status = OA_QUESTS_STATUS.OaqsProgress } } } });
        var panel = UIMgr.instance.OpenPanel<OperatingActivitiesPanel>();
        _game.Server!.Game.Send(new MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG { ActivitiesConfig = config });
        _game.Server!.Game.Send(state);
        _game.Until(() => _game.IsShown("ActivitieTab3"));
        Assert.Equal([2u, 1u, 3u], Events.GetActivitiesList().Select(static activity => activity.Id));

        MSG_REQUEST_QUESTS_GOT_REWARDS? claimed = null;
        _game.Server!.Game.Received += (type, payload) => claimed = type == MsgTypes._MSG_REQUEST_QUESTS_GOT_REWARDS ? MSG_REQUEST_QUESTS_GOT_REWARDS.Parser.ParseFrom(payload) : claimed;
        _game.Pass(1);
        Assert.Equal("0/40", _game.TextOf("Text_Value"));
        _game.Press("Btn_Claim");
        _game.Until(() => claimed != null);
        Assert.Equal((2u, 1u), (claimed!.Id, claimed.SlotId));
        _game.Server!.Game.Send(new MSG_RESP_QUESTS_GOT_REWARDS { Id = 2, SlotId = 1, Status = OA_QUESTS_STATUS.OaqsGot });
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        Assert.False(_game.IsShown("Btn_Claim"));
        UIMgr.instance.CloseAll(false, typeof(OperatingActivitiesPanel).FullName!);
        _game.Clock.Pass(200);
        _game.Pass(1);
        _game.Press("ActivitieTab3"); // this event has ended meanwhile
        _game.Until(() => _game.IsShown("Text_Value"));
        panel.Close(Immediately: true);

        _game.Server!.Game.Send(new MSG_NOTICE_ACTIVITIES_CONFIG_CHANGED());
        // Asking for the events loads the local servers' own again.
        _game.Until(static () => Events.HasActivites() && Events.GetCheckinActivieRewardData(1, 0) != null && Events.GetRedPoint());

        void Add(uint id, uint order, ulong start, ulong end, uint decoration = 2, uint forSome = 0) => config.Elems.Add(id, new OPERATING_ACTIVITIES_ELEMS
        {
            Id = id,
            NumberId = order,
            StartTime = start,
            EndTime = end,
            Decoration = decoration,
            FilterAccount = forSome,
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
        });
    }

    [Fact]
    public void Empty_activity_centre_closes_with_a_message()
    {
        _game.Server!.Game.Send(new ActivityMsg.MSG_NOTICE_FIRST_RECHARGE_INFO { GetFirstRechargeDay = 4 }); // all first gifts are taken
        _game.Until(static () => !ActivitySys.GetInstance().HasFirstRecharge());
        UIMgr.instance.OpenPanel<ActivityBasePanel>(); // at level 1 no event is open
        Assert.False(_game.IsShown("ActivityBasePanel(Clone)"));
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("There are no events right now.", _game.TextOf("Text_Msg1"));
        Assert.False(UIMgr.instance.PanelOpened<ActivityBasePanel>());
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
