using BuildingMsg;
using GmInterface;
using MailMsg;
using NoticeMsg;
using OperatingActivitiesMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests the publisher's limited-time events on the local game server.</summary>
public sealed class EventTests
{
    [Fact]
    public void Missed_day_can_be_made_up_for_before_the_check_in_of_today()
    {
        using var player = new Player();
        player.Give(ResourceType.RT_Gem, 100);
        player.Clock.Pass(86_400);
        Assert.Equal((0, 0), (CheckIn(0, OA_CHECK_IN_OPERATION.OacioReplenishSign), CheckIn(1, OA_CHECK_IN_OPERATION.OacioSignIn)));

        int CheckIn(uint day, OA_CHECK_IN_OPERATION operation) =>
            player.Ask(new MSG_REQUEST_OA_CHECKIN_OPERATION { Id = 1, Index = day, Operation = operation }, MSG_RESP_OA_CHECKIN_OPERATION.Parser).RetCode;
    }

    [Fact]
    public void Gift_on_the_notice_board_can_be_claimed_once()
    {
        using var player = new Player();
        var notices = player.Ask(new MSG_REQUEST_NOTICE_CONFIG_LOAD { Type = LANGUAGE_TYPE.LtEn }, MSG_RESP_NOTICE_CONFIG_LOAD.Parser).Page.Content.Values;
        var gift = notices.First(static notice => notice.Item.Count + notice.Res.Count > 0).Id;
        Assert.Equal([NoticeRetCode.Msg_Error_Notice_None, NoticeRetCode.Msg_Error_Notice_Already_Got], new[] { gift, gift }.Select(Claim));

        NoticeRetCode Claim(uint id) => (NoticeRetCode)player.Ask(new MSG_REQUEST_NOTICE_GOT_REWARDS { Id = id }, MSG_RESP_NOTICE_GOT_REWARDS.Parser).RetCode;
    }

    [Fact]
    public void All_purchases_of_a_day_count_for_the_top_up_event()
    {
        const int weeklyCard = 37; // its id in the mall
        // Ids in calendar.json: the event, and its first quest that counts purchases.
        const uint topUpEvent = 4;
        const uint topUpQuest = 31;
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 100_000);
        var product = player.Tables.Get<MallInfoList>()._Mall_DailyCycleCardInfoList[weeklyCard].pc_id;
        player.Buy(product);
        var gems = GetProgress();
        Assert.NotEqual(0u, gems);
        player.Buy(product);
        Assert.Equal(2 * gems, GetProgress());

        uint GetProgress() => player.Ask(new MSG_REQUEST_OPERATING_ACTIVITIES_LOAD(), MSG_RESP_OPERATING_ACTIVITIES_LOAD.Parser).ActivitiesStatus[topUpEvent].Quests.Slots[topUpQuest].CurNum;
    }

    /// <summary>
    /// At midnight, the server adds the points of unclaimed quests to the week's event, and mails the event's reward. The server must do so even if the
    /// client asks for the new week's events before the server has begun the new day.
    /// </summary>
    [Fact]
    public void Unclaimed_quests_of_the_last_day_count_for_the_weeks_event()
    {
        const int secondsADay = 86_400;
        const int pearl = 5402; // the event's first reward, for 20 points
        using var player = new Player();
        BeginDaysHalfASecondLate();
        player.Give(ResourceType.RT_AccountExp, 100_000); // enough for the level at which daily quests open
        player.Clock.Pass(6 * secondsADay);
        player.Give(ResourceType.RT_DailyRank, 10); // points of daily quests
        for (var harvest = 0; harvest < 3; harvest++) // completes a quest for 15 points
        {
            player.Clock.Pass(600);
            player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = 2 }, MSG_RESP_BUILD_RESOURCE_GET.Parser);
        }

        var secondsToMidnight = secondsADay - player.Clock.GetUtcNow().TimeOfDay.TotalSeconds;
        player.Clock.Pass(secondsToMidnight + 0.1);
        player.Ask(new MSG_REQUEST_OPERATING_ACTIVITIES_LOAD(), MSG_RESP_OPERATING_ACTIVITIES_LOAD.Parser); // the client asks for the new week's events
        player.Clock.Pass(1); // the server begins the new day

        var mails = player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData;
        Assert.Single(mails.SelectMany(static mail => mail.ItemData), static item => item is { ItemId: pearl, Count: 1 });

        // The server counts the time until midnight in whole seconds. After a login at 12:00:00.5, days therefore begin at 00:00:00.5.
        void BeginDaysHalfASecondLate()
        {
            player.Clock.Pass(0.5);
            player.RestartAndLogIn();
        }
    }
}
