using Vantor.Sys.Activity;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.UI.Activity;

/// <summary>The tabs of the top-up events.</summary>
public sealed class StoreActiviyCtrl : EventTabGroup
{
    /// <summary>Text id of the first event's title. The titles of the other events follow.</summary>
    private const int _firstTitleText = 405381;

    // Ids of the events.
    private const int _dailyEvent = 101; // for the top-ups of one day
    private const int _daysEvent = 102; // for the number of days with a top-up
    private const int _sumEvent = 103; // for the sum of all top-ups

    protected override string TabName => "StoreActivityTab";

    /// <summary>Returns the title of an event; empty for an unknown one.</summary>
    public static string GetTabTitleName(int activityId) => activityId is >= _dailyEvent and <= _sumEvent ? Text(_firstTitleText + activityId - _dailyEvent) : "";

    protected override IEnumerable<(int Id, string Title, string Icon)> GetEvents() =>
        from activity in StoredActivitySys.GetInstance().GetActivityDataList()
        select (activity.ActivityId, GetTabTitleName(activity.ActivityId), activity.ActivityId switch { _dailyEvent => "Daily", _daysEvent => "Days", _ => "Sum" });

    // "Buy" in GetActivityDataBuyId means "by".
    protected override bool HasReward(int id) => StoredActivitySys.GetInstance().GetActivityDataBuyId(id) is { } activity && StoredActivitySys.CheckTabHasRed(activity);

    protected override ActivityBase? CreatePage(int id)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity;
        StoredActivityPage? page = id switch
        {
            _dailyEvent => Make<LimitActivity_DailyStored>(skins.DailyStored.Prefab.LimitActivity_DailyStored_prefab),
            _daysEvent => Make<LimitActivity_ContinuStored>(skins.ContinuStored.Prefab.LimitActivity_ContinuStored_prefab),
            _sumEvent => Make<LimitActivity_GrandTotalStored>(skins.GrandTotalStored.Prefab.LimitActivity_GrandTotalStored_prefab),
            _ => null,
        };
        if (page != null)
        {
            page.ActivityId = id;
        }
        return page;
    }
}
