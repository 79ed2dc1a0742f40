using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The reward boxes for a day's victories in an arena. Only the first unopened box is shown.</summary>
internal sealed class DailyBoxes
{
    private readonly ControlIndex _controls;
    private readonly Func<List<QUEST_INFO>> _quests;
    private readonly BoxGlow _glow;

    /// <param name="quests">Returns the quests. Each one stands for a box.</param>
    /// <param name="type">The type of the request that opens a box.</param>
    public DailyBoxes(ControlIndex controls, Func<List<QUEST_INFO>> quests, RECEIVE_REWARD_TYPE type)
    {
        (_controls, _quests, _glow) = (controls, quests, new BoxGlow(controls.Get("Image_Box")));
        controls.OnClick("Button_Reward", () => OpenBox(type));
        controls.ShowWhile("GO_BoxFull", () => Boxes.FirstOrDefault(static quest => quest.Step != 0) is { } next && IsReady(next));
    }

    /// <summary>The boxes in the order in which they can be opened. The step of a quest is 0 once its box has been opened.</summary>
    private IEnumerable<QUEST_INFO> Boxes => _quests().OrderBy(static quest => quest.Id);

    /// <summary>Shows the next unopened box; if all are opened, the last one.</summary>
    /// <param name="winCountText">Id of the text with the number of victories.</param>
    public void SetRewardBoxState(int winCountText)
    {
        var boxes = Boxes.ToList();
        var openedCount = boxes.Count(static quest => quest.Step == 0);
        if (boxes.Count == 0)
        {
            return;
        }
        var next = boxes.Find(static quest => quest.Step != 0) ?? boxes[^1];
        _controls.Get<Label>("Text_WinCount").Text = Text(winCountText, $"{next.Value}/{TargetOf(next)}");
        _controls.Get<Image>("Image_Pro").FillAmount = (float)next.Value / TargetOf(next);
        // Each box has its own picture. When all are opened, the last box is shown open.
        _controls.Get<Image>("Image_Box").Sprite = UIResourcesMgr.GetInstance().GetBoxIcon(Math.Min(openedCount + 1, boxes.Count), isOpen: openedCount == boxes.Count);
        _glow.Show(IsReady(next));
    }

    /// <summary>Resets all boxes on a new day. The server's own update arrives a moment later.</summary>
    public void Reset()
    {
        foreach (var quest in _quests())
        {
            (quest.Step, quest.Value) = (1, 0); // not opened, and no victories
        }
    }

    private static bool IsReady(QUEST_INFO quest) => quest.Step != 0 && quest.Value == TargetOf(quest);

    private static int TargetOf(QUEST_INFO quest) => SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(quest.Id)!.StepInfoList[0].GetTargetValue();

    /// <summary>Opens the next box. If none is ready, shows what the boxes contain.</summary>
    private void OpenBox(RECEIVE_REWARD_TYPE type)
    {
        if (Boxes.FirstOrDefault(IsReady) is { } box)
        {
            QuestSys.GetInstance().RequestReceiveReward(type, box.Id);
            return;
        }
        UIMgr.instance.OpenPanel<BattleInlet_RewardPreview>().InitBoxReward(Boxes);
    }
}
