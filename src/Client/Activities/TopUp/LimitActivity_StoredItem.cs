using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A row of a top-up event: what it takes, what it brings, and a button for what can be done.</summary>
public sealed class LimitActivity_StoredItem : SkinPart
{
    private Action _press = static () => { };

    /// <param name="missing">What stands on the button until the row is reached.</param>
    /// <param name="help">What the button does until then; without it, it says so once more.</param>
    public void Show(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row, string goal, string missing, Action? help = null)
    {
        var isClaimed = StoredActivitySys.HasReward(activity, row);
        var isWaiting = StoredActivitySys.IsWaiting(activity, row);
        Controls.Get<Label>("Text_Value").Text = goal;
        Controls.Get("Image_High").SetActive(isWaiting);
        Controls.Get("Button_State").SetCaption(isWaiting ? Text(SharedTexts.Claim) : isClaimed ? Text(SharedTexts.Claimed) : missing);
        Controls.Get<Image>("Button_State").SetGrey(!isWaiting && (isClaimed || help == null));
        RewardCells.Show(Controls.Get("GO_Reward"), StoredActivityView.RewardsOf(row), isClaimed);
        _press = isWaiting ? () => StoredActivitySys.GetInstance().RequestReward(activity.ActivityId, row.List)
            : isClaimed ? static () => Toast(SharedTexts.Claimed)
            : help ?? (() => Toast(missing));
    }

    /// <summary>How far the player is, where a row shows that for itself.</summary>
    public void ShowProgress(uint progress, uint goal)
    {
        Controls.Get<Label>("Text_Pro").Text = $"{progress}/{goal}";
        Controls.Get("Image_Help").SetActive(progress < goal);
        Controls.Get<Image>("Image_Pro").FillAmount = progress / (float)Math.Max(1, goal);
    }

    /// <summary>A top-up today would reach this row.</summary>
    public void ShowToday(bool isNext) => Controls.Get("Image_Tip").SetActive(isNext);

    protected override void Created() => Controls.OnClick("Button_State", () => _press());
}
