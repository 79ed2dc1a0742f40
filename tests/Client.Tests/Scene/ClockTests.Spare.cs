using System.Globalization;
using LoginMsg;
using Vantor.Tests.UI;
using Vantor.UI;

namespace Vantor.Tests.Scenes;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class ClockTests
{
    /// <param name="day">The day of the month on which something happens at 13:00.</param>
    [Theory]
    [InlineData("2026-01-15T12:00", 20, "2026-01-20T13:00")]
    [InlineData("2026-01-15T12:00", 15, "2026-01-15T13:00")]
    [InlineData("2026-01-15T14:00", 15, "2026-02-15T13:00")]
    [InlineData("2026-01-31T14:00", 31, "2026-02-28T13:00")] // the next month is too short, so its last day counts
    [InlineData("2026-02-28T14:00", 31, "2026-03-03T13:00")] // this month is too short: its day 31 is the third day of the next month
    public void Next_monthly_time_is_always_in_the_future(string now, int day, string next)
    {
        const int secondOfDay = 13 * 3600;
        using var stage = new Stage();
        new SceneObject("Clock").AddComponent<SysMgr>().SysMgr_OnGameServerConnectedCallback(new MSG_GAMESERVER_LOGINRESP { ServerTime = Seconds(now) * 1000 });

        Assert.Equal(Seconds(next), UITools.GetInstance().GetNextMonthTime(day, secondOfDay));

        static long Seconds(string time) => new DateTimeOffset(DateTime.Parse(time, CultureInfo.InvariantCulture), TimeSpan.Zero).ToUnixTimeSeconds();
    }
}
