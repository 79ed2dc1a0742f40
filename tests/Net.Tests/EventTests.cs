using BuildingMsg;
using MailMsg;
using OperatingActivitiesMsg;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests the publisher's limited-time events on the local game server.</summary>
public sealed class EventTests
{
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
