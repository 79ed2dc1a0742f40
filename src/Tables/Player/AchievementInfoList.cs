namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the achievements by type. The type is the position in the list.</summary>
[Table("Achievement.txt")]
public sealed class AchievementInfoList
{
    public List<AchievementInfo> _List;
}

/// <summary>A type of achievements.</summary>
public sealed class AchievementInfo
{
    public byte AchievementType;
    /// <summary>Name of the type.</summary>
    [TextId] public int Desc1;
    /// <summary>What the achievements of this type are about.</summary>
    [TextId] public int Desc2;
    public List<AchievementQuestInfo> AchievementQuestInfoList;
}

/// <summary>An achievement: its goal and its reward.</summary>
public sealed class AchievementQuestInfo
{
    /// <summary>Number of the group. The page shows one achievement of each group: the first whose reward isn't claimed, or else the last one.</summary>
    public byte GroupId;
    /// <summary>Id of the quest whose goal the player has to reach.</summary>
    [RowOf(typeof(QuestInfoList))] public int AchievementId;
    /// <summary>Number of achievement points that the player gets.</summary>
    public short AchievementPoint;
}
