using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>
/// The panel with the contents of a reward box, or other rewards, that can't be claimed now. Open a new panel for each use, because rewards are
/// added to those that are already shown.
/// </summary>
public sealed class QuestRewardTip : UIBase_Input
{
    /// <summary>The status of a box whose rewards the player has claimed.</summary>
    private const int _taken = (int)BoxStatus.Taken;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Quest.Prefab.RewardTip_prefab;

    public override void OnCreate() => CloseWith("Btn_Close");

    /// <summary>Shows the rewards in a box, and how many points open it.</summary>
    /// <param name="status">A <see cref="BoxStatus"/>.</param>
    public void ShowDailyRewardTip(QuestDailyReward reward, int status)
    {
        const int activityBoxText = 800011;
        const int opensAtPointsText = 800012;
        var neededPoints = reward.Rank;
        ShowItemList(reward.Reward, Text(activityBoxText), status == _taken ? Text(SharedTexts.Claimed) : Text(opensAtPointsText, neededPoints.ToString()), status);
    }

    /// <param name="comment">Text below the title; empty for none.</param>
    /// <param name="status">A <see cref="BoxStatus"/>. With Taken, the rewards are marked as claimed.</param>
    public void ShowItemList(IReadOnlyList<QuestReward>? rewards, string title, string comment, int status)
    {
        ShowTexts(title, comment);
        for (var i = 0; i < rewards?.Count; i++)
        {
            AddCell(i, rewards[i].ItemId, rewards[i].Num, status);
        }
    }

    /// <param name="comment">Text below the title; empty for none.</param>
    /// <param name="status">A <see cref="BoxStatus"/>. With Taken, the rewards are marked as claimed.</param>
    public void ShowItemList(
        IReadOnlyList<GmInterface.ITEM_INFO>? items, IReadOnlyList<GmInterface.RESOURCE_INFO>? resources, string title, string comment, int status)
    {
        ShowTexts(title, comment);
        for (var i = 0; i < items?.Count; i++)
        {
            AddCell(i, (int)items[i].ItemId, (int)items[i].Count, status);
        }
        for (var i = 0; i < resources?.Count; i++)
        {
            AddCell(i, -(int)resources[i].ResType, (int)resources[i].Count, status); // resources have negative item ids
        }
    }

    private void ShowTexts(string title, string comment)
    {
        Controls.Get<Label>("Text_StepTitle").Text = title;
        var label = Controls.Get<Label>("Text_Comment");
        label.Text = comment;
        label.Owner.SetActive(comment != "");
    }

    private void AddCell(int index, int itemId, int count, int status)
    {
        var cell = SceneObject.Instantiate(GoodsItem.Template, Controls.Get("GO_Items").Transform).AddComponent<GoodsItem>();
        cell.ExplainOnClick();
        cell.InitItem(index, itemId, count);
        cell.SetEmploy(status == _taken); // marks the reward as claimed
    }
}
