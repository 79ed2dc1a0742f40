using QuestMsg;

namespace Vantor.UI.Quest;

/// <summary>The data of a row in a list of quests.</summary>
public sealed class QuestUIData
{
    /// <summary>The player's progress; null for a quest that hasn't begun, which is shown as locked.</summary>
    public QUEST_INFO? QuestData { get; init; }

    /// <summary>The quest's entry in the design tables.</summary>
    public required QuestInfo QuestInfo { get; init; }
}
