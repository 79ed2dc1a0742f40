using GmInterface;
using OperatingActivitiesMsg;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.Tests.Activities;

/// <summary>Tests how the game shows limited-time events that a server sends.</summary>
public sealed class SentEventsTests : IDisposable
{
    /// <summary>The look that the tests choose for the panel of the events. Events with another look aren't shown.</summary>
    private const uint _look = 2;

    private readonly TestGame _game = TestGame.Playing();

    /// <summary>Waits until the local servers have sent all their events. If these arrived later, they would replace the events of the test.</summary>
    public SentEventsTests() => _game.Until(static () => Events.GetCheckinActivieRewardData(1, day: 0) != null); // the state of the check-in arrives last

    private static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    private static ulong Now => SysMgr.GetInstance().GetUTCTime();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Events_are_filtered_and_sorted()
    {
        SendEvents(
            QuestEvent(1, order: 5),
            QuestEvent(2, order: 2),
            QuestEvent(3, order: 9),
            QuestEvent(4, order: 1, start: Now + 50), // begins later
            QuestEvent(5, order: 1, end: Now), // has ended
            QuestEvent(6, order: 1, look: 1), // has another look
            QuestEvent(7, order: 1, isForOtherPlayer: true));
        _game.Until(static () => Events.GetActivitiesList().Exists(static activity => activity.Id == 3));
        Assert.Equal([2u, 1u, 3u], Events.GetActivitiesList().Select(static activity => activity.Id));
    }

    [Fact]
    public void Finished_quest_of_an_event_gives_its_reward()
    {
        const uint questEvent = 2;
        const uint finished = 1, unfinished = 2; // quests of this event
        UIMgr.instance.OpenPanel<OperatingActivitiesPanel>();
        SendEvents(QuestEvent(1, order: 5), QuestEvent(questEvent, order: 2), QuestEvent(3, order: 9));
        SendQuestStates(questEvent, new() { [finished] = new() { Status = OA_QUESTS_STATUS.OaqsCompletion }, [unfinished] = new() { Status = OA_QUESTS_STATUS.OaqsProgress } });
        _game.Until(() => _game.IsShown("ActivitieTab3"));
        _game.Pass(1);
        Assert.Equal("0/40", _game.TextOf("Text_Value")); // the player's points, and how many the last quest needs

        MSG_REQUEST_QUESTS_GOT_REWARDS? claimed = null;
        _game.Server!.Game.Received += (type, payload) => claimed = type == MsgTypes._MSG_REQUEST_QUESTS_GOT_REWARDS ? MSG_REQUEST_QUESTS_GOT_REWARDS.Parser.ParseFrom(payload) : claimed;
        _game.Press("Btn_Claim");
        _game.Until(() => claimed != null);
        Assert.Equal((questEvent, finished), (claimed!.Id, claimed.SlotId));

        _game.Server!.Game.Send(new MSG_RESP_QUESTS_GOT_REWARDS { Id = questEvent, SlotId = finished, Status = OA_QUESTS_STATUS.OaqsGot });
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        Assert.False(_game.IsShown("Btn_Claim"));
    }

    [Fact]
    public void Many_rewards_for_a_day_fit_into_its_card()
    {
        UIMgr.instance.OpenPanel<OperatingActivitiesPanel>();
        var activity = QuestEvent(1, order: 1);
        activity.CheckIn = new() { Days = { new CHECK_DAYS { Item = { Enumerable.Repeat(new ITEM_INFO { ItemId = 5402, Count = 1 }, 5) } } } };
        SendEvents(activity);
        SendQuestStates(1, []);
        _game.Until(() => _game.IsShown("Activitie_CheckIn_Item1"));
        var grid = Scene.Find("Activitie_CheckIn_Item1")!.GetComponentInChildren<GridLayout>()!;
        var rows = MathF.Ceiling(5f / grid.Columns);
        Assert.InRange(rows * grid.CellSize.Y, 1, grid.RectTransform.Size.Y);
    }

