using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>A row with a condition for reaching a grade, such as "Captain 3", and the player's progress.</summary>
public sealed class FeatsPanelItem : SkinPart
{
    /// <param name="ConditionId">Number of the condition, from 1. The row is hidden if there is no such condition.</param>
    public void Show(int RankId, int LevelId, int ConditionId)
    {
        var grade = SchemeMgr.singleton.GetFeatsInfoMgr().GetFeatsInfo(RankId, LevelId);
        var condition = grade == null ? default : FeatsCondition.Of(grade).ElementAtOrDefault(ConditionId - 1);
        ShowCondition(condition.Name, condition.Value, condition.Progress, condition.IsNeeded);
    }

    /// <param name="value">The player's progress as text, such as "12/30".</param>
    /// <param name="fill">The progress from 0 to 1.</param>
    public void ShowCondition(string name, string value, float fill, bool visible)
    {
        Owner.SetActive(visible);
        if (visible)
        {
            Controls.Get<Label>("Text_Name").Text = name;
            Controls.Get<Label>("Text_Pro").Text = value;
            Controls.Get<Image>("Image_Pro").FillAmount = fill;
        }
    }
}
