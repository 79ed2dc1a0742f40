namespace Vantor.Sys;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class LogEventMgr
{
    /// <inheritdoc cref="LogEvent2"/>
    public void LogEvent_Attribution(LogEventTypes type, params IReadOnlyList<string> Values) => LogEvent2(type, toAnalytics: false, toAttribution: true, Values);
}
