using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>One of the operators' events.</summary>
public abstract class ActivitieContent_Base : ActivityBase
{
    public OPERATING_ACTIVITIES_ELEMS ActivitieData { get; set; } = new();

    protected static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    /// <summary>The picture above it.</summary>
    protected abstract string Banner { get; }

    /// <summary>What explains the event.</summary>
    protected abstract int Rules { get; }

    /// <summary>When it is, as this kind of event says it.</summary>
    protected abstract string Dates { get; }

    /// <param name="index">The day or slot whose reward the player has got; in most events the slot of a step. Nothing, if the event doesn't have it.</param>
    protected virtual IEnumerable<QuestReward> RewardsOf(int index) =>
        ActivitieData.Quests.Slots.TryGetValue((uint)index, out var step) ? RewardCells.Of(step.RewardsItem, step.RewardsRes) : [];

    protected override void Init()
    {
        var info = Controls.Get("Button_Info");
        Controls.Get<Image>("Image_Banner").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Activity/OperatingActivities", $"{Banner}.png");
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(Text(Rules), info));
        HearWhileShown<int>(SysMessageTypes.SMT_Activity_Operating_Refresh, On_SMT_Activity_Operating_Refresh);
    }

    protected override void Show()
    {
        Controls.Get<Label>("Text_Title").Text = ActivitieData.Title;
        Controls.Get<Label>("Text_Time").Text = Dates;
    }

    /// <summary>From its begin to its end, with the hours.</summary>
    protected string Times => Between((long)ActivitieData.EndTime, "yyyy.MM.dd HH:mm");

    /// <summary>From its first day to its last: one that ends at midnight isn't there on the next day.</summary>
    protected string DaysIn(string format) => Between((long)ActivitieData.EndTime - 1, format);

    private string Between(long end, string format)
    {
        var tools = UITools.GetInstance();
        return $"{tools.FormateTimeUTC((long)ActivitieData.StartTime, format)} - {tools.FormateTimeUTC(end, format)}";
    }

    /// <param name="Result">The event.</param>
    private void On_SMT_Activity_Operating_Refresh(int Result, int index)
    {
        if (Result == (int)ActivitieData.Id)
        {
            Show();
            RewardCallback(index);
        }
    }

    /// <summary>The player has got the reward of this day or slot.</summary>
    private void RewardCallback(int index)
    {
        if (RewardsOf(index).ToList() is { Count: > 0 } rewards)
        {
            RewardInfo.ShowGained(rewards);
        }
    }
}
