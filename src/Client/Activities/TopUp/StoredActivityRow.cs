using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>Base class of the rows in top-up events.</summary>
public abstract class StoredActivityRow : SkinPart
{
    private static readonly Color _muted = Color.Parse("#A9B5D6");

    private ST_ACTIVITY_DATA _activity = new();

    /// <summary>The gift and its goal, from the settings of the event.</summary>
    private ST_ACTIVITY_CFG _gift = new();

    protected bool CanClaim => StoredActivitySys.CanClaim(_activity, _gift);

    protected bool IsClaimed => StoredActivitySys.IsClaimed(_activity, _gift);

    /// <param name="goalText">The goal as the player sees it.</param>
    /// <param name="unreachedCaption">The button's caption until the goal is reached.</param>
    protected void ShowState(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG gift, string goalText, string unreachedCaption)
    {
        (_activity, _gift) = (activity, gift);
        Controls.Get<Label>("Text_Value").Text = goalText;
        Controls.Get("Image_High").SetActive(CanClaim);
        var caption = IsClaimed ? Text(SharedTexts.Claimed) : unreachedCaption;
        Controls.Get("Button_State").SetCaption(CanClaim ? Text(SharedTexts.Claim) : caption);
        ShowAsButton(CanClaim);
    }

    /// <summary>Makes Button_State look like a button or like plain text. It can be clicked in both cases.</summary>
    protected void ShowAsButton(bool isButton)
    {
        Controls.Get<Image>("Button_State").Color = isButton ? Color.White : Color.Clear;
        Controls.Get<Label>("Text").Color = isButton ? Color.White : _muted;
    }

    /// <summary>Shows the rewards of the gift. If there isn't enough room, all of them are smaller.</summary>
    protected void ShowRewards<T>(AssetInfo skin, Action<T, QuestReward> fill) where T : Component, new()
    {
        var rewards = StoredActivityPage.RewardsOf(_gift);
        var grid = Controls.Get<GridLayout>("GO_Reward");
        grid.Columns = Enumerable.Range(1, Math.Max(1, rewards.Count)).MaxBy(GetScale);
        grid.Transform.LocalScale = new Vector3(GetScale(grid.Columns));
        CellRow.Show(grid.Owner, skin, rewards, fill, name: "Reward");

        float GetScale(int columns)
        {
            var rows = Math.Max(1, (rewards.Count + columns - 1) / columns);
            var scale = grid.RectTransform.Size / ((new Vector2(columns, rows) * (grid.CellSize + grid.Spacing)) - grid.Spacing);
            return Math.Min(1, Math.Min(scale.X, scale.Y));
        }
    }

    /// <summary>Called when the player clicks the button before the goal is reached.</summary>
    protected virtual void OnUnreachedClick()
    {
    }

    protected override void Created() => Controls.OnClick("Button_State", OnButton_StateClick);

    private void OnButton_StateClick()
    {
        if (CanClaim)
        {
            StoredActivitySys.GetInstance().RequestReward(_activity.ActivityId, _gift.List); // List is the gift's number
        }
        else if (IsClaimed)
        {
            Toast(SharedTexts.Claimed);
        }
        else
        {
            OnUnreachedClick();
        }
    }
}
