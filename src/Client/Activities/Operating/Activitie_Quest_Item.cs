using GmInterface;
using OperatingActivitiesMsg;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A step of a limited-time event: the number of points to reach, and the reward.</summary>
public sealed class Activitie_Quest_Item : SkinPart
{
    private uint _activityId;

    /// <summary>The step that is shown.</summary>
    private ACTIVITIES_QUESTS_SLOTS _Quest = new();

    private static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    public void Show(uint activityId, ACTIVITIES_QUESTS_SLOTS step)
    {
        (_activityId, _Quest) = (activityId, step);
        var status = Events.GetQuestActivieRewardData(activityId, step.SlotId)?.Status ?? OA_QUESTS_STATUS.OaqsCompletion;
        Controls.Get<Label>("Text_Pro").Text = step.CompletionNum.ToString();
        Controls.ShowWhile("Image_Red", () => status == OA_QUESTS_STATUS.OaqsCompletion);
        Controls.Get("Btn_Claim").SetActive(status == OA_QUESTS_STATUS.OaqsCompletion);
        RewardCells.ShowAll(Controls.Get("GO_Reward"), RewardCells.ToRewards(step.RewardsItem, step.RewardsRes), status == OA_QUESTS_STATUS.OaqsGot);
    }

    protected override void Created() => Controls.OnClick("Btn_Claim", () => Events.RequestQuest(_activityId, _Quest.SlotId));
}
