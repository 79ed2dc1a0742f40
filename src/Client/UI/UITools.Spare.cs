using System.Collections;

namespace Vantor.UI;

/// <content>These members are ready for use, but nothing calls them yet.</content>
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

    /// <summary>Does nothing, because <c>UIEffectPlayer</c> already hides looping effects outside the list's view.</summary>
    public void SetScrollViewParticlesArea(SceneObject content, SceneObject item)
    {
    }

    /// <summary>Returns the next time with this day of the month and this second of the day, in seconds of the server's clock.</summary>
    /// <param name="NextMonthDay">The day of the month, from 1.</param>
    /// <param name="SecondTotal">The time of day, in seconds since midnight.</param>
    public long GetNextMonthTime(int NextMonthDay, int SecondTotal)
    {
        var today = GetServerTime().Date;
        if (today.Day < NextMonthDay || (today.Day == NextMonthDay && SecondOfDay < SecondTotal))
        {
            return GetTimeAt(NextMonthDay - today.Day, SecondTotal); // counts on beyond the end of a short month: 30 February is 2 March
        }
        var monthLater = today.AddMonths(1); // today's day in the next month, or that month's last day
        var daysTooLate = Math.Max(0, monthLater.Day - NextMonthDay);
        return GetTimeAt((monthLater - today).Days - daysTooLate, SecondTotal);
    }
}
