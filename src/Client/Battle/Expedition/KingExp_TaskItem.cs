using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.UI.KingExp;

/// <summary>A gift for winning a stage. A click claims it, or shows what it contains.</summary>
public sealed partial class KingExp_TaskItem : SkinPart
{
    private QuestInfo _quest = null!;

    /// <summary>Whether the player has already claimed the gift. <see cref="canAward"/> says whether it can be claimed now.</summary>
    private bool isReceive;

    /// <summary>Raised when the player claims the gift; the argument is the id of its quest.</summary>
    public event Action<int>? KingExpTaskItemClickEvent;

    public static SceneObject Template =>
        ABResourcesFolder.GetInstance().UI.KingExp.Prefab.KingExp_TaskItem_prefab.LoadTemplate();

    public int taskId { get; private set; }

    /// <summary>Whether the stage is won and the gift hasn't been claimed yet.</summary>
    public bool canAward { get; private set; }

    private int StageId => _quest.StepInfoList[0].QuestValue1;

    /// <summary>Whether the gift of a quest has been claimed. A quest that the server hasn't sent counts as claimed.</summary>
    public static bool IsClaimed(int quest) => QuestSys.GetInstance().GetQuestData(quest) is not { Step: > 0 };

    /// <param name="stage">The last stage that the player has won.</param>
    public void InitItem(int quest, int stage)
    {
        _quest = SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(quest)!;
        taskId = quest;
        isReceive = IsClaimed(quest);
        canAward = !isReceive && stage >= StageId;
        var icons = UIResourcesMgr.GetInstance();
        var gift = _quest.Reward[0].ItemId;
        var isResource = gift < 1; // resources have negative item ids
        Controls.Get<Image>("Image_Icon").Sprite = isResource ? icons.GetResoucesIcon_Small_ById(-gift) : icons.GetItemIconByItemId(gift);
        Controls.Get<Label>("Text_TaskId").Text = KingExpeditionSys.StageName(StageId);
        Controls.Get("GO_Got").SetActive(isReceive);
        Controls.Get("Image_CurGot").SetActive(canAward);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(ClaimOrPreview);

    private void ClaimOrPreview()
    {
        const int clearStageText = 300576;
        if (canAward)
        {
            KingExpTaskItemClickEvent?.Invoke(taskId);
            return;
        }
        var comment = isReceive ? Text(SharedTexts.Claimed) : Text(clearStageText, KingExpeditionSys.StageName(StageId));
        UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(_quest.Reward, Text(SharedTexts.RewardPreview), comment, (int)(isReceive ? BoxStatus.Taken : BoxStatus.NotEarned));
    }
}
