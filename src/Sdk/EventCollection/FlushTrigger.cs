namespace Vantor.SDK;

/// <summary>Decides whether events are due to be sent: always, except after a device event, which waits for the next event.</summary>
internal sealed class FlushTrigger : Trigger
{
    /// <summary>The last decision and its reason, for the log.</summary>
    public string FlushCondition { get; private set; } = "";

    public bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy)
    {
        var isDue = packet.RawEvent.Name != AbstractDeviceEvent.Name;
        FlushCondition = $"{packet.RawEvent.Name}-{nameof(FlushTrigger)}-{AbstractDeviceEvent.Name}-{isDue}";
        return isDue;
    }
}
