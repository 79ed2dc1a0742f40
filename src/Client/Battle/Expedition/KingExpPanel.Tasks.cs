using QuestMsg;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;

namespace Vantor.UI.KingExp;

/// <content>
/// The part for the gifts for winning stages. Each gift is the reward of a quest. Shows the gifts of the first chapter that still has an
/// unclaimed one.
/// </content>
public sealed partial class KingExpPanel
{
    private readonly List<KingExp_TaskItem> taskItemList = [];

    /// <summary>For each gift, whether it can be claimed now.</summary>
    private readonly List<bool> taskCanReceiveList = [];

    private void ShowKingExpTask()
    {
        var chapter = FindUnCompleteChapterId().unCompleteChapterId; // the chapter with the first unclaimed gift
        var rows = Controls.Get("GO_TaskItemParent").Transform;
        Controls.Get<Label>("Text_TaskKingExpPro").Text = KingExpeditionSys.StageName(challengeStageId);
        taskItemList.Clear();
        taskCanReceiveList.Clear();
        foreach (var (index, quest) in Table.GetChapterInfo(chapter)!.QuestList.Index())
        {
            taskItemList.Add(index < rows.ChildCount ? rows.Child(index).GetComponent<KingExp_TaskItem>()! : AddGiftRow(rows));
            taskItemList[index].InitItem(quest, Expedition.GetCurStage());
            taskCanReceiveList.Add(taskItemList[index].canAward);
        }
    }

    private static KingExp_TaskItem AddGiftRow(Transform parent)
    {
        var item = SceneObject.Instantiate(KingExp_TaskItem.Template, parent).AddComponent<KingExp_TaskItem>();
        item.KingExpTaskItemClickEvent += static quest => QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, quest);
        return item;
    }

    /// <summary>Returns the first chapter with an unclaimed gift, and this gift. If all are claimed, returns chapter 1 and its first gift.</summary>
    private KingExpTaskInfo FindUnCompleteChapterId()
    {
        for (var chapter = 1; chapter <= curChapterId; chapter++)
        {
            foreach (var quest in Table.GetChapterInfo(chapter)?.QuestList ?? [])
            {
                if (!KingExp_TaskItem.IsClaimed(quest))
                {
                    return new(chapter, quest);
                }
            }
        }
        return new(1, Table.GetChapterInfo(1)!.QuestList[0]);
    }

    private void ShowGainedReward(int result, MSG_RESP_RECEIVE_REWARD reply)
    {
        if (result == 0)
        {
            RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
        }
    }
}
