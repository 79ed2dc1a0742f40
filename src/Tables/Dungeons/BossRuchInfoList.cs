namespace Vantor.Data.Scheme.Info;

/// <summary>The bosses of the expedition's boss rush, one after the other.</summary>
[Table("BossRush.txt")]
public sealed class BossRuchInfoList
{
    /// <summary>By number, from 0 without gaps.</summary>
    public Dictionary<int, BossRuchInfo> _List;
}

public sealed class BossRuchInfo
{
    public int Id;
    public int NextId;
    [TextId] public int Name;
    public int Icon;
    /// <summary>1 to 5 stars.</summary>
    public int DangerLv;
    [TextId] public int Desc;
    [TextId] public int Desc2;
    /// <summary>The stage that must be cleared first.</summary>
    public int UnlockStage;
    [RowOf(typeof(DungeonInfoList))] public int BossStage;
    public List<QuestReward> RewardShowRes;
    public List<QuestReward> RewardShowItem;
}
