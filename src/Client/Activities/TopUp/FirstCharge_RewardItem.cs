using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The gift of one day.</summary>
public sealed class FirstCharge_RewardItem : Component
{
    private const int _firstDay = 404002;

    /// <param name="day">From 0.</param>
    public void InitItem(int day, List<QuestReward> rewards)
    {
        var flag = ActivitySys.GetInstance().FirstRechargeFlag;
        var controls = GetComponent<ControlIndex>()!;
        controls.Get<Label>("Text_Got").Text = GameStringMgr.GetInstance().GetGameString(_firstDay + day);
        controls.Get("Image_Got").SetActive(flag == day + 1);
        RewardCells.Show(controls.Get("GO_Reward"), rewards, isTaken: day + 1 < Math.Abs(flag));
    }
}
