namespace Vantor.SDK;

/// <summary>Decides to send the recorded statistics events as soon as one of them describes the player's device.</summary>
internal sealed class DeviceEventTrigger : Trigger
{
    /// <summary>The last decision and its reason, for the log.</summary>
    public string FlushCondition { get; private set; } = "";

    public bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy)
    {
        UniformLogger.Info(nameof(DeviceEventTrigger), $"event.name:{packet.RawEvent.Name}");
        var isDeviceEvent = packet.RawEvent.Name == AbstractDeviceEvent.Name;
        FlushCondition = $"{packet.RawEvent.Name}-{nameof(DeviceEventTrigger)}-{AbstractDeviceEvent.Name}-{isDeviceEvent}";
        return isDeviceEvent;
    }
}
