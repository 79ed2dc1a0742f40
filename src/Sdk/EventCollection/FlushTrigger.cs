namespace Vantor.SDK;

/// <summary>Decides that each event is sent immediately, whatever the settings are. Only device events wait for the event that follows them.</summary>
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
