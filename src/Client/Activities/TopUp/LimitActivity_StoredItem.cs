using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A row of a top-up event: what it takes, what it brings, and a button for what can be done.</summary>
public sealed class LimitActivity_StoredItem : SkinPart
{
    private static readonly Color _muted = Color.Parse("#A9B5D6");

    private Action _press = static () => { };

    /// <summary>What can't be pressed is only said.</summary>
    private bool _canPress;

    /// <param name="missing">What stands on the button until the row is reached.</param>
    /// <param name="help">What the button does until then.</param>
    public void Show(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row, string goal, string missing, Action? help = null)
    {
        var isClaimed = StoredActivitySys.HasReward(activity, row);
        var isWaiting = StoredActivitySys.IsWaiting(activity, row);
        Controls.Get<Label>("Text_Value").Text = goal;
        Controls.Get("Image_High").SetActive(isWaiting);
        Controls.Get("Button_State").SetCaption(isWaiting ? Text(SharedTexts.Claim) : isClaimed ? Text(SharedTexts.Claimed) : missing);
        _canPress = isWaiting || (!isClaimed && help != null);
        Controls.Get<Button>("Button_State").Interactable = _canPress;
        Controls.Get<Image>("Button_State").Color = _canPress ? Color.White : Color.Clear;
        Controls.Get<Label>("Text").Color = _canPress ? Color.White : _muted;
        RewardCells.Show(Controls.Get("GO_Reward"), StoredActivityView.RewardsOf(row), isClaimed);
        _press = isWaiting ? () => StoredActivitySys.GetInstance().RequestReward(activity.ActivityId, row.List) : help ?? (static () => { });
    }

    /// <summary>How far the player is, where a row shows that for itself.</summary>
    public void ShowProgress(uint progress, uint goal)
    {
        Controls.Get<Label>("Text_Pro").Text = $"{progress}/{goal}";
        Controls.Get("Image_Help").SetActive(progress < goal && _canPress);
        Controls.Get<Image>("Image_Pro").FillAmount = progress / (float)Math.Max(1, goal);
    }

    /// <summary>A top-up today would reach this row: that stands in place of the button.</summary>
    public void ShowToday(bool isNext)
    {
        Controls.Get("Image_Tip").SetActive(isNext);
        Controls.Get("Button_State").SetActive(!isNext);
    }

    protected override void Created() => Controls.OnClick("Button_State", () => _press());
}
