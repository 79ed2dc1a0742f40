namespace Vantor.Data.Scheme.Info;

/// <summary>
/// Table of the expedition: the chapters with their stages. The table only announces features: <see cref="AccountInfoList"/> determines when they open.
/// </summary>
[Table("ExpStage.txt")]
public sealed class KingExpedtionInfo
{
    public Dictionary<int, ChapterInfo> _List;
    /// <summary>The features that stages unlock, for the panel that announces them. Keyed by stage id.</summary>
    public Dictionary<int, KingExpedtion_FunctionNotice> FuncIdList;

    /// <summary>
    /// Returns the stage after the given one, or null. For 0, and for a stage that the table no longer contains, returns the stage with the next higher id.
    /// </summary>
    public ExpStageInfo? FindNextStage(int stageId)
    {
        var stages = _List.Values.SelectMany(static chapter => chapter.ExpStageInfoList.Values).ToList();
        var stage = stages.Find(stage => stage.StageId == stageId);
        return stage == null
            ? stages.Where(other => other.StageId > stageId).MinBy(static other => other.StageId)
            : stages.Find(other => other.StageId == stage.NextStage);
    }
}

/// <summary>A chapter of the expedition with its stages.</summary>
public sealed class ChapterInfo
{
    [RowId] public int ChapterId;
    [Unread] public int Scene;
    /// <summary>The player level for which the chapter is meant. Players with a lower level can play it, too.</summary>
    public int UnlockLv1;
    /// <summary>The last stage before this chapter. The game ignores it; only tools/ContentBuilder checks that the stage exists.</summary>
    public int UnlockStage;
    public Dictionary<int, ExpStageInfo> ExpStageInfoList;
    /// <summary>Quests that the player fulfils by winning stages. Their rewards are the gifts on the expedition's screen.</summary>
    [RowOf(typeof(QuestInfoList))] public List<int> QuestList;
}

/// <summary>A stage of the expedition: its battle, its rewards, and what it unlocks.</summary>
public sealed class ExpStageInfo
{
    [RowId] public int StageId;
    [RowOf(typeof(DungeonInfoList))] public int Dungeon;
    /// <summary>Text id of the stage's name.</summary>
    [TextId] public int StageName;
    /// <summary>Ids of the features that the stage unlocks, separated by commas, for the expedition's screen.</summary>
    public string FunId;
    /// <summary>The player level for which the stage is meant. Players with a lower level can play it, too.</summary>
    public int Lv;
    /// <summary>Model of the arrow at the island's left side; 0 if the player can't attack from there.</summary>
    public int Direction1;
    /// <summary>Model of the arrow at the island's upper side; 0 if the player can't attack from there.</summary>
    public int Direction2;
    /// <summary>Model of the arrow at the island's right side; 0 if the player can't attack from there.</summary>
    public int Direction3;
    /// <summary>Model of the arrow at the island's lower side; 0 if the player can't attack from there.</summary>
    public int Direction4;
    /// <summary>The hero who is shown as the leader of the island.</summary>
    [RowOf(typeof(HeroInfoList))] public int RoleAvatar;
    /// <summary>1 if the stage is shown as a boss.</summary>
    public int BossFlag;
    /// <summary>The resources that the player wins.</summary>
    public List<QuestReward> RewardShowRes;
    /// <summary>The items that the player wins.</summary>
    public List<QuestReward> RewardShowItem;
    /// <summary>Id of the next stage; 0 for none.</summary>
    public int NextStage;
    [Unread] public int UnlockLv2;
    /// <summary>Idle reward after winning the stage: experience for heroes per minute.</summary>
    public int Exp;
    /// <summary>Idle reward after winning the stage: gold per minute.</summary>
    public int Value1;
    /// <summary>Idle reward after winning the stage: star dust per hour.</summary>
    public int Value2;
}

/// <summary>The features that a stage unlocks, so that they can be announced in advance.</summary>
public sealed class KingExpedtion_FunctionNotice
{
    /// <summary>The features, each a <see cref="FunctionOpenType"/>.</summary>
    public List<short> FuncIdList;
}
