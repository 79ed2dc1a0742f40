namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class LogEventMgr
{
    /// <summary>Reports an event to the attribution service, which shows what has brought players to the game.</summary>
    /// <param name="Values">One value for each parameter of the event, in the same order.</param>
    public void LogEvent_Attribution(LogEventTypes type, params IReadOnlyList<string> Values) => LogEvent2(type, toAnalytics: false, toAttribution: true, Values);
}
