namespace Vantor.Data.Scheme.Info;

/// <summary>All quests with their steps and rewards.</summary>
[Table("quest.txt")]
public sealed class QuestInfoList
{
    public Dictionary<int, QuestInfo> _List;
    public Dictionary<int, QuestOverInfo> QuestOverInfoList;
}

public sealed class QuestInfo
{
    public int ChapterId;
    /// <summary>1 main, 2 side, 3 daily, 4 weekly, 5 plunder, 6 achievement, 8 seven-day event, 9 arena box, 10 peak arena box.</summary>
    public int Type;
    [RowId] public int Id;
    [TextId] public int Name;
    [RowOf(typeof(QuestInfoList))] public int NextQuest;
    /// <summary>The player level that the quest asks for.</summary>
    public int PlayerLv;
    /// <summary>The expedition stage that it asks for.</summary>
    public int Stage;
    public int WorldFlag;
    public int UnlockValue;
    public int Desc1;
    public bool FinishFlg;
    public List<QuestStepInfo> StepInfoList;
    public List<QuestReward> Reward;
}

public sealed class QuestStepInfo
{
    private const int _dialogue = 1;
    private const int _expeditionStage = 4;
    private const int _levelOfBuilding = 7;
    private const int _heroStar = 11;
    private const int _playerLevel = 13;
    private const int _specialDialogue = 31;

    public int Step;
    /// <summary>What is to be done. It decides what the values mean.</summary>
    public int SubType;
    /// <summary>1 when the quest can't lead the player there.</summary>
    public byte ButtonFlag;
    [TextId] public int Desc2;
    public int QuestValue1;
    public int QuestValue2;
    public int QuestValue3;
    public int QuestValue4;
    public int QuestValue5;
    public int QuestValue6;

    /// <summary>How far the step's value has to go: for the screens as for the server, who counts it.</summary>
    public int GetTargetValue() => SubType switch
    {
        _dialogue or _expeditionStage or _specialDialogue => 1,
        _levelOfBuilding => QuestValue2,
        _heroStar or _playerLevel => QuestValue1,
        _ => Math.Max(QuestValue6, 1),
    };
}

public sealed class QuestOverInfo
{
    public int FunctionId;
    public int Params1;
    public int Params2;
}
