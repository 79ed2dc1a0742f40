namespace Vantor.SDK;

/// <summary>Decides whether events are due to be sent: if they were last sent long enough ago.</summary>
internal sealed class FlushingCycleTrigger(EventHubClientType type) : Trigger
{
    private readonly string _flushTimeKey = $"{type}vantor.sdk.ec.last.flush.timestamp";

    /// <summary>The last decision and its reason, for the log.</summary>
    public string FlushCondition { get; private set; } = "";

    public bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy)
    {
        // In seconds; the setting is in minutes.
        var (now, last, interval) = (DateTimeHelper.GetNowTimeStamp(), LocalStorage.ReadLong(_flushTimeKey), strategy.SendInterval * 60L);
        var isDue = now - last > interval;
        var comparison = $"{isDue}={now}-{last}>{interval}";
        UniformLogger.Info(nameof(FlushingCycleTrigger), comparison);
        FlushCondition = $"{packet.RawEvent.Name}-{nameof(FlushingCycleTrigger)}-{comparison}-{isDue}";
        return isDue;
    }

    public void OnFlush() => LocalStorage.WriteLong(_flushTimeKey, DateTimeHelper.GetNowTimeStamp());
}
