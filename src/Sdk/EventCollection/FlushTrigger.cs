namespace Vantor.SDK;

/// <summary>Everything goes out at once; what the device is, with the event that it stands in front of.</summary>
internal sealed class FlushTrigger : Trigger
{
    public string FlushCondition { get; private set; } = "";

    public bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy)
    {
        var isOther = packet.RawEvent.Name != AbstractDeviceEvent.Name;
        FlushCondition = $"{packet.RawEvent.Name}-{nameof(FlushTrigger)}-{AbstractDeviceEvent.Name}-{isOther}";
        return isOther;
    }
}
