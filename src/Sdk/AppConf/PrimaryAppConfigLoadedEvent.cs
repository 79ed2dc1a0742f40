namespace Vantor.SDK;

/// <summary>Sent with <see cref="VantorNotification.AppConfigLoaded"/>: the app configuration, from which the SDK takes its settings.</summary>
/// <param name="RequestTime">Duration of the download in milliseconds; -1 for a saved copy.</param>
internal sealed record PrimaryAppConfigLoadedEvent(long RequestTime, AppConfInternal AppConfInternal)
{
    /// <summary>The server's time; null if it is unknown.</summary>
    public VantorEasternStandardTime? EasternStandardTime => AppConfInternal.EasternStandardTime;
}
