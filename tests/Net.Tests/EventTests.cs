using BuildingMsg;
using MailMsg;
using OperatingActivitiesMsg;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests the weekly events of the local game server.</summary>
public sealed class EventTests
{
    /// <summary>A client can ask for the new day before the server has begun it. The last day's quests must count for the ended week even then.</summary>
    [Fact]
    public void Unclaimed_quests_of_the_last_day_count_for_the_weeks_event()
    {
        const int aDay = 86_400;
        const int pearl = 5402;
        using var player = new Player();
        // At each login, the server counts the whole seconds until midnight. After this login at half a second, its new day begins half a second late.
        player.Clock.Pass(0.5);
        player.RestartAndLogIn();
        player.Give(ResourceType.RT_AccountExp, 100_000);
        player.Clock.Pass(6 * aDay);
        for (var harvest = 0; harvest < 3; harvest++)
        {
            player.Clock.Pass(600);
            player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = 2 }, MSG_RESP_BUILD_RESOURCE_GET.Parser);
        }
        player.Give(ResourceType.RT_DailyRank, 10); // the quest for three harvests brings 15 more, and the event's first reward needs 20

        // A tenth of a second after midnight, the client asks for the new day before the server has begun it.
        var secondsToday = (player.Clock.Seconds % aDay) + 0.5; // Clock.Seconds leaves out the half second from above
        player.Clock.Pass(aDay - secondsToday + 0.1);
        player.Ask(new MSG_REQUEST_OPERATING_ACTIVITIES_LOAD(), MSG_RESP_OPERATING_ACTIVITIES_LOAD.Parser);
        player.Clock.Pass(1);
        var mails = player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData;
        Assert.Single(mails.SelectMany(static mail => mail.ItemData), static item => item is { ItemId: pearl, Count: 1 });
    }
}
