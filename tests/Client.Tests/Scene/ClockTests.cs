using LoginMsg;
using Vantor.Game;
using Vantor.Tests.UI;
using Vantor.UI;
using Vantor.UI.Guild;

namespace Vantor.Tests.Scenes;

/// <summary>Tests the server's clock, and how its times are converted to dates.</summary>
public sealed partial class ClockTests
{
    [Fact]
    public void Server_times_are_converted_to_dates()
    {
        using var stage = new Stage();
        var clock = new SceneObject("Clock").AddComponent<SysMgr>();
        // The server is 8 hours ahead of UTC. It sends its local time as if that were UTC, so the offset is zero here.
        clock.SysMgr_OnGameServerConnectedCallback(new MSG_GAMESERVER_LOGINRESP
        {
            TimeZone = 8,
            ServerTime = new DateTimeOffset(2026, 7, 19, 23, 30, 0, TimeSpan.Zero).ToUnixTimeMilliseconds(), // a Sunday
        });

        // The client converts a server time to this device's time zone, with summer time if the zone has it on that day.
        var summer = new DateTimeOffset(2026, 7, 15, 12, 0, 0, TimeSpan.Zero);
        var serverTime = summer.ToUnixTimeSeconds() + (8 * 3600);
        Assert.Equal(summer.LocalDateTime, TimeHelper.GetTime_Second(serverTime));
        Assert.Equal("2026.07.15 20:00:00", UITools.GetInstance().FormateTimeUTC(summer.ToUnixTimeSeconds())); // the dates of events are in the server's time zone

        // CompareDate returns the number of days from the second date to the first. The time of day doesn't matter.
        Assert.Equal(-1, TimeHelper.CompareDate(new DateTime(2026, 7, 15, 23, 59, 0), new DateTime(2026, 7, 16, 0, 1, 0)));
        Assert.Equal(86_400, TimeHelper.ConvertDateTimeToTimestamp(new DateTime(1970, 1, 2)));

        // GetTargetDateTime returns the next date with a certain weekday, here at 10 o'clock. 7 is Sunday, and both 1 and 8 are Monday.
        // Today counts, even after 10 o'clock. isLocalTime converts the result to this device's time zone.
        Assert.Equal(new DateTime(2026, 7, 19, 10, 0, 0), TimeHelper.GetTargetDateTime(7, 10, isLocalTime: false));
        Assert.Equal(new DateTime(2026, 7, 20, 10, 0, 0), TimeHelper.GetTargetDateTime(8, 10, isLocalTime: false));
        Assert.Equal(new DateTimeOffset(2026, 7, 20, 10, 0, 0, TimeSpan.FromHours(8)).LocalDateTime, TimeHelper.GetTargetDateTime(1, 10, isLocalTime: true));

        // A guild hunt that began half an hour ago ends in half an hour.
        Assert.Equal(1800, GuildHuntPanel.GetLeftTime(weekday: 7, hour: 23, during: 3600));
        Assert.Equal(1800, GuildHuntPanel.GetLeftTime(weekday: 1, hour: 0, during: 0)); // until Monday
    }
}
