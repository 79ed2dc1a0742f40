using QuestMsg;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;

namespace Vantor.UI.KingExp;

/// <summary>A gift for reaching a stage: a touch takes it, or shows what is in it.</summary>
public sealed class KingExp_TaskItem : SkinPart
{
    private QuestInfo _quest = null!;

    public static SceneObject Template =>
        ABResourcesFolder.GetInstance().UI.KingExp.Prefab.KingExp_TaskItem_prefab.LoadTemplate();

    public static bool IsTaken(QuestInfo quest) => QuestSys.GetInstance().GetQuestData(quest.Id) is not { Step: > 0 };

    public void InitItem(QuestInfo quest)
    {
        _quest = quest;
        var icons = UIResourcesMgr.GetInstance();
        var gift = quest.Reward[0].ItemId;
        Controls.Get<Image>("Image_Icon").Sprite = gift < 1 ? icons.GetResoucesIcon_Small_ById(-gift) : icons.GetItemIconByItemId(gift);
        Controls.Get<Label>("Text_TaskId").Text = KingExpeditionSys.NumberOf(quest.StepInfoList[0].QuestValue1);
        Controls.Get("GO_Got").SetActive(IsTaken(quest));
        Controls.Get("Image_CurGot").SetActive(QuestSys.GetInstance().CheckQuestFinished(quest.Id));
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(Touch);

    private void Touch()
    {
        if (QuestSys.GetInstance().CheckQuestFinished(_quest.Id))
        {
            QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, _quest.Id);
            return;
        }
        const int condition = 300576;
        var comment = IsTaken(_quest) ? Text(SharedTexts.Claimed) : Text(condition, KingExpeditionSys.NumberOf(_quest.StepInfoList[0].QuestValue1));
        UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. _quest.Reward], Text(SharedTexts.RewardPreview), comment);
    }
}
