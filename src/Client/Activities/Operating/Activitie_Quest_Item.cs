using OperatingActivitiesMsg;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A step of points, and its reward.</summary>
public sealed class Activitie_Quest_Item : SkinPart
{
    public event Action? ClaimEvent;

    public void Show(uint points, IEnumerable<QuestReward> rewards, OA_QUESTS_STATUS status)
    {
        Controls.Get<Label>("Text_Pro").Text = points.ToString();
        Controls.Get("Image_Red").SetActive(status == OA_QUESTS_STATUS.OaqsCompletion);
        Controls.Get("Btn_Claim").SetActive(status == OA_QUESTS_STATUS.OaqsCompletion);
        RewardCells.Show(Controls.Get("GO_Reward"), rewards, status == OA_QUESTS_STATUS.OaqsGot);
    }

    protected override void Created() => Controls.OnClick("Btn_Claim", () => ClaimEvent?.Invoke());
}
