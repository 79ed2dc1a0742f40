namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the achievements by type. The type is the position in the list.</summary>
[Table("Achievement.txt")]
public sealed class AchievementInfoList
{
    public List<AchievementInfo> _List;
}

public sealed class AchievementInfo
{
    public byte AchievementType;
    [TextId] public int Desc1;
    [TextId] public int Desc2;
    public List<AchievementQuestInfo> AchievementQuestInfoList;
}

public sealed class AchievementQuestInfo
{
    /// <summary>Number of the group. The page shows one achievement of each group, the first that isn't completed.</summary>
    public byte GroupId;
    /// <summary>Id of the quest that counts the achievement.</summary>
    [RowOf(typeof(QuestInfoList))] public int AchievementId;
    /// <summary>Number of achievement points that the player gets.</summary>
    public short AchievementPoint;
}
