namespace Vantor.Sys.Quest;

public enum QuestStatus
{
    /// <summary>The player doesn't have it.</summary>
    NONE = 0,
    Running = 1,

    /// <summary>Done; the reward waits.</summary>
    Reward = 2,

    /// <summary>The player isn't far enough yet.</summary>
    Disabled = 3,
    Rewarded = 4,
}
