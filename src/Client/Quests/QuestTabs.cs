namespace Vantor.Sys.Quest;

/// <summary>The tabs of the quest panel. The tab of the main quest also shows the side quests, whose own tab is hidden.</summary>
public static partial class QuestTabs
{
    public const int Main = 0;
    public const int Daily = 2;
    public const int Weekly = 3;
    public const int Orders = 4;
}
