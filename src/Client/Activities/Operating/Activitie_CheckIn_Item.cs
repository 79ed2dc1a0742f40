using OperatingActivitiesMsg;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A day of a check-in event.</summary>
public sealed class Activitie_CheckIn_Item : Component
{
    private const int _day = 405009;

    private int DayId;
    private bool _isMissed;

    /// <summary>The player claims the reward of a day, or would like to make up for a missed one.</summary>
    public event Action<int, bool>? ClickEvent;

    /// <param name="day">From 0.</param>
    public void Show(int day, IEnumerable<QuestReward> rewards, OAD_STATUS status)
    {
        (DayId, _isMissed) = (day, status == OAD_STATUS.OadDisabled);
        var controls = GetComponent<ControlIndex>()!;
        controls.Get<Label>("Text_Name").Text = GameStringMgr.GetInstance().GetGameString(_day, (day + 1).ToString());
        controls.Get("Image_Red").SetActive(status == OAD_STATUS.OadAvailable);
        controls.Get("Image_ReSign").SetActive(_isMissed);
        controls.Get("Btn_Claim").SetActive(status is OAD_STATUS.OadAvailable or OAD_STATUS.OadDisabled);
        RewardCells.Show(controls.Get("GO_Reward"), rewards, status == OAD_STATUS.OadGot);
    }

    protected override void Created() => GetComponent<ControlIndex>()!.OnClick("Btn_Claim", () => ClickEvent?.Invoke(DayId, _isMissed));
}
