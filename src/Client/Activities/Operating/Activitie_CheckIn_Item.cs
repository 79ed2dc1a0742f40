using OperatingActivitiesMsg;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A card with a day of a check-in event.</summary>
public sealed class Activitie_CheckIn_Item : SkinPart
{
    private int DayId;

    /// <summary>Whether the player has missed the day. Its rewards can still be claimed, for gems.</summary>
    private bool _isMissed;

    /// <summary>Raised when the player clicks an available or missed day; the arguments are its index and whether it was missed.</summary>
    public event Action<int, bool>? ClickEvent;

    /// <param name="day">Index of the day, from 0.</param>
    public void Show(int day, List<QuestReward> rewards, OAD_STATUS status)
    {
        Owner.SetActive(rewards.Count > 0);
        DayId = day;
        _isMissed = status == OAD_STATUS.OadDisabled;
        Controls.Get<Label>("Text_Name").Text = Text(SharedTexts.Day, (day + 1).ToString());
        Controls.ShowWhile("Image_Red", () => status == OAD_STATUS.OadAvailable);
        Controls.Get("Image_Claim").SetActive(status == OAD_STATUS.OadAvailable);
        Controls.Get("Image_ReSign").SetActive(_isMissed);
        Controls.Get("Btn_Claim").SetActive(status == OAD_STATUS.OadAvailable || _isMissed);
        RewardCells.ShowAll(Controls.Get("GO_Reward"), rewards, status == OAD_STATUS.OadGot);
    }

    protected override void Created() => Controls.OnClick("Btn_Claim", () => ClickEvent?.Invoke(DayId, _isMissed));
}
