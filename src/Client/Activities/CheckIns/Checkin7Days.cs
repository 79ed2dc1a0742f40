using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>The first seven days. The last one has a large card of its own.</summary>
public sealed class Checkin7Days : CheckinBoard
{
    protected override ACTIVITY_TYPE Type => ACTIVITY_TYPE.AtCheckin7Days;

    protected override AssetInfo ItemSkin => ABResourcesFolder.GetInstance().UI.Activity.Checkin.Prefab.Checkin7DaysItem_prefab;

    protected override SceneObject PlaceOf(int index, int count) => Controls.Get(index == count - 1 ? "LastItem" : "CheckinItems");

    protected override void Made(CheckinItem item, bool isLast)
    {
        if (isLast)
        {
            item.ShowAsLast();
        }
    }
}
