namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the chapters of the story quests, with rewards for the number of quests completed.</summary>
[Table("chapter.txt")]
public sealed class QuestChapterInfoList
{
    public Dictionary<int, QuestChapterInfo> _List;
}

/// <summary>A chapter of the story quests.</summary>
public sealed class QuestChapterInfo
{
    [RowId] public int ChapterId;
    [TextId] public int ChapterName;
    [TextId] public int ChapterDesc;
    public List<ChapterReward> ChapterRewardList;
}

/// <summary>A reward for completing a number of quests in a chapter.</summary>
public sealed class ChapterReward
{
    /// <summary>Number of completed quests required.</summary>
    public int QuestNum;
    public List<QuestReward> Reward;
}
