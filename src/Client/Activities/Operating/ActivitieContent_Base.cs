using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>Base class of the pages for the publisher's events. An event consists of days, or of numbered slots. A slot is a trade or a reward.</summary>
public abstract class ActivitieContent_Base : ActivityBase
{
    /// <summary>The event that the page shows.</summary>
    public OPERATING_ACTIVITIES_ELEMS ActivitieData { get; set; } = new();

    protected static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    /// <summary>Name of the picture at the top of the page.</summary>
    protected abstract string Banner { get; }

    /// <summary>Id of the text that explains the event.</summary>
    protected abstract int Rules { get; }

    /// <summary>The text that says when the event takes place.</summary>
    protected abstract string Dates { get; }

    /// <summary>Returns the rewards for a day or slot; empty if the event doesn't have it.</summary>
    /// <param name="index">In a check-in, the index of a day, from 0. In other events, the number of a slot.</param>
    protected virtual IEnumerable<QuestReward> RewardsOf(int index) =>
        ActivitieData.Quests.Slots.TryGetValue((uint)index, out var slot) ? RewardCells.ToRewards(slot.RewardsItem, slot.RewardsRes) : [];

    protected override void Init()
    {
        var info = Controls.Get("Button_Info");
        Controls.Get<Image>("Image_Banner").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Activity/OperatingActivities", $"{Banner}.png");
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(Text(Rules), info));
        this.Hear<int>(SysMessageTypes.SMT_Activity_Operating_Refresh, ShowResult);
        HearWhileShown(SysMessageTypes.SMT_Activity_Operating_Load, Show); // also posted when only the player's progress has arrived
    }

    protected override void Show()
    {
        Controls.Get<Label>("Text_Title").Text = ActivitieData.Title;
        Controls.Get<Label>("Text_Time").Text = Dates;
    }

    /// <summary>The start and end of the event, with the time of day.</summary>
    protected string Times => FormatDays("yyyy.MM.dd HH:mm");

    /// <summary>Returns the start and end of the event as text.</summary>
    protected string FormatDays(string format)
    {
        var tools = UITools.GetInstance();
        return $"{tools.FormateTimeUTC((long)ActivitieData.StartTime, format)} - {tools.FormateTimeUTC((long)ActivitieData.EndTime, format)}";
    }

    /// <summary>Updates the page and shows the reward, if the server has answered a request for this event.</summary>
    private void ShowResult(int eventId, int index)
    {
        if (eventId == (int)ActivitieData.Id)
        {
            Show();
            RewardCallback(index);
        }
    }

    /// <summary>Shows the reward that the player has received for a day or slot.</summary>
    private void RewardCallback(int index)
    {
        if (RewardsOf(index).ToList() is { Count: > 0 } rewards)
        {
            RewardInfo.ShowGained(rewards);
        }
    }
}
