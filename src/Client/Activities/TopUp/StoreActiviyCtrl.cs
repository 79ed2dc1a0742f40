using Vantor.Sys.Activity;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.UI.Activity;

/// <summary>The tabs of the events that thank for top-ups.</summary>
public sealed class StoreActiviyCtrl : ActivityStrip
{
    /// <summary>The titles of the events, whose numbers begin here.</summary>
    private const int _titles = 405381;
    private const int _daily = 101;

    protected override IEnumerable<(int Id, string Title)> Events =>
        StoredActivitySys.GetInstance().GetActivityDataList().Select(static activity => (activity.ActivityId, Text(_titles + activity.ActivityId - _daily)));

    protected override bool HasReward(int id) => StoredActivitySys.GetInstance().GetActivityDataBuyId(id) is { } activity && StoredActivitySys.CheckTabHasRed(activity);

    protected override ActivityBase MakeView(int id) => throw new ArgumentOutOfRangeException(nameof(id), id, null);
}