    [Fact]
    public void Tab_of_an_event_that_has_just_ended_still_shows_its_quests()
    {
        UIMgr.instance.OpenPanel<OperatingActivitiesPanel>();
        SendEvents(QuestEvent(1, order: 1, end: Now + 100), QuestEvent(2, order: 2, end: Now + 100));
        OA_QUESTS_SLOTS unfinished = new() { Status = OA_QUESTS_STATUS.OaqsProgress };
        SendQuestStates(2, new() { [1] = unfinished, [2] = unfinished });
        _game.Until(() => _game.IsShown("ActivitieTab2"));
        _game.Clock.Pass(200); // both events end
        _game.Pass(1);
        Assert.True(_game.IsShown("Btn_Claim")); // in the first event: the state of its quests is unknown, so the player can try to claim rewards
        _game.Press("ActivitieTab2");
        _game.Until(() => _game.IsShown("Text_Value") && !_game.IsShown("Btn_Claim"), "the quests of the second event");
    }

    [Fact]
    public void Events_are_loaded_again_when_the_server_has_changed_them()
    {
        SendEvents(QuestEvent(99, order: 1));
        _game.Until(static () => Events.GetActivitiesList() is [{ Id: 99 }]);
        _game.Pass(2); // the game loads the events at most every two seconds
        _game.Server!.Game.Send(new MSG_NOTICE_ACTIVITIES_CONFIG_CHANGED());
        // HasActivites requests the events when they are missing. The local servers' first event, the check-in, has a reward to claim.
        _game.Until(static () => Events.HasActivites() && Events.GetActivitiesList()[0].Id == 1 && Events.GetRedPoint(), "the local servers' events");
    }

    /// <summary>Returns an event with two quests.</summary>
    /// <param name="order">Events with a low number come first.</param>
    /// <param name="start">When the event begins, in UTC seconds; null if it has begun.</param>
    /// <param name="end">When the event ends, in UTC seconds; null if it goes on for a while.</param>
    private static OPERATING_ACTIVITIES_ELEMS QuestEvent(uint id, uint order, ulong? start = null, ulong? end = null, uint look = _look, bool isForOtherPlayer = false) => new()
    {
        Id = id,
        NumberId = order,
        StartTime = start ?? Now - 10,
        EndTime = end ?? Now + 100,
        Decoration = look,
        FilterAccount = isForOtherPlayer ? 1u : 0, // 1: only for the players in FilterId, which SendEvents sets
        Quests = new()
        {
            Id = id,
            TypeId = 1,
            Slots =
            {
                [2] = new() { SlotId = 2, Type = QUESTS_TYPE.QtDaily, CompletionNum = 40, RewardsItem = { new ITEM_INFO { ItemId = 5402, Count = 2 } } },
                [1] = new() { SlotId = 1, Type = QUESTS_TYPE.QtDaily, CompletionNum = 20, RewardsItem = { new ITEM_INFO { ItemId = 5402, Count = 1 } } },
            },
        },
    };

    /// <summary>Replaces the events that the game has.</summary>
    private void SendEvents(params OPERATING_ACTIVITIES_ELEMS[] events)
    {
        var otherPlayer = PlayerSys.GetInstance().GetUserId() + 1;
        _game.Server!.Game.Send(new MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG
        {
            ActivitiesConfig = new OPERATING_ACTIVITIES { IsOpen = 1, Decoration = _look, FilterId = { otherPlayer }, Elems = { events.ToDictionary(static elem => elem.Id) } },
        });
    }

    /// <summary>Tells the game how far the player is with the quests of an event.</summary>
    private void SendQuestStates(uint questEvent, Dictionary<uint, OA_QUESTS_SLOTS> quests)
    {
        var state = new MSG_RESP_OPERATING_ACTIVITIES_LOAD();
        state.ActivitiesStatus.Add(questEvent, new OA_SLOTS { Id = questEvent, Type = OperatingActivitiesType.OatQuests, Quests = new OA_QUESTS { Slots = { quests } } });
        _game.Server!.Game.Send(state);
    }
}
