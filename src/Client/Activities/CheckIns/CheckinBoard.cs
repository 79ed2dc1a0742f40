using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A reward for each day on which the player looks in. The server says which one it is today.</summary>
public abstract class CheckinBoard : ActivityBase
{
    private readonly List<CheckinItem> _items = [];

    protected abstract ACTIVITY_TYPE Type { get; }

    protected abstract AssetInfo ItemSkin { get; }

    /// <summary>Where the cell of a day belongs.</summary>
    /// <param name="index">From 0.</param>
    protected abstract SceneObject PlaceOf(int index, int count);

    /// <summary>A day's cell has been made, and is about to be filled.</summary>
    protected virtual void Made(CheckinItem item, bool isLast)
    {
    }

    protected override void Init()
    {
        HearWhileShown(SysMessageTypes.SMT_Activity_NoticeRefresh, Show);
        HearWhileShown(SysMessageTypes.SMT_Activity_LoadActivity, On_SMT_Activity_LoadActivity);
        this.Hear(SysMessageTypes.SMT_Activity_GetRewards, On_SMT_Activity_GetRewards);
    }

    protected override void Show() => ActivitySys.GetInstance().RequestLoadActivity(Type);

    private void On_SMT_Activity_LoadActivity(int Result, object? aData)
    {
        if (aData is not ACTIVITY_INFO activity || activity.Type != Type)
        {
            return;
        }
        for (var day = 0; day < activity.ActivityElem.Count; day++)
        {
            if (day == _items.Count)
            {
                var place = PlaceOf(day, activity.ActivityElem.Count);
                var cell = ResourcesManager.Instance.Instantiate(ItemSkin, place.Transform, false)!;
                cell.Name = $"CheckinItem_{day}";
                _items.Add(cell.AddComponent<CheckinItem>());
                Made(_items[day], day == activity.ActivityElem.Count - 1);
            }
            _items[day].Show(Type, activity.ActivityElem[day]);
        }
    }

    /// <param name="Result">The element that was claimed.</param>
    private void On_SMT_Activity_GetRewards(int Result, object? aData)
    {
        var claimed = _items.Find(item => item.aItemInfo.Id == Result);
        if (aData is ACTIVITY_TYPE type && type == Type && claimed != null)
        {
            claimed.Refresh();
            RewardInfo.ShowGained(claimed.aItemInfo.ItemData, claimed.aItemInfo.ResourceData);
            RefreshTab();
        }
    }
}
