using OperatingActivitiesMsg;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A step of points, and its reward.</summary>
public sealed class Activitie_Quest_Item : Component
{
    public event Action? ClaimEvent;

    public void Show(uint points, IEnumerable<QuestReward> rewards, OA_QUESTS_STATUS status)
    {
        var controls = GetComponent<ControlIndex>()!;
        controls.Get<Label>("Text_Pro").Text = points.ToString();
        controls.Get("Image_Red").SetActive(status == OA_QUESTS_STATUS.OaqsCompletion);
        controls.Get("Btn_Claim").SetActive(status == OA_QUESTS_STATUS.OaqsCompletion);
        RewardCells.Show(controls.Get("GO_Reward"), rewards, status == OA_QUESTS_STATUS.OaqsGot);
    }

    protected override void Created() => GetComponent<ControlIndex>()!.OnClick("Btn_Claim", () => ClaimEvent?.Invoke());
}
