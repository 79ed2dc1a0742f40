namespace Vantor.Sys.Quest;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class QuestTabs
{
    /// <summary>A hidden tab. Despite its name, the side quests are on the tab <see cref="Main"/>.</summary>
    public const int Side = 1;
}
