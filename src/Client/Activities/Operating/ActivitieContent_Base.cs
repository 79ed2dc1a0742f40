using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>One of the operators' events.</summary>
public abstract class ActivitieContent_Base : ActivityBase
{
    private const int _open = 405288;

    public OPERATING_ACTIVITIES_ELEMS ActivitieData { get; set; } = new();

    protected static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    /// <summary>The picture above it.</summary>
    protected abstract string Banner { get; }

    /// <summary>What explains the event.</summary>
    protected abstract int Rules { get; }

    /// <param name="index">The day or slot whose reward the player has got.</param>
    protected abstract IEnumerable<QuestReward> RewardsOf(int index);

    protected override void Init()
    {
        var info = Controls.Get("Button_Info");
        Controls.Get<Image>("Image_Banner").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Activity/OperatingActivities", $"{Banner}.png");
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(Text(Rules), info));
        this.Hear(SysMessageTypes.SMT_Activity_Operating_Refresh, On_SMT_Activity_Operating_Refresh);
    }

    protected override void Show()
    {
        var tools = UITools.GetInstance();
        Controls.Get<Label>("Text_Title").Text = ActivitieData.Title;
        Controls.Get<Label>("Text_Time").Text =
            Text(_open, $"{tools.FormateTimeUTC((long)ActivitieData.StartTime, "yyyy.MM.dd HH:mm")} - {tools.FormateTimeUTC((long)ActivitieData.EndTime, "yyyy.MM.dd HH:mm")}");
    }

    /// <param name="Result">The event.</param>
    private void On_SMT_Activity_Operating_Refresh(int Result, object? aData)
    {
        if (Result == (int)ActivitieData.Id && aData is int index)
        {
            Show();
            RewardInfo.ShowGained(RewardsOf(index));
        }
    }
}
