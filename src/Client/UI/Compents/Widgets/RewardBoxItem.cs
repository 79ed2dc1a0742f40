using QuestMsg;

namespace Vantor.UI.Compents;

/// <summary>A box with the rewards of a quest, and the quest's progress.</summary>
[ForContent]
public sealed class RewardBoxItem : Component
{
    private const float _cellScale = 0.7f;

    private SceneObject GO_Items => Find("GO_Items");

    /// <param name="questData">A quest that is still open, or whose reward is already claimed.</param>
    /// <param name="id">The number of the box's picture, from 0.</param>
    public void InitRewardItem(QUEST_INFO questData, int id)
    {
        var quest = SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(questData.Id)!;
        var target = quest.StepInfoList[0].GetTargetValue();
        Find("Button_Reward/Image_Pro").GetComponent<Image>()!.FillAmount = (float)questData.Value / Math.Max(target, 1);
        Find("Button_Reward/Image_Box").GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetBoxIcon(id + 1, isOpen: false);
        Find("Button_Reward/Text_Pro").GetComponent<Label>()!.Text =
            questData.Value == target ? Text(SharedTexts.Claimed) : $"{questData.Value}/{target}";
        DestoryChildItem();
        var isClaimed = questData.Step == 0; // the server sets the step to 0 when the player claims the reward
        for (var i = 0; i < quest.Reward.Count; i++)
        {
            var cell = SceneObject.Instantiate(GoodsItem.Template, GO_Items.Transform).AddComponent<GoodsItem>();
            cell.SetScale(_cellScale);
            cell.SetEmploy(isClaimed);
            cell.InitItem(i, quest.Reward[i].ItemId, quest.Reward[i].Num);
            cell.ExplainOnClick();
        }
    }

    /// <summary>Removes the cells of the rewards.</summary>
    public void DestoryChildItem() => GO_Items.DestroyAllChild();

    private SceneObject Find(string path) => Transform.Find(path)!.Owner;
}
