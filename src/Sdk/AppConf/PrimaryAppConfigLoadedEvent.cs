namespace Vantor.SDK;

/// <summary>The app configuration has come, and the SDK can set itself up by it.</summary>
/// <param name="RequestTime">Milliseconds until it came; -1 for a copy.</param>
internal sealed record PrimaryAppConfigLoadedEvent(long RequestTime, AppConfInternal AppConfInternal)
{
    /// <summary>The server's time. Null if it didn't tell.</summary>
    public VantorEasternStandardTime? EasternStandardTime => AppConfInternal.EasternStandardTime;
}
