namespace Vantor.Data.Scheme.Info;

/// <summary>Table of all quests with their steps and rewards.</summary>
[Table("quest.txt")]
public sealed class QuestInfoList
{
    public Dictionary<int, QuestInfo> _List;
    [Unread] public Dictionary<int, QuestOverInfo> QuestOverInfoList;
}

/// <summary>A quest with its steps and its reward.</summary>
public sealed class QuestInfo
{
    public int ChapterId;
    /// <summary>
    /// 1 main quest, 2 side quest, 3 daily, 4 weekly, 5 raid, 6 achievement, 8 seven-day event, 9 showdown reward box, 10 Peak Arena reward box.
    /// </summary>
    public int Type;
    [RowId] public int Id;
    [TextId] public int Name;
    [RowOf(typeof(QuestInfoList))] public int NextQuest;
    /// <summary>The player level required.</summary>
    public int PlayerLv;
    /// <summary>The expedition stage required.</summary>
    public int Stage;
    [Unread] public int WorldFlag;
    [Unread] public int UnlockValue;
    /// <summary>A description of the quest, without placeholders; 0 for none.</summary>
    [TextId] public int Desc1;
    [Unread] public bool FinishFlg;
    public List<QuestStepInfo> StepInfoList;
    public List<QuestReward> Reward;
}

/// <summary>A step of a quest: what the player has to do.</summary>
public sealed class QuestStepInfo
{
    // Values of SubType that GetTargetValue handles separately.
    private const int _conversation = 1;
    private const int _expeditionStage = 4;
    private const int _levelOfBuilding = 7;
    private const int _heroStar = 11;
    private const int _playerLevel = 13;
    private const int _specialConversation = 31;

    /// <summary>Number of the step, starting at 1.</summary>
    public int Step;
    /// <summary>What the player has to do, a <c>Goal</c>. content/data/Numbers.md says what QuestValue1 to QuestValue6 mean for each.</summary>
    public int SubType;
    /// <summary>1 if the player completes the step just by playing on. The quest's button then says so, instead of leading somewhere.</summary>
    public byte ButtonFlag;
    /// <summary>Text that says what the player has to do. It can contain "{0}" for the target.</summary>
    [TextId] public int Desc2;
    /// <summary>A detail of the goal, such as a level or the id of an NPC. Its meaning depends on <see cref="SubType"/>.</summary>
    public int QuestValue1;
    /// <summary>A second detail of the goal, such as the id of a conversation. Its meaning depends on <see cref="SubType"/>.</summary>
    public int QuestValue2;
    /// <summary>X coordinate of the NPC or the monsters on the world map, in cells.</summary>
    public int QuestValue3;
    /// <summary>Y coordinate of the NPC or the monsters on the world map, in cells.</summary>
    public int QuestValue4;
    /// <summary>Maximum distance of the monsters from the cell in <see cref="QuestValue3"/> and <see cref="QuestValue4"/>, plus 1.</summary>
    public int QuestValue5;
    /// <summary>The progress that completes the step, for most goals. <see cref="GetTargetValue"/> handles all goals.</summary>
    public int QuestValue6;

    /// <summary>Returns the progress that completes the step.</summary>
    public int GetTargetValue() => SubType switch
    {
        _conversation or _expeditionStage or _specialConversation => 1,
        _levelOfBuilding => QuestValue2,
        _heroStar or _playerLevel => QuestValue1,
        _ => Math.Max(QuestValue6, 1),
    };
}

/// <summary>What follows a quest. Not used.</summary>
public sealed class QuestOverInfo
{
    [Unread] public int FunctionId;
    [Unread] public int Params1;
    [Unread] public int Params2;
}
