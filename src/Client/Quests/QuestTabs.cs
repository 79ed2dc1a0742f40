namespace Vantor.Sys.Quest;

/// <summary>The tabs of the quest screen. Side quests stand beside the main quest, their own tab isn't shown.</summary>
public static partial class QuestTabs
{
    public const int Main = 0;
    public const int Daily = 2;
    public const int Weekly = 3;
    public const int Orders = 4;
}
