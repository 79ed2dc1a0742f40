namespace Vantor.Data.Scheme.Info;

/// <summary>The chapters of the main quest, and rewards on the way through them.</summary>
[Table("chapter.txt")]
public sealed class QuestChapterInfoList
{
    public Dictionary<int, QuestChapterInfo> _List;
}

public sealed class QuestChapterInfo
{
    [RowId] public int ChapterId;
    [TextId] public int ChapterName;
    [TextId] public int ChapterDesc;
    public List<ChapterReward> ChapterRewardList;
}

public sealed class ChapterReward
{
    public int QuestNum;
    public List<QuestReward> Reward;
}
