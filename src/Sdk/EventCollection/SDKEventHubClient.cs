namespace Vantor.SDK;

/// <summary>Records the SDK's own events, and adds the events that describe the device.</summary>
internal sealed class SDKEventHubClient(EventCollectionConfig config, EventRecorder recorder, string ip)
    : EventHubClient(EventHubClientType.SDK, config, config.SDKStream, config.SDKConfig, recorder, ip)
{
    private readonly DeviceEvent _deviceEvent = new();

    public override void OnEventHubInit()
    {
        SendDeviceEventByCondition();
        base.OnEventHubInit();
    }

    public override void OnGameIdChanged() => SendDeviceEvent();

    public override void OnVantorIdChanged() => SendDeviceEvent();

    private void SendDeviceEvent() => SendDeviceEvent(_deviceEvent, _deviceEvent.Generate());

    /// <summary>Records the event that describes the device, if a day has passed since the last one or the device has changed.</summary>
    private void SendDeviceEventByCondition()
    {
        if (_deviceEvent.GenerateByCondition() is { } device)
        {
            UniformLogger.Info(nameof(SDKEventHubClient), "should send DeviceEvent.");
            SendDeviceEvent(_deviceEvent, device);
        }
        else
        {
            UniformLogger.Info(nameof(SDKEventHubClient), "should not send DeviceEvent!");
        }
    }
}
