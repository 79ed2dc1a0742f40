namespace Vantor.Sys.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class QuestTabs
{
    /// <summary>A hidden tab. Despite its name, the side quests are on the tab <see cref="Main"/>.</summary>
    public const int Side = 1;
}
