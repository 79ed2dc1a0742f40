namespace Vantor.Data.Scheme.Info;

/// <summary>The king's expedition: chapters, their chain of stages, and the features that stages open.</summary>
[Table("ExpStage.txt")]
public sealed class KingExpedtionInfo
{
    public Dictionary<int, ChapterInfo> _List;
    /// <summary>By stage id: the features that open with the stage.</summary>
    public Dictionary<int, KingExpedtion_FunctionNotice> FuncIdList;
}

public sealed class ChapterInfo
{
    [RowId] public int ChapterId;
    public int Scene;
    public int UnlockLv1;
    public int UnlockStage;
    public Dictionary<int, ExpStageInfo> ExpStageInfoList;
    [RowOf(typeof(QuestInfoList))] public List<int> QuestList;
}

public sealed class ExpStageInfo
{
    [RowId] public int StageId;
    [RowOf(typeof(DungeonInfoList))] public int Dungeon;
    [TextId] public int StageName;
    /// <summary>The features that it opens, separated by commas.</summary>
    public string FunId;
    public int Lv;
    /// <summary>The arrows for the sides from which it can be attacked: left, up, right and down. 0 closes a side.</summary>
    public int Direction1;
    public int Direction2;
    public int Direction3;
    public int Direction4;
    [RowOf(typeof(HeroInfoList))] public int RoleAvatar;
    public int BossFlag;
    public List<QuestReward> RewardShowRes;
    public List<QuestReward> RewardShowItem;
    /// <summary>The stage that follows, 0 for none.</summary>
    public int NextStage;
    public int UnlockLv2;
    /// <summary>Experience that heroes gain a minute.</summary>
    public int Exp;
    /// <summary>Gold that they find a minute.</summary>
    public int Value1;
    /// <summary>Star dust that they find an hour.</summary>
    public int Value2;
}

public sealed class KingExpedtion_FunctionNotice
{
    public List<short> FuncIdList;
}
