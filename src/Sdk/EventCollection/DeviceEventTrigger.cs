namespace Vantor.SDK;

/// <summary>Decides that events are sent as soon as a device event is recorded, which describes the player's device.</summary>
internal sealed class DeviceEventTrigger : Trigger
{
    /// <summary>The last decision and its reason, for the log.</summary>
    public string FlushCondition { get; private set; } = "";

    public bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy)
    {
        UniformLogger.Info(nameof(DeviceEventTrigger), $"event.name:{packet.RawEvent.Name}");
        var isDevice = packet.RawEvent.Name == AbstractDeviceEvent.Name;
        FlushCondition = $"{packet.RawEvent.Name}-{nameof(DeviceEventTrigger)}-{AbstractDeviceEvent.Name}-{isDevice}";
        return isDevice;
    }
}
