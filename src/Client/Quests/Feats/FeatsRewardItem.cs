namespace Vantor.UI.Account;

/// <summary>Shows a grade that players can reach, such as "Captain 3", with its one-time reward and its daily reward.</summary>
public sealed class FeatsRewardItem : SkinPart
{
    /// <param name="NameId">Id of the text with the name of the rank, such as "Captain {0}".</param>
    /// <param name="LevelId">The step within the rank, such as 3. It is inserted into the text.</param>
    /// <param name="Selected">Whether the player has already reached this grade. Both rewards are then marked as received.</param>
    public void Show(FeatsInfo aInfo, int NameId, int LevelId, bool Selected)
    {
        Controls.Get<Label>("Text_Name").Text = Text(NameId, LevelId.ToString());
        ShowReward(Controls.Get("GO_DailyReward"), aInfo.DailyItems, Selected);
        ShowReward(Controls.Get("GO_FirstReward"), aInfo.FirstItems, Selected);
    }

    /// <summary>Shows rewards in the cells of a container, and hides the other cells.</summary>
    /// <param name="selected">Whether to mark the rewards as received.</param>
    public static void ShowReward(SceneObject container, List<QuestReward> rewards, bool selected)
    {
        for (var i = 0; container.Transform.Find($"GoodsItem{i + 1}") is var cell && cell != null; i++)
        {
            cell.Owner.SetActive(i < rewards.Count);
            if (i >= rewards.Count)
            {
                continue;
            }
            var goods = cell.Owner.GetOrAddComponent<GoodsItem>(static added => added.ExplainOnClick());
            goods.InitItem(index: 0, rewards[i].ItemId, rewards[i].Num);
            goods.SetEmploy(selected);
        }
    }
}
