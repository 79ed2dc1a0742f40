using System.Text.Json.Serialization;
using QuestMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for quests.</content>
public sealed partial class PlayerState
{
    /// <summary>How often the player has done what quests ask for, by the value of <see cref="Goal"/>.</summary>
    [JsonPropertyName("Deeds")] // the name in files of earlier versions
    public Dictionary<int, int> GoalCounts { get; set; } = [];

    /// <summary>
    /// For each daily or weekly quest, the count of its goal when the quest last began. Only what the player has done since then counts for the quest.
    /// Keyed by quest id.
    /// </summary>
    [JsonPropertyName("QuestsBegunAt")] // the name in files of earlier versions
    public Dictionary<int, int> QuestStartCounts { get; set; } = [];

    /// <summary>Id of the last main quest that the player has completed; 0 before the first. Earlier versions didn't save it.</summary>
    public int LastMainQuest { get; set; }

    /// <summary>Quests that are missing in the table after an update, or whose current step is missing there. They return when the table has them again.</summary>
    public List<QUEST_INFO> UnknownQuests { get; set; } = [];

    /// <summary>Raises the number in <see cref="GoalCounts"/> when the player has done something that quests ask for.</summary>
    internal void CountGoal(Goal goal, int times = 1) => GoalCounts[(int)goal] = GoalCounts.GetValueOrDefault((int)goal) + times;
}
