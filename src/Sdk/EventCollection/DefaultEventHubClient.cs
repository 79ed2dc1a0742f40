namespace Vantor.SDK;

/// <summary>Records all statistics events until the app configuration has been loaded.</summary>
internal sealed class DefaultEventHubClient(EventRecorder recorder)
    : EventHubClient(
        Mode.Normal,
        recorder,
        StreamConfig.Default,
        new(EventStrategyConfig.Resolve("sdk", sections: [], filters: []), currentUserConfig: null, new FlushTrigger()), // the default settings, for all users
        writeEventFilter: null,
        ip: "")
{
    private readonly DailyDeviceEvent _deviceEvent = new();

    public override bool Send(RawEvent rawEvent, VantorEventEscalation escalation, VantorEventImportance importance)
    {
        if (rawEvent.Name != AbstractDeviceEvent.Name && _deviceEvent.GenerateByCondition() is { } device)
        {
            SendDeviceEvent(_deviceEvent, device);
        }
        return base.Send(rawEvent, escalation, importance);
    }
}
