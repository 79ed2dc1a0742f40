namespace Vantor.Sys.Quest;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SevenQuestSys
{
    /// <summary>Returns the server time in seconds at which the event of the player's first seven days began; 0 if the quests haven't arrived.</summary>
    public long GetStartTime() => Data?.Start7DayTime ?? 0;
}
