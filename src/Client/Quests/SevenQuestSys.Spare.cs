namespace Vantor.Sys.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SevenQuestSys
{
    /// <summary>In the server's seconds.</summary>
    public long GetStartTime() => Data?.Start7DayTime ?? 0;
}
