using GmInterface;
using OperatingActivitiesMsg;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A card with a number of gems that the player must spend or top up, and the reward.</summary>
public sealed class Activitie_ConsumeCharge_Page_Item : SkinPart
{
    private uint _ActivitieId;

    /// <summary>The step of the event that the card shows: the number of gems, and the reward.</summary>
    private ACTIVITIES_QUESTS_SLOTS _aQuestInfo = new();

    private static OperatingActivitiesSys Events => OperatingActivitiesSys.GetInstance();

    private OA_QUESTS_STATUS Status => Events.GetQuestActivieRewardData(_ActivitieId, _aQuestInfo.SlotId)?.Status ?? OA_QUESTS_STATUS.OaqsProgress;

    public void Show(uint activity, ACTIVITIES_QUESTS_SLOTS step)
    {
        (_ActivitieId, _aQuestInfo) = (activity, step);
        Controls.Get<Label>("Text_Pro").Text = step.CompletionNum.ToString();
        Controls.ShowWhile("Image_Red", () => Status == OA_QUESTS_STATUS.OaqsCompletion);
        Controls.Get("GO_Claim").SetActive(Status == OA_QUESTS_STATUS.OaqsCompletion);
        RewardCells.ShowAll(Controls.Get("GO_Reward"), RewardCells.ToRewards(step.RewardsItem, step.RewardsRes), Status == OA_QUESTS_STATUS.OaqsGot);
    }

    protected override void Created() => Controls.OnClick("Btn_Claim", OnClick);

    private void OnClick()
    {
        if (Status == OA_QUESTS_STATUS.OaqsCompletion)
        {
            Events.RequestQuest(_ActivitieId, _aQuestInfo.SlotId);
            return;
        }
        var isClaimed = Status == OA_QUESTS_STATUS.OaqsGot;
        UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(
            _aQuestInfo.RewardsItem, _aQuestInfo.RewardsRes, Text(SharedTexts.Rewards), comment: "", status: (int)(isClaimed ? BoxStatus.Taken : BoxStatus.NotEarned));
    }
}
