namespace Vantor.Sys.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class QuestTabs
{
    public const int Side = 1;
}
