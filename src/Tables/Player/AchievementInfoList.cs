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
    public byte GroupId;
    /// <summary>Id of the quest that counts the achievement.</summary>
    [RowOf(typeof(QuestInfoList))] public int AchievementId;
    public short AchievementPoint;
}
