namespace Vantor.Sys.Quest;

/// <summary>How far the player has come with a quest.</summary>
public enum QuestStatus
{
    /// <summary>The player doesn't have the quest.</summary>
    NONE = 0,
    Running = 1,

    /// <summary>The quest is done, and its reward can be claimed.</summary>
    Reward = 2,

    /// <summary>The player's level, or stage of the expedition, is too low for the quest.</summary>
    Disabled = 3,

    /// <summary>The reward was claimed.</summary>
    Rewarded = 4,
}
