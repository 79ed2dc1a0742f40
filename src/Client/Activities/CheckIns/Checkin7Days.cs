using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>The first seven days. The last one has a large card of its own.</summary>
public sealed class Checkin7Days : CheckinBoard
{
    protected override ACTIVITY_TYPE Type => ACTIVITY_TYPE.AtCheckin7Days;

    protected override CheckinItem MakeItem(bool isLast)
    {
        var item = Make<Checkin7DaysItem>(ABResourcesFolder.GetInstance().UI.Activity.Checkin.Prefab.Checkin7DaysItem_prefab, Controls.Get(isLast ? "LastItem" : "CheckinItems"));
        if (isLast)
        {
            item.ShowAsLast();
        }
        return item;
    }
}
