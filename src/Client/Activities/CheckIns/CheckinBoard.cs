using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>Base class of the check-in pages, on which the player can claim one reward a day.</summary>
public abstract class CheckinBoard : ActivityBase
{
    /// <summary>The cards of the days.</summary>
    private readonly List<CheckinItem> _items = [];

    protected abstract ACTIVITY_TYPE Type { get; }

    /// <summary>Creates the card of a day, which is filled afterwards.</summary>
    protected abstract CheckinItem CreateCard(bool isLast);

    /// <summary>Creates a card from its skin.</summary>
    protected static T Make<T>(AssetInfo skin, SceneObject parent) where T : CheckinItem, new() => ResourcesManager.Instance.Instantiate(skin, parent.Transform)!.AddComponent<T>();

    protected override void Init()
    {
        HearWhileShown(SysMessageTypes.SMT_Activity_NoticeRefresh, Show);
        HearWhileShown<ACTIVITY_INFO>(SysMessageTypes.SMT_Activity_LoadActivity, ShowLoaded);
        this.Hear<ACTIVITY_TYPE>(SysMessageTypes.SMT_Activity_GetRewards, ShowReward);
    }

    protected override void Show() => ActivitySys.GetInstance().RequestLoadActivity(Type);

    /// <summary>Shows the days as the server has sent them.</summary>
    protected virtual void Fill(ACTIVITY_INFO activity)
    {
        for (var day = 0; day < activity.ActivityElem.Count; day++)
        {
            if (day == _items.Count)
            {
                _items.Add(CreateCard(isLast: day == activity.ActivityElem.Count - 1));
                _items[day].Owner.Name = $"CheckinItem_{day}";
            }
            _items[day].Show(activity.ActivityElem[day]);
        }
    }

    /// <summary>Removes all cards, as another month may have fewer days.</summary>
    protected void Empty()
    {
        _items.ForEach(static item => DestroyNow(item.Owner));
        _items.Clear();
    }

    private void ShowLoaded(ACTIVITY_INFO activity)
    {
        if (activity.Type == Type)
        {
            Fill(activity);
        }
    }

    /// <summary>Shows the reward that the player has claimed, and marks it as claimed.</summary>
    /// <param name="dayId">Id of the day whose reward was claimed.</param>
    private void ShowReward(int dayId, ACTIVITY_TYPE type)
    {
        var claimed = _items.Find(item => item.aItemInfo.Id == dayId);
        if (type == Type && claimed != null)
        {
            claimed.Refresh();
            RewardInfo.ShowGained(claimed.aItemInfo.ItemData, claimed.aItemInfo.ResourceData);
        }
        // After the last reward, the event is missing until the server has sent a new list of events. The tab must not disappear.
        if (ActivitySys.GetInstance().GetActivity(Type) != null)
        {
            RefreshTab();
        }
    }
}
