namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the bosses in the expedition's Boss Rush, which the player fights one after the other.</summary>
[Table("BossRush.txt")]
public sealed class BossRuchInfoList
{
    /// <summary>Keyed by the boss's number, without gaps. The first boss is number 1; entry 0 is a placeholder.</summary>
    public Dictionary<int, BossRuchInfo> _List;
}

/// <summary>A boss of the Boss Rush.</summary>
public sealed class BossRuchInfo
{
    public int Id;
    [Unread] public int NextId;
    /// <summary>Text id of the boss's name.</summary>
    [TextId] public int Name;
    /// <summary>Id of the hero whose picture is shown for the boss.</summary>
    public int Icon;
    /// <summary>Danger of the boss as shown to the player, 1 to 5.</summary>
    public int DangerLv;
    /// <summary>Text id of a sentence about how the boss fights.</summary>
    [TextId] public int Desc;
    /// <summary>Text id of a hint about how to defeat the boss.</summary>
    [TextId] public int Desc2;
    /// <summary>The expedition stage that the player must have won.</summary>
    public int UnlockStage;
    /// <summary>The battle against the boss: its row in the table of dungeons.</summary>
    [RowOf(typeof(DungeonInfoList))] public int BossStage;
    /// <summary>The resources that the player wins.</summary>
    public List<QuestReward> RewardShowRes;
    /// <summary>The items that the player wins.</summary>
    public List<QuestReward> RewardShowItem;
}
