using System.Collections;

namespace Vantor.UI;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UITools
{
    private const string _zoneName = "Server Time Zone";

    private TimeZoneInfo? ServerTimeZoneInfo;

    /// <summary>Updates the layout of an object in the next frame. Start it as a routine.</summary>
    public IEnumerator RefreshContentSizeFitter_Delay(SceneObject obj)
    {
        yield return null;
        if (obj != null)
        {
            RefreshContentSizeFitter2(obj);
        }
    }

    /// <summary>Returns the colour for the text on a tab.</summary>
    public Color GetTabColor(bool Selected) => CreateColorByHex(Selected ? "#32302a" : "#9DC9F4");

    public TimeZoneInfo GetServerTimeZoneInfo() =>
        ServerTimeZoneInfo ??= TimeZoneInfo.CreateCustomTimeZone(_zoneName, TimeSpan.FromHours(SysMgr.GetInstance().TimeZone), _zoneName, _zoneName);

    /// <summary>Does the same as <c>ShowNumber</c>.</summary>
    public string ShowNumber2(uint Value) => ShowNumber(Value);

    /// <summary>Does nothing, because effects in a list are always hidden outside the list's view.</summary>
    public void SetScrollViewParticlesArea(SceneObject content, SceneObject item)
    {
    }

    /// <summary>
    /// Returns the next time, in server seconds, at which a day of the month reaches a time of day. If this month is too short, the count goes on into
    /// the next month: day 30 of a February with 28 days is 2 March. If the time is in the next month and that is too short, it is on the month's last day.
    /// </summary>
    /// <param name="SecondTotal">The time of day, in seconds since midnight.</param>
    public long GetNextMonthTime(int NextMonthDay, int SecondTotal)
    {
        var today = GetServerTime().Date;
        if (today.Day < NextMonthDay || (today.Day == NextMonthDay && SecondOfDay < SecondTotal))
        {
            return GetTimeAt(NextMonthDay - today.Day, SecondTotal);
        }
        var next = today.AddMonths(1);
        return GetTimeAt((next - today).Days - Math.Max(0, next.Day - NextMonthDay), SecondTotal);
    }
}
