using QuestMsg;

namespace Vantor.UI.Quest;

/// <summary>A row of a list of quests.</summary>
public sealed class QuestUIData
{
    /// <summary>Null for one that hasn't begun: it is shown locked.</summary>
    public QUEST_INFO? QuestData { get; init; }

    public required QuestInfo QuestInfo { get; init; }
}
