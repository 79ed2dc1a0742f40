namespace Vantor.Sys.Quest;

/// <summary>The tabs of the quest panel. Number 1 is a hidden tab.</summary>
public static partial class QuestTabs
{
    /// <summary>The tab with the side quests, despite its name. The main quest is shown on all tabs.</summary>
    public const int Main = 0;

    public const int Daily = 2;
    public const int Weekly = 3;
    public const int Orders = 4;
}
