namespace Vantor.Sys.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class QuestTabs
{
    /// <summary>The tab of the side quests, which is hidden.</summary>
    public const int Side = 1;
}
